namespace Emberwild.Game;

/// <summary>What the guide makes easier: an arrow to the next button, and prices that it pays.</summary>
public sealed partial class TutorialManager
{
    private readonly PointingArrow arrow = new();
    private readonly NextPress next = new();

    protected override void Init() => Node.Children.Add(new Canvas("Guide", DrawOrder.Tooltip) { Children = { arrow } });

    public bool CheckSpecialCondition(ETutorialSpecial special) => !goalReached && step?.Special == special;

    private void PointOut()
    {
        var button = IsPlayingDialogue || Game.SideStage is not null || Current is null ? null : next.Find();
        arrow.PointAt(button, next.Shown, always: button is not null && Ways.WantsArrow(button));
    }

    public static int GetTutorialMixCost(int cost) => GuideHelp.Price(ETutorialSpecial.mix_free, cost);
    public static int GetTutorialGradeUpCost(int cost) => GuideHelp.Price(ETutorialSpecial.evolution_free, cost);
    public static int GetTutorialSkillTransferCost(int cost) => GuideHelp.Price(ETutorialSpecial.transfer_free, cost);
    public static int GetTutorialSummonDragon10Cost(int cost) => GuideHelp.Price(ETutorialSpecial.summon10_free, cost);
    public static int GetTutorialSummonDragonCode() => GuideHelp.NextDragon;
}
