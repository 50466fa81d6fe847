using System.Numerics;

namespace Emberwild.Game;

/// <summary>The gifts of a board or a delivery, one for each day. A stamp comes down on whatever is taken while the player looks.</summary>
/// <param name="columns">gifts beside each other</param>
public sealed class UILoginRewardBase(int columns, Vector2 cell) : Widget(nameof(UILoginRewardBase))
{
    private const float Gap = 8;

    private readonly List<RewardCell> days = [];
    private LoginRewardSet? shown;

    /// <summary>Where the last gift lies when it is larger than the others. Those then have names, too.</summary>
    public Box Last { get; init; }

    private bool IsLarge => Last != default;

    public void SetRewardInfo(LoginReward board)
    {
        if (board.LOGIN_REWARD_TEMPLATE is not { } row || row.GetRewardSet() is not { } gifts) return;
        bool isNew = shown != gifts;
        if (isNew) Build(gifts);
        for (int i = 0; i < days.Count; i++)
        {
            var state = StateOf(i + 1, board);
            if (days[i].State == state) continue;
            if (!isNew && state == RewardState.TakenToday) days[i].Stamp(state);
            else days[i].State = state;
        }
    }

    private void Build(LoginRewardSet gifts)
    {
        shown = gifts;
        days.Clear();
        UIUtils.DestroyChildren(this);
        for (int i = 0; i < gifts.RewardsByDay.Count; i++)
        {
            var place = new Vector2(i % columns, i / columns) * (cell + new Vector2(Gap));
            bool large = IsLarge && i == gifts.RewardsByDay.Count - 1;
            days.Add(new RewardCell(T("ATTEND_DAY_TOOLTIP", i + 1), gifts.GetReward(i + 1), $"Day{i + 1}", IsLarge)
            {
                Box = large ? Last : Box.At(place.X, place.Y, cell.X, cell.Y),
            });
        }
        Children.Add([.. days]);
    }

    private static RewardState StateOf(int day, LoginReward board) => day.CompareTo(board.CURRENT_REWARD_DAY) switch
    {
        < 0 => board.TakenToday && day == board.CURRENT_REWARD_DAY - 1 ? RewardState.TakenToday : RewardState.Taken,
        0 when board.LOGIN_REWARD_TEMPLATE is { AutoGet: 0 } && board.CanReceiveToday() => RewardState.Ready,
        _ => RewardState.Coming,
    };
}
