namespace Emberwild.Game;

/// <summary>What the guide makes easier: an arrow to the next button, and prices that it pays.</summary>
public sealed partial class TutorialManager
{
    private readonly PointingArrow arrow = new();
    private readonly List<Widget> shown = [];
    private bool isElsewhere;

    protected override void Init() => Node.Children.Add(new Canvas("Guide", DrawOrder.Tooltip) { Children = { arrow } });

    public bool CheckSpecialCondition(ETutorialSpecial special) => !goalReached && step?.Special == special;

    private void PointOut()
    {
        shown.Clear();
        var way = IsPlayingDialogue || Game.SideStage is not null ? [] : Way;
        if (way.Length > 0) World.Root.Gather(shown);
        arrow.PointAt(Furthest(way), shown);
    }

    private Sign[] Way => step switch
    {
        null => WayBack(),
        _ when goalReached => [.. WayBack(), .. Ways.ToLand(step)],
        _ => Ways.To(step),
    };

    /// <summary>What comes after a mission that was fulfilled on a screen is told on the battle's. Whoever goes elsewhere afterwards is left alone.</summary>
    private Sign[] WayBack()
    {
        isElsewhere &= UIManager.InstanceOrNone is { ExistStackUI: true };
        return isElsewhere ? Ways.Back : [];
    }

    private Widget? Furthest(Sign[] way)
    {
        var (furthest, reached) = ((Widget?)null, -1);
        foreach (var widget in shown)
            for (int at = way.Length - 1; at > reached; at--)
                if (way[at](widget))
                {
                    if (PointingArrow.CanBePressed(widget)) (furthest, reached) = (widget, at);
                    break;
                }
        return furthest;
    }

    public static int GetTutorialMixCost(int cost) => GuideHelp.Price(ETutorialSpecial.mix_free, cost);
    public static int GetTutorialGradeUpCost(int cost) => GuideHelp.Price(ETutorialSpecial.evolution_free, cost);
    public static int GetTutorialSkillTransferCost(int cost) => GuideHelp.Price(ETutorialSpecial.transfer_free, cost);
    public static int GetTutorialSummonDragon10Cost(int cost) => GuideHelp.Price(ETutorialSpecial.summon10_free, cost);
    public static int GetTutorialSummonDragonCode() => GuideHelp.NextDragon;
}
