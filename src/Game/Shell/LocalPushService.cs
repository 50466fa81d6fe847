namespace Emberwild.Game;

/// <summary>Messages of the desktop for later. They come only while the program runs, and none is kept for the next start.</summary>
public sealed class LocalPushService : MonoSingleton<LocalPushService>, IUpdate
{
    public const string GameTitle = "Emberwild X";

    private readonly List<(DateTimeOffset At, string Title, string Text)> pushes = [];

    public void Initialize() => CancelAllPush();

    public void SchedulePush(DateTimeOffset fireTime, string title, string text) => pushes.Add((fireTime, title, text));

    /// <summary>Reminds the player when the reward for being away is about to be full.</summary>
    public void ScheduleOfflineRewardPush() =>
        SchedulePush(World.SystemTime().AddSeconds(UserData.GetPushTimeForMaxOfflineReward()), GameTitle, LocalizeText.Translate("OFFLINE_LOCAL_PUSH"));

    public void CancelAllPush() => pushes.Clear();

    public void Update()
    {
        if (pushes.Count == 0) return;
        var now = World.SystemTime();
        for (int i = pushes.Count - 1; i >= 0; i--)
        {
            if (pushes[i].At > now) continue;
            World.Find<SystemInfo>()?.Notify(pushes[i].Title, pushes[i].Text);
            pushes.RemoveAt(i);
        }
    }
}
