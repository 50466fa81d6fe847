using System.Numerics;

namespace Emberwild.Game;

/// <summary>Steps back while a boss fights: it stands where small ones are still wholly in sight, and it is large.</summary>
public sealed class BossCamera : Component, ILateUpdate
{
    private const float Seconds = 1.2f, Smaller = 0.07f, Aside = 55;

    /// <summary>0 is near, 1 is back.</summary>
    private float way;

    public void LateUpdate()
    {
        float aim = GameManager.Instance.RefWaveManager is { State: EWaveState.Boss } ? 1 : 0, step = World.Clock.Delta / Seconds;
        if (way == aim) return;
        way = Math.Clamp(aim, way - step, way + step);
        float gone = way * way * (3 - 2 * way);
        Node.Scale = new(1 - Smaller * gone);
        Node.Position = new Vector2(-Aside * gone, 0);
    }
}
