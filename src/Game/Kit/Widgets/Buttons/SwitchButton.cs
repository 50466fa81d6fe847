/*
 * Swaps a label's words and colour and a picture's sprite between two prepared looks, beginning
 * with the normal one on waking.
 */
namespace Emberwild.Game;

/// <summary>One look of a <see cref="SwitchButton"/>. What is left empty stays as it is.</summary>
public readonly record struct SwitchState(Words text = default, string? sprite = null, Colour fontColor = default);

/// <summary>Gives a button two looks.</summary>
public sealed class SwitchButton : Component
{
    public Picture? RefImage { get; init; }
    public Label? RefTMP { get; init; }
    public SwitchState Normal { get; init; }
    public SwitchState Selected { get; init; }

    public SwitchState CurrentState { get; private set; }

    protected override void Wake() => SetNormal();

    public void SetNormal() => Switch(Normal);
    public void SetSelected() => Switch(Selected);
    /// <summary>
    /// Looks are compared by value, so whatever differs from Normal leads back to Normal.
    /// </summary>
    public void Switch() => Switch(CurrentState == Normal ? Selected : Normal);

    /// <summary>
    /// A field filled in only one look isn't undone by the other: a sprite given by Selected alone
    /// stays after SetNormal.
    /// </summary>
    private void Switch(SwitchState state)
    {
        CurrentState = state;
        if (RefTMP is not null && state.text.ToString().Length > 0) RefTMP.Words = state.text;
        if (RefTMP is not null && state.fontColor != default) RefTMP.Colour = state.fontColor;
        if (RefImage is not null && state.sprite is { } sprite) RefImage.Sprite = sprite;
    }
}
