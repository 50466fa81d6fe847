namespace Emberwild.Game;

/// <summary>Saves what has changed: every few seconds, and at once after what must not be lost.</summary>
public partial class GameManager
{
    private const float BetweenChecks = 3, SaveDelay = 5;

    private Routine? scheduledSave;

    /// <summary>The account plays elsewhere, so nothing is saved here by itself any more.</summary>
    public static bool DUPLICATE_LOGIN => BackendClient.Instance.PlaysElsewhere;

    /// <summary>Something is still being written.</summary>
    public bool SAVE_WAIT => BackendClient.Instance.HasPendingSaves;

    private bool SaveRequested => scheduledSave is { IsRunning: true };

    public void StartSaveCoroutine() => Run(AutoSaveLoopRoutine());

    private Steps AutoSaveLoopRoutine()
    {
        for (WaitTimer timer = new(BetweenChecks); ; timer.Restart())
        {
            if (!SAVE_WAIT && !SaveRequested && !DUPLICATE_LOGIN) scheduledSave = After(SaveDelay, static () => BackendClient.Instance.AutoSave());
            yield return timer;
        }
    }

    /// <summary>Nothing before the game has begun: the player's data may not be there yet.</summary>
    public Task ForceSave()
    {
        if (!GameInitialized) return Task.CompletedTask;
        StopSaveRequestCoroutine();
        return BackendClient.Instance.SaveAllModified();
    }

    public void SaveStep()
    {
        if (!GameInitialized) return;
        StopSaveRequestCoroutine();
        scheduledSave = Run(SaveAfterFrame());
    }

    private Steps SaveAfterFrame()
    {
        yield return Wait.EndOfFrame;
        ForceSave();
    }

    public void StopSaveRequestCoroutine() => scheduledSave?.Stop();
}
