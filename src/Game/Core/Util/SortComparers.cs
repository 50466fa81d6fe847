namespace Emberwild.Game;

/// <summary>The orders of the game's lists. What is absent comes first.</summary>
public static partial class SortComparers
{
    public static int CompareStoryMissionLevel(StoryMissionInfo? a, StoryMissionInfo? b) =>
        CompareAbsent(a, b) ?? a!.Lv.CompareTo(b!.Lv);

    public static int CompareItemAmount(ItemAmount a, ItemAmount b) =>
        a.Id != b.Id ? a.Id.CompareTo(b.Id) : a.Count.CompareTo(b.Count);

    /// <summary>Null when both are there and their own values decide.</summary>
    private static int? CompareAbsent(object? a, object? b) =>
        a is null ? b is null ? 0 : -1 : b is null ? 1 : null;
}
