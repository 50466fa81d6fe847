namespace Emberwild.Game;

/// <summary>A relic that a summon brought.</summary>
/// <param name="Picked">It came out of those that the player wished for.</param>
public readonly record struct SummonedRelic(RelicInfo Row, bool Picked);

/// <summary>Brings relics for tokens. Whoever wishes for some pays more and gets them more often.</summary>
public static class RelicSummon
{
    public const int MostPicks = 10;

    /// <summary>Ten cost ten times as much as one. The guide pays for those that it asks for, one at a time, but for no wishes.</summary>
    public static int PriceOf(int times) =>
        RelicsData.Instance.GetGachaCost() * times - (times == 1 && GuideHelp.PaysRelic ? RelicsData.PlainGachaCost : 0);

    /// <summary>Wishes for a relic, or no longer. Says so when there are enough wishes.</summary>
    public static void Pick(int relicId)
    {
        var picks = RelicsData.Instance.listSelectRelic;
        if (picks.Remove(relicId)) return;
        if (picks.Count < MostPicks) picks.Add(relicId);
        else GameUtils.Refuse("더 이상 선택할 수 없습니다.");
    }

    /// <summary>Pays, draws and gives in one step. Without enough tokens nothing changes, and the player hears why.</summary>
    public static List<SummonedRelic>? Buy(int times)
    {
        int price = PriceOf(times);
        if (!UserData.Instance.Spend(ECurrency.StrongToken, price)) return null;
        LogManager.Instance.UseItemLog(ECurrency.StrongToken, price, EItemLogReason.D_GACHA_RELIC);
        UserData.Instance.SaveStep();
        return [.. Enumerable.Range(0, times).Select(static _ => Draw())];
    }

    private static SummonedRelic Draw()
    {
        var relics = RelicsData.Instance;
        bool picked = relics.CheckSelectedGachaGet();
        return new((picked ? relics.GachaSelectedlist(1) : relics.GachaRelic(1))!.RelicInfo, picked);
    }

    /// <summary>How often a relic of this rank comes unless it was wished for, as a share.</summary>
    public static float Chance(ERank rank)
    {
        float all = 0;
        foreach (float weight in RankRateTables.RelicRankRates) all += weight;
        return RankRateTables.RelicRankRates[(int)rank] / all;
    }
}
