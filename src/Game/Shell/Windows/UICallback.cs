namespace Emberwild.Game;

/// <summary>An invisible entry of the stack of windows that runs an action when the player goes back.</summary>
public sealed class UICallback : ZelmarUI
{
    public Action? PopCallback { get; init; }
    public override bool ShowsBattle => true;

    public override void OnPop()
    {
        PopCallback?.Invoke();
        base.OnPop();
    }
}
