/*
 * Reads a rift from one table row, numbered columns becoming arrays. RiftDungeonInfo takes the
 * same row through the base constructor first and then adds its own columns, so its table needs
 * both sets. Nothing can be set after construction.
 */
using System.Collections.Immutable;

namespace Emberwild.Game;

/// <summary>A rift as raids read it.</summary>
public class RiftInfo
{
    public RiftInfo() { }

    public RiftInfo(CsvRow row)
    {
        RiftId = row.Int("rift_id");
        Img = row.AnyText("img");
        NameKey = row.TextOrEmpty("loc_name");
        DescKey = row.TextOrEmpty("loc_desc");
        Rewards = row.Many("reward_{0}", 1, 6, row.Reward);
        Rounds = row.Many("round_{0}", 1, 3, row.Int);
    }

    public int RiftId { get; }
    public string Img { get; } = "";
    public string NameKey { get; } = "";
    public string DescKey { get; } = "";
    /// <summary>
    /// The empty default matters for the constructors without a row: a default ImmutableArray
    /// throws when it is read, an empty one doesn't.
    /// </summary>
    public ImmutableArray<ItemAmount> Rewards { get; } = [];

    /// <summary>The groups from which the three rounds are drawn.</summary>
    public ImmutableArray<int> Rounds { get; } = [];
    /// <summary>
    /// Round1 is index 0, read from column round_1. Without a row the list is empty and the three
    /// rounds give 0 instead of failing.
    /// </summary>
    public int Round1 => Rounds.ElementAtOrDefault(0);
    public int Round2 => Rounds.ElementAtOrDefault(1);
    public int Round3 => Rounds.ElementAtOrDefault(2);
}

/// <summary>The same rift as a dungeon for one group of player levels.</summary>
public sealed class RiftDungeonInfo : RiftInfo
{
    public RiftDungeonInfo() { }

    public RiftDungeonInfo(CsvRow row) : base(row)
    {
        LevelGroup = row.Int("level_group");
        SeasonIndex = row.Int("season_index");
        RefreshCost = row.Int("refresh_cost");
        EnterCost = row.Int("enter_cost");
        DungeonImg = row.AnyText("dungeon_img");
    }

    public int LevelGroup { get; }
    public int SeasonIndex { get; }
    public int RefreshCost { get; }
    public int EnterCost { get; }
    public string DungeonImg { get; } = "";
}
