namespace Emberwild.Game;

/// <summary>A help for the battle that lasts an hour for a film and four for diamonds, or for good.</summary>
/// <param name="ForGood">the item that makes it last</param>
public sealed record Boost(int ForGood, EItemLogReason Reason, string AdEvent)
{
    public const int Price = 100;

    public static readonly Boost GameSpeed = new(ItemsData.ITEM_ID_GAME_SPEED, EItemLogReason.D_BUY_GAME_SPEED, "ad_watch_gamespeed");
    public static readonly Boost AutoAttack = new(ItemsData.ITEM_ID_AUTO_ATTACK, EItemLogReason.D_BUY_AUTO_ATTACK, "ad_watch_autoattack");

    public static readonly TimeSpan ForFilm = TimeSpan.FromHours(1), ForDiamonds = TimeSpan.FromHours(4);

    private static Statistics Stored => UserData.UserStat;

    public bool IsForGood => ItemsData.Instance.HasItem(ForGood);
    public DateTime EndTime => new(this == GameSpeed ? Stored.SpeedBuff_EndTime : Stored.AutoAttack_EndTime);
    public TimeSpan Left => EndTime > ServerTime.Now ? EndTime - ServerTime.Now : TimeSpan.Zero;

    public bool IsByFilm => this == GameSpeed ? Stored.SpeedBuff_ByFilm : Stored.AutoAttack_ByFilm;

    /// <summary>False while it still lasts, and without enough diamonds.</summary>
    public bool Buy()
    {
        if (Left > TimeSpan.Zero || !UserData.Instance.Spend(ECurrency.Diamond, Price)) return false;
        LogManager.Instance.UseItemLog(ECurrency.Diamond, Price, Reason);
        Begin(ForDiamonds, byFilm: false);
        return true;
    }

    /// <summary>A film was watched. Its hour takes the place of what was left.</summary>
    public void Earn()
    {
        AnalyticsClient.LogEvent(AdEvent);
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.watch_adv, 1);
        Begin(ForFilm, byFilm: true);
    }

    private void Begin(TimeSpan lasting, bool byFilm)
    {
        long end = (ServerTime.Now + lasting).Ticks;
        if (this == GameSpeed) (Stored.SpeedBuff_EndTime, Stored.SpeedBuff_ByFilm) = (end, byFilm);
        else (Stored.AutoAttack_EndTime, Stored.AutoAttack_ByFilm) = (end, byFilm);
        UserData.Instance.SaveStep();
    }
}
