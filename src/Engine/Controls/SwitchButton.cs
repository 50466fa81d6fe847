namespace Emberwild.Engine;

/// <summary>One look of a <see cref="SwitchButton"/>. What is left empty stays as it is.</summary>
#pragma warning disable IDE1006 // Older than the rule.
public readonly record struct SwitchState(Words text = default, string? sprite = null, Colour fontColor = default);
#pragma warning restore IDE1006

/// <summary>A button with two looks: a press selects it, the next one lets it go. Its sprites end in "On" and "Off", or are given both.</summary>
public class SwitchButton : Button
{
    private bool isOn;
    private ToggleGroup? group;

    public SwitchButton(string sprite, string name = "") : this(sprite + "Off", sprite + "On", name) { }

    public SwitchButton(string normal, string selected, string name = "") : this(new SwitchState(sprite: normal), new SwitchState(sprite: selected), name) { }

    public SwitchButton(SwitchState normal, SwitchState selected, string name = "") : base(normal.sprite ?? "", name) =>
        (Normal, Selected) = (normal, selected);

    public SwitchState Normal { get; }
    public SwitchState Selected { get; }
    public SwitchState CurrentState => isOn ? Selected : Normal;

    /// <summary>The words on it that change along.</summary>
    public Label? RefTMP
    {
        get;
        init
        {
            field = value;
            Dress();
        }
    }

    public event Action<bool>? Switched;

    public Action<bool> OnSwitch { set => Switched += value; }

    public ToggleGroup? Group
    {
        get => group;
        set
        {
            group?.Remove(this);
            group = value;
            group?.Add(this);
        }
    }

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value) return;
            if (value) group?.TurnOff(this);
            Turn(value);
            group?.Tell();
        }
    }

    internal void Turn(bool value)
    {
        Show(value);
        Switched?.Invoke(value);
    }

    /// <summary>Shows a state without telling anybody.</summary>
    public void Show(bool value)
    {
        isOn = value;
        Dress();
        WhenShown(value);
    }

    public void SetNormal() => Show(false);
    public void SetSelected() => Show(true);
    public void Switch() => Show(!isOn);

    private void Dress()
    {
        var (text, sprite, colour) = CurrentState;
        if (sprite is not null) Sprite = sprite;
        if (RefTMP is null) return;
        if (text.ToString().Length > 0) RefTMP.Words = text;
        if (colour != default) RefTMP.Colour = colour;
    }

    protected virtual void WhenShown(bool value) { }

    protected override void WhenPressed()
    {
        if (!isOn || group is null || group.MayBeEmpty) IsOn = !isOn;
        base.WhenPressed();
    }
}
