namespace Emberwild.Game;

/// <summary>The orders of the game's lists. What is absent comes first.</summary>
public static class SortComparers
{
    /// <summary>The deck in use first, then the strongest. Legends (U) stand with rank A.</summary>
    public static int CompareCharacterByPower(Character? a, Character? b)
    {
        return CompareAbsent(a, b) ?? Key(b!).CompareTo(Key(a!));

        static (bool, int, ERank, int, int) Key(Character c) =>
            (DeckData.Instance.ContainDragon(c.Uid), c.Power, c.Rank == ERank.U ? ERank.A : c.Rank, c.Lv, c.Id);
    }

    /// <summary>What is worn comes first.</summary>
    public static int CompareEquipment(Equipment? a, Equipment? b) =>
        CompareAbsent(a, b) ?? (b!.IsEquipped, b.Rank, b.Id).CompareTo((a!.IsEquipped, a.Rank, a.Id));

    public static int CompareRelicByRankDesc(Relic? a, Relic? b) =>
        CompareAbsent(a, b) ?? (b!.Rank, b.Id).CompareTo((a!.Rank, a.Id));

    public static int CompareStoryMissionLevel(StoryMissionInfo? a, StoryMissionInfo? b) =>
        CompareAbsent(a, b) ?? a!.Lv.CompareTo(b!.Lv);

    /// <summary>What can still be done comes first, and of that what has a reward to take.</summary>
    public static int CompareQuest(Quest? a, Quest? b) =>
        CompareAbsent(a, b) ?? (a!.Lock, !a.HaveReward, a.Id).CompareTo((b!.Lock, !b.HaveReward, b.Id));

    /// <summary>Those of the deck in use first, then those that the player has.</summary>
    public static int CompareSynergy(Synergy? a, Synergy? b)
    {
        return CompareAbsent(a, b) ?? Key(b!).CompareTo(Key(a!));

        static (bool, bool, ESynergyRank, int, int) Key(Synergy s) =>
            (DeckData.Instance.ContainSynergy(s.id), SynergyData.Instance.ContainSynergy(s.id), s.Rank, s.Lv, s.id);
    }

    public static int CompareItemAmount(ItemAmount a, ItemAmount b) => (a.Id, a.Count).CompareTo((b.Id, b.Count));

    /// <summary>Null when both are there and their own values decide.</summary>
    internal static int? CompareAbsent(object? a, object? b) =>
        a is null ? b is null ? 0 : -1 : b is null ? 1 : null;
}
