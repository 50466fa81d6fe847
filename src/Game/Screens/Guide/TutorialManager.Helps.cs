namespace Emberwild.Game;

/// <summary>What the guide makes easier: an arrow to the next button, and prices that it pays.</summary>
public sealed partial class TutorialManager
{
    /// <summary>Who comes out of the eggs that the recipe of the first mix needs.</summary>
    private static readonly int[] MixMaterials = [103005, 102008, 101003, 101004, 101010];

    private readonly PointingArrow arrow = new();
    private bool isElsewhere;

    protected override void Init() => Node.Children.Add(new Canvas("Guide", DrawOrder.Tooltip) { Children = { arrow } });

    public bool CheckSpecialCondition(ETutorialSpecial special) => !goalReached && step?.Special == special;

    private void PointOut() => arrow.PointAt(IsPlayingDialogue || Game.SideStage is not null ? null : Furthest(step switch
    {
        null => WayBack(),
        _ when goalReached => [.. WayBack(), .. Ways.ToLand(step)],
        _ => Ways.To(step),
    }));

    /// <summary>What comes after a mission that was fulfilled on a screen is told on the battle's. Whoever goes elsewhere afterwards is left alone.</summary>
    private Sign[] WayBack()
    {
        isElsewhere &= UIManager.InstanceOrNone is { ExistStackUI: true };
        return isElsewhere ? Ways.Back : [];
    }

    private Widget? Furthest(Sign[] way)
    {
        var (furthest, reached) = ((Widget?)null, -1);
        if (way.Length == 0) return null;
        foreach (var found in World.Root.All<Widget>())
        {
            int at = Array.FindLastIndex(way, sign => sign(found));
            if (at > reached && CanBePressed(found)) (furthest, reached) = (found, at);
        }
        return furthest;
    }

    private bool CanBePressed(Widget target) =>
        target is not (Button { Disabled: true } or PriceButton { Short: true } or Locker { IsLocked: true }) && World.Screen.Reaches(target);

    public int GetTutorialMixCost(int cost) => Unless(ETutorialSpecial.mix_free, cost);
    public int GetTutorialGradeUpCost(int cost) => Unless(ETutorialSpecial.evolution_free, cost);
    public int GetTutorialSkillTransferCost(int cost) => Unless(ETutorialSpecial.transfer_free, cost);
    public int GetTutorialSummonDragon10Cost(int cost) => Unless(ETutorialSpecial.summon10_free, cost);

    private int Unless(ETutorialSpecial free, int cost) => Current?.Special == free ? 0 : cost;

    /// <summary>The dragon that the step under way needs, or 0.</summary>
    public int GetTutorialSummonDragonCode() => step is { Special: ETutorialSpecial.mix_materials } ? MixMaterials.ElementAtOrDefault(progress!.CurrProgress) : 0;
}
