/*
 * Checks recipes against the player's copies and gold, and turns them into a new dragon.
 * MixProblem holds the rules and gives the key of the first problem or null; AvailableMix,
 * PossibleMix and Mix all rely on it. Mix checks, pays, takes the copies, adds the dragon, then
 * counts quests and saves.
 */
namespace Emberwild.Game;

/// <summary>Mixing copies of three dragons into another one.</summary>
public sealed partial class DragonsData
{
    public bool AvailableMix(DragonMixRecipe recipe, bool showToast)
    {
        string? problem = MixProblem(recipe);
        // Refuse is reached only when there is a problem and a toast is wanted; otherwise the
        // answer is just whether a problem exists.
        return problem is null || (showToast && GameUtils.Refuse(problem));
    }

    /// <summary>The guide pays for those that it asks for.</summary>
    public static int GoldForMix(DragonMixRecipe recipe) => GuideHelp.Price(ETutorialSpecial.mix_free, recipe.Gold, recipe.MixDragon);

    /// <summary>All spares for it are there. What is left is the gold.</summary>
    public bool HasMaterials(DragonMixRecipe recipe) => recipe.Materials.All(one => FindDragonDataById(one.Id)?.Stack >= one.Count);

    private string? MixProblem(DragonMixRecipe recipe)
    {
        foreach (var (id, count) in recipe.Materials)
        {
            if (FindDragonDataById(id) is not { } dragon || dragon.Stack < count) return "MIX_LACK_MARTERIAL";
            if (UserData.Instance.Gold < GoldForMix(recipe)) return "NOT_ENOUGH_GOLD";
        }
        return null;
    }

    /// <summary>Spends copies and gold for a dragon. Without enough of everything nothing changes, and there is none.</summary>
    public Dragon? Mix(DragonMixRecipe recipe)
    {
        // Read once, so that the gold spent and the gold logged are the same.
        int gold = GoldForMix(recipe);
        // The check comes before Spend, and a failed Spend returns before any copies are taken.
        if (!AvailableMix(recipe, showToast: false) || !UserData.Instance.Spend(ECurrency.Gold, gold)) return null;
        var log = LogManager.Instance;
        foreach (var (id, count) in recipe.Materials)
        {
            DragonObjectDic[id].TrySpendStack(count);
            log.UseDragonLog(id, count, EItemLogReason.D_DRAGON_MIX);
        }
        log.UseItemLog(ECurrency.Gold, gold, EItemLogReason.D_DRAGON_MIX);
        log.AddDragonLog(recipe.MixDragon, 1, EItemLogReason.D_DRAGON_MIX);
        var dragon = AddDragon(recipe.MixDragon, 1);

        var quests = QuestTracker.Instance;
        quests.AddQuestCount(QuestBehaviour.mix_drg, 1);
        // Counted on top of mix_drg: an S result raises both counters by 1.
        if (dragon.Rank == ERank.S) quests.AddQuestCount(QuestBehaviour.mix_drg_S, 1);
        if (dragon.Rank == ERank.SS) quests.AddQuestCount(QuestBehaviour.mix_drg_SS, 1);
        AnalyticsClient.LogEvent(QuestBehaviour.mix_drg, Stored.Text(dragon.Id), (int)dragon.Rank);
        SaveStep();
        return dragon;
    }

    public bool PossibleMix() => DragonMixInfoDic.Values.Any(recipe => MixProblem(recipe) is null);

    /// <summary>
    /// A recipe whose dragon has no table row gives null here, which equals no rank, so it is left
    /// out.
    /// </summary>
    public List<DragonMixRecipe> FilteredMixInfoList(ERank rank) =>
        [.. DragonMixInfoDic.Values.Where(recipe => FindDragonInfoById(recipe.MixDragon)?.rank == rank)];
}
