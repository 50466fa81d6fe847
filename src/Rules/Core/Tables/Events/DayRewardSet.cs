namespace Emberwild.Game;

/// <summary>What each day of a board gives.</summary>
public abstract class DayRewardSet
{
    private readonly Dictionary<int, ItemAmount> rewards = [];

    public IReadOnlyDictionary<int, ItemAmount> RewardsByDay => rewards;

    /// <summary>Nothing (id 0) for a day that has none.</summary>
    public ItemAmount GetReward(int day) => rewards.GetValueOrDefault(day);

    /// <summary>False when the day is already there; it keeps its reward.</summary>
    public bool TryAddReward(int day, ItemAmount amount) => rewards.TryAdd(day, amount);
}

public sealed class LoginRewardSet(string id) : DayRewardSet
{
    public string SetId => id;

    /// <summary>The last day of a board whose days count from 1 without a gap.</summary>
    public ItemAmount GetLastReward() => GetReward(RewardsByDay.Count);
}

public sealed class RaidRewardSet(string key) : DayRewardSet
{
    public string SetKey => key;
}
