namespace Emberwild.Game;

/// <summary>The player's one dragon of a kind. Further ones of the kind are copies in its stack.</summary>
public sealed class Dragon : PlayableCharacter
{
    public const int MaxLv = 2000;
    public const int PartsCount = 5;
    public const int SkillSlots = 4;

    /// <summary>Only the first milestone passed counts, even when a great leap passes several.</summary>
    private static readonly (int Lv, QuestBehaviour[] Counters)[] Milestones =
    [
        (100, [QuestBehaviour.dragon_reach_lv_100, QuestBehaviour.drg_lv_100]),
        (500, [QuestBehaviour.drg_lv_500]),
        (1000, [QuestBehaviour.drg_lv_1000]),
        (1500, [QuestBehaviour.drg_lv_1500]),
    ];

    /// <summary>For one that is read from its stored form.</summary>
    public Dragon() { }

    public Dragon(DragonInfo row) => Init(row);

    /// <summary>A copy to look at, with a uid of its own and untrained parts.</summary>
    public Dragon(Dragon other) : this(other.TableInfo)
    {
        (Lv, Rank, Evol, Elite, Stack) = (other.Lv, other.Rank, other.Evol, other.Elite, other.Stack);
        SkBucket = other.SkBucket.Copy();
        SkBucket.SetOwner(this);
        UpdateStats();
    }

    public int[] PartsLvs { get; } = new int[PartsCount];

    /// <summary>By what the parts multiply the values; 1 and a bit each.</summary>
    public StatBlock StatPS { get; private set; } = new(1, 1, 1);

    public DragonInfo TableInfo { get; set; } = null!;

    public override StatBlock StatOrg => TableInfo.orgStatus;
    public override string Name => LocalizeText.GetText(TableInfo.name);
    public override string Desc => LocalizeText.GetText(TableInfo.desc);
    public override string Code => TableInfo.code;
    public override EAttr Attr => TableInfo.attr;
    public override string AttrStr => TableInfo.attrStr;
    public override ERole Role => TableInfo.role;
    public override string RoleStr => TableInfo.roleStr;

    /// <summary>Makes it a newborn of the kind. The values are left to compute.</summary>
    public void Init(DragonInfo row)
    {
        TableInfo = row;
        CType = ECharType.Dragon;
        Uid = Guid.NewGuid().ToString();
        Id = row.id;
        (Stack, Lv, Elite) = (0, 1, 1);
        Rank = row.rank;
        Evol = EEvolution.Hatch;
        Array.Clear(PartsLvs);
        InitSkills();
    }

    public override void InitSkills()
    {
        SkBucket = new CharacterSkillBucket();
        SkBucket.Allocate(SkillSlots);
        SkBucket.SetOwner(this);
        for (int i = 0; i < SkillSlots; i++)
            if (SkBucket.AddSkill(TableInfo.skillIds[i], Elite) && OpensSkill(i)) SkBucket.Skills[i].Unlock();
    }

    public override void SaveData() => DragonsData.Instance.SaveData();

    public override void UpdateStats() => StatCalculator.CalcStats(this, Lv, skipPermanentBonus: false, includeDeckSynergy: false);

    /// <summary>With what the deck adds, for those who are in it.</summary>
    public void RecalcStats() => StatCalculator.CalcStats(this, Lv, skipPermanentBonus: false, includeDeckSynergy: true);

    /// <summary>With what the deck adds, if it is in the deck in use or in the one that fights.</summary>
    public void RefreshStats()
    {
        if (DeckData.Instance.ContainDragon(Uid) || BonusManager.Instance.IsInTeam(this)) RecalcStats();
        else UpdateStats();
    }

    /// <summary>Its power if it had never been trained.</summary>
    public int UntrainedPower
    {
        get
        {
            var lazy = new Dragon(this) { Evol = EEvolution.Hatch, Equipment = Equipment };
            StatCalculator.CalcStats(lazy, Lv, skipPermanentBonus: false, includeDeckSynergy: DeckData.Instance.ContainDragon(Uid));
            return lazy.Power;
        }
    }

    public override void LevelUp(int count)
    {
        if (count <= 0) return;
        int before = Lv;
        Lv += count;
        Grown();
        CountLevels(before);
        AnalyticsClient.LogEvent(QuestBehaviour.dragon_lvup, Code, Lv);
    }

