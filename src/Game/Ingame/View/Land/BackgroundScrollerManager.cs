using System.Numerics;

namespace Emberwild.Game;

/// <summary>Lets the land behind a fight pass by, as fast as the fight goes, and rush between two stages.</summary>
public sealed class BackgroundScrollerManager : Component, ILateUpdate
{
    private readonly Place land;
    private readonly Vector2[] accelCurve;
    private readonly float speedRate, timeRate;
    private float rush = 1, seconds;
    private bool started;

    public BackgroundScrollerManager(Place land)
    {
        this.land = land;
        var settings = ActorsData.Instance.Settings(nameof(BackgroundScrollerManager));
        speedRate = settings["SpeedRate"].AsFloat;
        timeRate = settings["TimeRate"].AsFloat;
        accelCurve = [.. settings["AccelCurve"].Select(static key => new Vector2(key[0].AsFloat, key[1].AsFloat))];
    }

    /// <summary>How fast this kind of stage passes by.</summary>
    public float Rate { get; set; } = 1;

    /// <summary>How fast everything passes by at this moment.</summary>
    public float Pace => land.Speed;

    public void StartScroll() => started = true;
    public void StopScroll() => started = false;

    /// <summary>Each frame of the fight. Without it the land stands still; clouds and birds never do.</summary>
    public void UpdateScroll(float dt) => seconds += dt;

    public void LateUpdate()
    {
        land.Speed = started ? Rate * rush * seconds / World.Clock.Delta : 0;
        seconds = 0;
    }

    /// <summary>Rushes on for about two seconds.</summary>
    public Steps LerpSpeedCoroutine()
    {
        for (float t = 0; t <= 1; t += World.Clock.Delta * timeRate)
        {
            LerpSpeed(t);
            yield return null;
        }
        Restore();
    }

    /// <param name="t">how much of the rush is over</param>
    public void LerpSpeed(float t)
    {
        int next = 1;
        while (next < accelCurve.Length - 1 && accelCurve[next].X < t) next++;
        Vector2 a = accelCurve[next - 1], b = accelCurve[next];
        rush = speedRate * (a.Y + (b.Y - a.Y) * Math.Clamp((t - a.X) / (b.X - a.X), 0, 1));
    }

    public void Restore() => rush = 1;
}
