namespace Emberwild.Game;

/// <summary>
/// What the guide makes easier: dragons that it sends, and prices that it pays at the press. So a mission can be done whatever became of the goods for it.
/// It pays for nothing but what the mission is about, and only until its goal is reached.
/// </summary>
public static class GuideHelp
{
    /// <summary>The rift that the guide shows.</summary>
    private const int FirstRift = 1;

    /// <summary>Who comes out of the eggs that the recipe of the first mix needs.</summary>
    private static readonly int[] MixMaterials = [103005, 102008, 101003, 101004, 101010];

    private static TutorialStepRecord? Open => GuideMission.Open;

    /// <summary>What something costs that the guide may pay for.</summary>
    /// <param name="about">the dragon for whom it is or who comes of it, where that is known</param>
    public static int Price(ETutorialSpecial free, int cost, int? about = null) =>
        Open is { } step && step.Special == free && (about ?? step.About) == step.About ? 0 : cost;

    /// <summary>The same for the very thing that the mission asks for.</summary>
    public static int Price(QuestBehaviour asked, int cost, int about) =>
        GuideMission.Asked is { } step && step.QuestType == asked && step.About == about ? 0 : cost;

    /// <summary>Up to this level the training of a dragon's parts is paid.</summary>
    public static int PaidTraining(int dragon) => Open is { } step && step.About == dragon ? step.TrainTo : 0;

    /// <summary>One at a time.</summary>
    public static bool PaysRelic => GuideMission.Asked is { QuestType: QuestBehaviour.relic_summon };

    public static bool PaysDoor(int rift) => rift == FirstRift && Open is { QuestType: QuestBehaviour.open_rift_dungeon or QuestBehaviour.enter_rift };
    public static bool PaysRoom(int rift) => rift == FirstRift && Open is { QuestType: QuestBehaviour.enter_rift };

    /// <summary>The dragon that the step under way needs, or 0.</summary>
    public static int NextDragon =>
        Open is { Special: ETutorialSpecial.mix_materials } ? MixMaterials.ElementAtOrDefault(UserData.Instance.TutorialProgress.CurrProgress) : 0;
}
