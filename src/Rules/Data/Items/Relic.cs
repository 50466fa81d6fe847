/*
 * Holds one owned relic: its table row, its level and its spare copies. CanLevelUp compares copies
 * and gold with the prices from RelicsData; LevelUp takes the amounts from its caller, pays them
 * and passes the new level on to bonuses, quests and the log.
 */
namespace Emberwild.Game;

/// <summary>Raises one bonus for as long as the player owns it.</summary>
public sealed class Relic(RelicInfo row) : Artifact(row, EItemType.Relic)
{
    /// <summary>Further copies, spent to raise its level.</summary>
    public int Stack { get; set; }

    public RelicInfo RelicInfo { get; } = row;
    public bool IsMaxLv => Lv >= RelicInfo.maxLv;
    /// <summary>
    /// Level 1 gives buffValue alone. With buffValue 5 and addValue 2, level 4 gives 5 + 2 * 3 =
    /// 11.
    /// </summary>
    public float CurrBuffValue => RelicInfo.buffValue + RelicInfo.addValue * (Lv - 1);
    public EBonusType BuffType => RelicInfo.buffType;
    public string IconName => RelicInfo.code;
    public string LvStr => IsMaxLv ? $"<color=#FD8222>Lv.{Lv}</color>" : GetLevelText();

    /// <summary>What it does now, with the value in colour.</summary>
    public string RichDesc => GameUtils.DescribeBonus(RelicInfo.buffDesc, CurrBuffValue, UIColors.GreenText);

    /// <summary>
    /// IsMaxLv comes first because CanLevelUp calls Refuse at the highest level even without
    /// showToast, and PossibleLevelUp asks this of relic after relic.
    /// </summary>
    public bool CanRise => !IsMaxLv && CanLevelUp(showToast: false);

    public bool CanLevelUp(bool showToast)
    {
        // The first obstacle wins: level, then copies, then gold.
        string? problem =
            IsMaxLv ? "MAX_PARTS_LV" :
            Stack < RelicsData.Instance.StackForLevelUp(this) ? "NOT_ENOUGH_RELIC" :
            UserData.Instance.Gold < RelicsData.Instance.GoldForLevelUp(this) ? "NOT_ENOUGH_GOLD" : null;
        return problem is null || ((showToast || IsMaxLv) && GameUtils.Refuse(problem));
    }

    /// <summary>Pays copies and gold for one level. Without enough of both nothing changes.</summary>
    public bool LevelUp(int count, int gold)
    {
        // Copies are checked first, since Spend already takes the gold. The highest level isn't
        // checked here.
        if (Stack < count || !UserData.Instance.Spend(ECurrency.Gold, gold)) return false;
        LogManager.Instance.UseItemLog(ECurrency.Gold, gold, EItemLogReason.D_RELIC_LEVEL_UP);
        Stack -= count;
        Lv++;
        RelicsData.Instance.SaveData();
        // Must follow Lv++, because CurrBuffValue is worked out from Lv.
        BonusManager.Instance.AddRelicBonus(this);
        BonusManager.CalculateStatusAll();
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.relic_lvup, 1);
        AnalyticsClient.LogEvent(QuestBehaviour.relic_lvup, RelicInfo.code, Lv);
        UserData.Instance.SaveStep();
        return true;
    }

    public override Json ToJson()
    {
        var json = base.ToJson();
        json["Stack"] = Stored.Text(Stack);
        return json;
    }

    public override void FromJson(Json json)
    {
        Stack = json["Stack"].AsInt;
        base.FromJson(json);
        // Caps a stored level above the table's: 12 becomes 10 when maxLv is 10.
        Lv = Math.Min(Lv, RelicInfo.maxLv);
    }
}
