namespace Emberwild.Game;

/// <summary>The game around the player's data. A world without one, as tools and tests have it, saves when somebody asks.</summary>
public interface IRunningGame
{
    /// <summary>Saves now what is marked as changed. For whoever waits for it, or ends the game.</summary>
    Task ForceSave();

    /// <summary>The same as soon as the frame is over.</summary>
    void SaveStep();

    /// <summary>Shows what the player got, after what is being shown already.</summary>
    /// <param name="callback">runs once she has put it away</param>
    void AddPurchaseCallBack(IReadOnlyList<ItemAmount> gains, Action? callback);

    /// <summary>The level of monsters in a side stage, 0 when nobody knows it; none on the main way.</summary>
    int? MonsterLevel(bool boss) => null;

    /// <summary>Shows the rewards for coming back as they run now.</summary>
    void RefreshMonthlyReward();

    /// <summary>The player has to hear of it, as soon as there is room.</summary>
    void Tell(NoticeKind kind, string detail);

    static IRunningGame? Current => World.Current.Find<IRunningGame>();
}
