/*
 * Fills the screen with the hourglass scene and plays it from OnStart, without a call from
 * outside; Open keeps it off the stack and gives null when there is no UIManager.
 */
namespace Emberwild.Game;

/// <summary>The hourglass turns once, and the journey begins anew.</summary>
public sealed class UIRegressionShow : ZelmarUI
{
    private static readonly Template Template = new(nameof(UIRegressionShow), static () => new UIRegressionShow().Build());

    private readonly Place hourglass = new("Regression");

    private Widget Build() => new() { Components = { this }, Touchable = true, Children = { hourglass } };

    public static UIRegressionShow? Open() => UIManager.InstanceOrNone is null ? null : UIManager.Open<UIRegressionShow>(Template, onStack: false);

    public override void OnStart() => hourglass.Play();
}
