namespace Emberwild.Game;

/// <summary>Who leads the dragons. The player owns all lords from the start, and they share their level and the size of their mana.</summary>
public sealed class DragonLord : PlayableCharacter
{
    private const int SkillSlots = 4;

    private static readonly (int Lv, QuestBehaviour Counter)[] Milestones =
    [
        (50, QuestBehaviour.lord_reach_lv_50),
        (100, QuestBehaviour.lord_reach_lv_100),
        (200, QuestBehaviour.lord_reach_lv_200),
    ];

    /// <summary>For one that is read from its stored form.</summary>
    public DragonLord() { }

    public DragonLord(DragonLordInfo row, int level) => Init(row, level);

    /// <summary>Another one of the same kind, at level 1.</summary>
    public DragonLord(DragonLord other) : this(other.TableInfo, 1) { }

    /// <summary>Hears the slot of each skill that opens.</summary>
    public event Action<int>? SkillOpenCb;

    public DragonLordMana Mana { get; private set; } = new();

    /// <summary>By slot; a slot may be empty.</summary>
    public LordDragonic?[] DragonLordSkillArray { get; private set; } = new LordDragonic?[SkillSlots];

    public DragonLordInfo TableInfo { get; set; } = null!;

    public override StatBlock StatOrg => TableInfo.orgStatus;
    public override string Name => LocalizeText.GetText(TableInfo.name);
    public override string Desc => "";
    public override string Code => TableInfo.code;
    public override EAttr Attr => TableInfo.attr;
    public override string AttrStr => TableInfo.attrStr;
    public override ERole Role => TableInfo.role;
    public override string RoleStr => TableInfo.roleStr;

    private IReadOnlyList<DragonLordSkillInfo> SkillRows => DragonLordsData.Instance.FindSkillRows(Id);

    public void Init(DragonLordInfo row, int level)
    {
        TableInfo = row;
        CType = ECharType.Lord;
        Uid = Guid.NewGuid().ToString();
        Id = row.id;
        (Stack, Lv, Elite) = (0, level, 1);
        Rank = ERank.SSS;
        Evol = EEvolution.Adult;
        InitSkills();
    }

    /// <summary>A lord has no skills like a dragon's, only those paid with mana.</summary>
    public override void InitSkills()
    {
        SkBucket = new CharacterSkillBucket();
        BuildLordSkills();
    }

    public void BuildLordSkills()
    {
        DragonLordSkillArray = new LordDragonic?[SkillSlots];
        foreach (var row in SkillRows)
            if (row.lordSkillId != -1) DragonLordSkillArray[row.lordSkillSlot] = new LordDragonic(this, row);
    }

    /// <summary>Opens one skill at most: after a leap, the next one opens with the next level.</summary>
    public void CheckAndOpenLordSkill()
    {
        int slot = Array.FindIndex(DragonLordSkillArray, skill => skill is { Lock: true } && Lv >= skill.OpenLv);
        if (slot < 0) return;
        DragonLordSkillArray[slot]!.CharSkill.Unlock();
        SkillOpenCb?.Invoke(slot);
    }

    public int GetLordSkillOpenLv(int skillId) => SkillRows.FirstOrDefault(row => row.lordSkillId == skillId)?.openLv ?? 1;

    public override void SaveData() => DragonLordsData.Instance.SaveData();
    public override void UpdateStats() => StatCalculator.CalcStats(this, Lv, skipBonus: false);

    public override void LevelUp(int count)
    {
        if (count <= 0) return;
        int before = Lv;
        Lv += count;
        DragonLordsData.Instance.LevelSync(Lv);

        var quests = QuestTracker.Instance;
        for (int i = 0; i < count; i++) quests.AddQuestCount(QuestBehaviour.lord_lvup, 1);
        foreach (var (lv, counter) in Milestones)
            if (before < lv && Lv >= lv) quests.AddQuestCount(counter, 1);
        AnalyticsClient.LogEvent(QuestBehaviour.lord_lvup, Code, Lv);
    }

    public bool IsPlusManaMaxed() => Mana.PlusMana >= DragonLordMana.PlusManaMax;

    /// <summary>For all lords at once.</summary>
    public bool AddPlusMana()
    {
        if (IsPlusManaMaxed()) return false;
        DragonLordsData.Instance.PlusManaSync(++Mana.PlusMana);
        return true;
    }

    /// <summary>Evolution stones for the next step.</summary>
    public int GetPlusManaCost() => 50 + 50 * Mana.PlusMana;

    public override Json ToJson()
    {
        var json = base.ToJson();
        json["LordMana"] = Mana.ToJson();
        return json;
    }

    public override void FromJson(Json json)
    {
        if (json.Has("LordMana"))
        {
            Mana = new DragonLordMana();
            Mana.FromJson(json["LordMana"]);
        }
        base.FromJson(json);
    }
}
