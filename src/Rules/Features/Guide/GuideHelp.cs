namespace Emberwild.Game;

/// <summary>What the guide makes easier while one of its steps is under way: prices that it pays, and dragons that it sends.</summary>
public static class GuideHelp
{
    /// <summary>Who comes out of the eggs that the recipe of the first mix needs.</summary>
    private static readonly int[] MixMaterials = [103005, 102008, 101003, 101004, 101010];

    private static TutorialProgress Progress => UserData.Instance.TutorialProgress;

    private static ETutorialSpecial Special =>
        TutorialsData.Instance.GetTutorialStepInfo(Progress.CurrTutoKey, Progress.CurrTutoStep)?.Special ?? ETutorialSpecial.none;

    /// <summary>What something costs that the guide may pay for.</summary>
    public static int Price(ETutorialSpecial free, int cost) => Special == free ? 0 : cost;

    /// <summary>The dragon that the step under way needs, or 0.</summary>
    public static int NextDragon => Special == ETutorialSpecial.mix_materials ? MixMaterials.ElementAtOrDefault(Progress.CurrProgress) : 0;
}
