namespace Emberwild.Game;

/// <summary>What growing costs, and how far it can go.</summary>
public sealed partial class DragonsData
{
    private const int NoRowStack = 10000, NoRowGold = 500_000_000, NeverEnough = 999_999_999;

    /// <summary>Lowers the level, too: one beyond the highest is set back to it.</summary>
    public bool IsMaxLevel(PlayableCharacter character)
    {
        int most = character is Dragon ? Dragon.MaxLv : DragonLordLevelUpCostList.Count;
        if (character.Lv < most) return false;
        character.Lv = most;
        return true;
    }

    public int GoldForLevelUp(PlayableCharacter character) => GoldForLevelUp100(character, 1);

    /// <summary>For so many levels, or for those that are left.</summary>
    public int GoldForLevelUp100(PlayableCharacter character, int count)
    {
        if (IsMaxLevel(character)) return 0;
        var costs = character is Dragon ? DragonLevelUpCostList : DragonLordLevelUpCostList;
        long sum = 0;
        for (int lv = character.Lv, end = Math.Min(costs.Count, lv + count); lv < end; lv++) sum += costs[lv];
        return Discounted((int)Math.Min(sum, int.MaxValue), EBonusType.gold_down_level_up);
    }

    /// <summary>The highest level before the next limit is broken; 0 for a rank without limits to break.</summary>
    public int GetLimitLv(PlayableCharacter character) => EliteRow(character, character.Elite)?.limitLv ?? 0;

    /// <summary>The limit that was broken last; 0 when none was.</summary>
    public int GetLimitPrevLv(PlayableCharacter character) =>
        character.Elite <= 1 ? 0 : EliteRow(character, character.Elite - 1)?.limitLv ?? 0;

    public bool CheckLimitLv(PlayableCharacter character) => character.Lv < GetLimitLv(character);
    public bool CheckLimitLv(PlayableCharacter character, int lv) => GetLimitLv(character) is not 0 and var limit && lv <= limit;

    /// <summary>How many of so many levels can be gained now.</summary>
    public int RemainLimitLv(PlayableCharacter character, int count) =>
        character.Elite == 0 ? 0 : Math.Clamp(GetLimitLv(character) - character.Lv, 0, Math.Max(0, count));

    /// <summary>Copies for breaking the next limit.</summary>
    public int DragonStackForEliteUp(PlayableCharacter character) => EliteRow(character, character.Elite)?.needCount ?? NoRowStack;

    public int GoldForEliteUp(PlayableCharacter character) =>
        EliteRow(character, character.Elite) is { } row
            ? GuideHelp.Price(QuestBehaviour.dragon_eliteup, Discounted(row.goldSeed, EBonusType.none), character.Id) : NoRowGold;

    private DragonEliteInfo? EliteRow(PlayableCharacter character, int elite)
    {
        var rows = DragonEliteInfoDic.GetValueOrDefault((int)character.Rank);
        return rows?[Math.Clamp(elite - 1, 0, rows.Count - 1)];
    }

    /// <summary>In single precision: the price of a B dragon is 259,199 and not 259,200. The guide pays the first time.</summary>
    public int GoldForEvolution(PlayableCharacter character)
    {
        int rank = character.Rank == ERank.U ? (int)ERank.SS : (int)character.Rank;
        int step = rank + (int)character.Evol + 1;
        float price = (float)Math.Pow(1.8f, step) * (40000f * step);
        return GuideHelp.Price(ETutorialSpecial.evolution_free, Discounted((int)price, EBonusType.none), character.Id);
    }

    /// <summary>Shards that belong to this age. An evolution takes none of them, only <see cref="EvolStone_2ForEvolution"/>.</summary>
    public int EvolStone_1ForEvolution(PlayableCharacter character) =>
        character.Evol switch { EEvolution.Hatch => 100, EEvolution.Adult => NeverEnough, _ => 0 };

    /// <summary>Cores that belong to this age, and aren't taken either.</summary>
    public int EvolStone_3ForEvolution(PlayableCharacter character) => character.Evol == EEvolution.Hatchling ? 100 : 0;

    public int EvolStone_2ForEvolution(PlayableCharacter character) =>
        GuideHelp.Price(ETutorialSpecial.evolution_free, character.Evol switch { EEvolution.Hatch => 10, EEvolution.Hatchling => 300, _ => 0 }, character.Id);

    public int LevelForEvolution(PlayableCharacter character) => character.Evol switch { EEvolution.Hatchling => 1000, EEvolution.Adult => 2000, _ => 500 };

    /// <summary>Power stones for one level of a part.</summary>
    public int GetDragonPartsMaterialCount(int lv) => 7 * lv + 5;

    public int GetDragonPartsMaterialCount(int lv, int count) =>
        count <= 0 ? 0 : count * GetDragonPartsMaterialCount(lv) + 7 * count * (count - 1) / 2;

    /// <summary>Power stones for the next levels of a part, without those that the guide pays.</summary>
    public int StonesForTraining(Dragon dragon, int slot, int levels)
    {
        int from = dragon.GetPartsLevel(slot), paid = Math.Clamp(GuideHelp.PaidTraining(dragon.Id) - from, 0, levels);
        return GetDragonPartsMaterialCount(from + paid, levels - paid);
    }

    /// <summary>For developers.</summary>
    public void LevelUpAllDragon(int levels)
    {
        foreach (var dragon in DragonObjectDic.Values) dragon.AddLevels(levels);
        SaveData();
    }

    private static int Discounted(int price, EBonusType kind)
    {
        BonusManager.Instance.ApplyGoldDiscount(ref price, kind);
        return price;
    }
}
