namespace Emberwild.Game;

/// <summary>How a try to raise a synergy ended.</summary>
public enum ESynergyTry { Failed, LostLevel, Raised }

/// <summary>A synergy with its level: one of the player's, or one to look at.</summary>
public sealed partial class Synergy(SynergyInfo row)
{
    public const float MaxBonusRate = 0.05f;
    private const float RateForFail = 0.005f;

    /// <summary>Whoever has come so far never falls below it.</summary>
    private const int LevelsBetweenRests = 5;

    public int id => row.id;
    public int Lv { get; private set; } = 1;

    /// <summary>Since the last success.</summary>
    public int failCount { get; private set; }

    public EBonusType BuffType => row.buffType;
    public ESynergyRank Rank => row.rank;
    public int UserCondition => row.userConditionID;
    public IReadOnlyList<int> SynergyConditionList => row.activeConditionList;
    public int MaxLevel => row.maxLevel;
    public bool IsMaxLv => Lv >= MaxLevel;
    public string Name => LocalizeText.GetText(row.name);

    private SynergyLevelDataInfo? Step => SynergyData.Instance.FindLevelData((int)Rank, Lv);

    public int NeedGold => Step?.needGold ?? 0;
    public float UpgradeRate => Step?.rate ?? 0;

    /// <summary>How likely a failure costs a level.</summary>
    public float DownRate => Step?.downRate ?? 0;

    /// <summary>Each failure makes the next try a little likelier to succeed.</summary>
    public float BonusRate => Math.Min(MaxBonusRate, failCount * RateForFail) + SynergyData.Instance.BONUS_RATE;
    public float TotalRate => Math.Min(1, UpgradeRate + BonusRate);

    /// <summary>Mostly percent.</summary>
    public float BuffValue => Math.Min(row.maxBuffValue, row.buffIncValue * Lv);
    public float RealBuffValue => BuffType == EBonusType.accel_wave_start ? BuffValue : BuffValue / 100;

    /// <summary>Diamonds, for those who don't wait for its condition.</summary>
    public int BuyCost => Rank switch
    {
        ESynergyRank.C => 1000,
        ESynergyRank.B => 2000,
        ESynergyRank.A or ESynergyRank.U => 3000,
        _ => 0,
    };

    /// <summary>The price is paid already.</summary>
    public ESynergyTry TryUpgrade()
    {
        var random = World.Current.Random;
        if (random.Share <= TotalRate)
        {
            (Lv, failCount) = (Lv + 1, 0);
            return ESynergyTry.Raised;
        }
        bool falls = Lv > 1 && Lv % LevelsBetweenRests != 0 && random.Share <= DownRate;
        failCount++;
        if (!falls) return ESynergyTry.Failed;
        Lv--;
        return ESynergyTry.LostLevel;
    }

    public Json ToJson()
    {
        var json = Json.Object();
        (json["id"], json["Lv"], json["FailCount"]) = (Stored.Text(id), Stored.Text(Lv), Stored.Text(failCount));
        return json;
    }

    /// <summary>What is missing stays as it is.</summary>
    public void Parse(Json record)
    {
        if (record.Has("Lv")) Lv = Math.Max(1, record["Lv"].AsInt);
        if (record.Has("FailCount")) failCount = Math.Max(0, record["FailCount"].AsInt);
    }
}