    /// <summary>Raises it without counting for any quest, and never beyond the highest level.</summary>
    public void AddLevels(int count)
    {
        Lv = Math.Min(Lv + count, MaxLv);
        BonusManager.Instance.ActivateLevelBuffs(this);
        UpdateStats();
    }

    /// <summary>A new level or age can bring bonuses for all dragons.</summary>
    private void Grown()
    {
        if (BonusManager.Instance.ActivateLevelBuffs(this)) BonusManager.CalculateStatusAll();
        RefreshStats();
    }

    private void CountLevels(int before)
    {
        var quests = QuestTracker.Instance;
        for (int i = before; i < Lv; i++) quests.AddQuestCount(QuestBehaviour.dragon_lvup, 1);
        if (before < 50 && Lv >= 50) quests.AddQuestCount(QuestBehaviour.dragon_reach_lv_50, 1);
        var passed = Array.Find(Milestones, milestone => before < milestone.Lv && Lv >= milestone.Lv);
        foreach (var counter in passed.Counters ?? []) quests.AddQuestCount(counter, 1);
    }

    public int PartsAtMax => Enumerable.Range(0, PartsCount).Count(IsPartsLevelMax);

    /// <summary>Trained as far as its age allows, and with the stones for the next one. What is left is the gold.</summary>
    public bool ReadyToEvolve =>
        PartsAtMax == PartsCount && ItemsData.Instance.GetItemCount(ItemsData.ITEM_ID_EVOL_STONE_2) >= DragonsData.Instance.EvolStone_2ForEvolution(this);

    public bool CanEvolve(bool showToast)
    {
        string? problem =
            MaxEvolution ? "MAX_EVOLUTION" :
            PartsAtMax < PartsCount ? "NOT_ENOUGH_PARTS_UP" :
            ItemsData.Instance.GetItemCount(ItemsData.ITEM_ID_EVOL_STONE_2) < DragonsData.Instance.EvolStone_2ForEvolution(this) ? "진화석 부족" :
            UserData.Instance.Gold < DragonsData.Instance.GoldForEvolution(this) ? "NOT_ENOUGH_GOLD" : null;
        return problem is null || (showToast && GameUtils.Refuse(problem));
    }

    public void Evolve()
    {
        if (MaxEvolution) return;
        QuestTracker.Instance.AddQuestCount(Evol == EEvolution.Hatch ? QuestBehaviour.drg_evol : QuestBehaviour.drg_evol_3, 1);
        Evol++;
        Grown();
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.dragon_evolution, 1);
        AnalyticsClient.LogEvent(QuestBehaviour.dragon_evolution, Code, (int)Evol);
    }

    public int GetPartsLevel(int slot) => PartsLvs[slot];
    public int GetTotalPartsLevel() => PartsLvs.Sum();
    public bool IsPartsLevelMax(int slot) => PartsLvs[slot] >= MaxPartsLevel(slot);

    /// <summary>Whether so many levels are too many, or none.</summary>
    public bool IsPartsLevelMax(int slot, int amount) => amount == 0 || PartsLvs[slot] + amount > MaxPartsLevel(slot);

    private int MaxPartsLevel(int slot) => DragonsData.Instance.FindDragonPartsInfo(slot + 1, Evol)?.maxLv ?? 0;

    public void PartsLevelUp(int slot) => PartsLevelUp(slot, 1);

    public void PartsLevelUp(int slot, int amount)
    {
        PartsLvs[slot] += amount;
        for (int i = 0; i < amount; i++)
        {
            QuestTracker.Instance.AddQuestCount(QuestBehaviour.drg_ptup, 1);
            AnalyticsClient.LogEvent(QuestBehaviour.drg_ptup, Stored.Text(Id), 1);
        }
    }

    public void RecalcPartsStats()
    {
        StatPS = new StatBlock(1, 1, 1);
        for (int slot = 0; slot < PartsCount; slot++)
            if (DragonsData.Instance.FindDragonPartsInfo(slot + 1, Evol) is { } part) StatPS += part.GetStatsAtLevel(PartsLvs[slot]);
    }

    public override Json ToJson()
    {
        var json = base.ToJson();
        json["PartsLvs"] = Json.Array(PartsLvs.Select(static lv => (Json)Stored.Text(lv)));
        return json;
    }

    public override void FromJson(Json json)
    {
        var levels = json["PartsLvs"];
        for (int i = 0; i < PartsCount; i++) PartsLvs[i] = levels[i].AsInt;
        base.FromJson(json);
    }
}
