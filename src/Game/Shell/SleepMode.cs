namespace Emberwild.Game;

/// <summary>
/// Saves power and spares the display: the battle goes on unseen, and the dark screen shows the stage and little else,
/// never twice at quite the same place. Sliding the moon to the end wakes it.
/// </summary>
public sealed partial class SleepMode : MonoSingleton<SleepMode>, IUpdate
{
    private const float SpringBack = 2, Wander = 6;

    private Routine? refreshing;

    public bool IsAsleep => canvas.Active;

    public void Lock()
    {
        GameManager.Instance.IsSleepMode = true;
        canvas.Active = true;
        slider.Progress = 0;
        refreshing?.Stop();
        refreshing = Run(Refresh());
    }

    public void Unlock()
    {
        GameManager.Instance.IsSleepMode = false;
        canvas.Active = false;
    }

    public void Update()
    {
        if (!canvas.Active) return;
        if (!slider.Held) slider.Progress -= SpringBack * World.Clock.Delta;
        if (slider.Progress >= 1) Unlock();
    }

    private Steps Refresh()
    {
        while (canvas.Active)
        {
            stage.Text = Numbers.Whole(StagesData.Instance.CurrStage);
            contents.Position = new(World.Looks.Range(-Wander, Wander), World.Looks.Range(-Wander, Wander));
            yield return GameUtils.GetCachedWait(1);
        }
    }
}
