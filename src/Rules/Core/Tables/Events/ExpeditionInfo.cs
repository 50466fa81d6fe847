using System.Collections.Immutable;

namespace Emberwild.Game;

public sealed class ExpeditionInfo(CsvRow row)
{
    private const float MostTimeSaved = 0.5f;

    public readonly string ExpeditionId = row.AnyText("id");
    public readonly int Group = row.Int("group");
    public readonly string NameKey = row.TextOrEmpty("loc_name");
    public readonly string DescKey = row.TextOrEmpty("loc_desc");
    public readonly string HelpOpenImg = row.AnyText("help_open_img");
    public readonly string Img = row.AnyText("img");
    public readonly string Background = row.AnyText("background");

    /// <summary>Minutes.</summary>
    public readonly int Time = row.Int("time");

    /// <summary>Percent.</summary>
    public readonly float SuccessRate = row.FloatOr0("successrate");

    /// <summary>Id of a <see cref="UserConditionInfo"/>, or 0.</summary>
    public readonly int UserConditionId = row.IntOr0("userconditionid");

    public readonly ImmutableArray<ItemAmount> Rewards = row.Many("reward_{0}", 0, 3, row.Reward);
    public readonly ItemAmount SuccessReward = row.Reward("successreward");
    public readonly ERank Rank = row.Enum<ERank>("rank");
    public readonly string RankText = row.Text("rank");

    public string GetName() => LocalizeText.GetText(NameKey);
    public string GetDesc() => LocalizeText.GetText(DescKey);

    /// <summary>When an expedition begun at <paramref name="start"/> ends.</summary>
    /// <param name="saved">The player's bonus: 0.1 saves a tenth of the time.</param>
    public long GetEndTimeTick(long start, float saved)
    {
        // Not Time * (1 - saved): with 35 % that is a minute less for some.
        int minutes = (int)(Time - Time * Math.Min(saved, MostTimeSaved));
        return start + minutes * TimeSpan.TicksPerMinute;
    }
}
