using System.Numerics;

namespace Emberwild.Game;

/// <summary>
/// Stands so far back that the lowest monsters don't hide behind the doors, and a little further while a boss fights:
/// it stands where small ones are still wholly in sight, and it is large.
/// </summary>
public sealed class BattleCamera : Component, ILateUpdate
{
    private const float Seconds = 1.2f, Near = 0.95f, Back = 0.92f, Aside = 55, Lift = 14;

    /// <summary>0 is near, 1 is back.</summary>
    private float way;

    protected override void Wake() => Place();

    public void LateUpdate()
    {
        float aim = GameManager.Instance.RefWaveManager is { State: EWaveState.Boss } ? 1 : 0, step = World.Clock.Delta / Seconds;
        if (way == aim) return;
        way = Math.Clamp(aim, way - step, way + step);
        Place();
    }

    private void Place()
    {
        float gone = way * way * (3 - 2 * way);
        Node.Scale = new(float.Lerp(Near, Back, gone));
        Node.Position = new Vector2(-Aside * gone, -Lift);
    }
}
