/*
 * Runs one beam from warning to end. Fire sets the values and the clock back and must come before
 * UpdateDamager, which moves the clock on, turns the beam live after the warning, strikes at each
 * update while it is live, and gives it back to its pool when its time is over.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>A beam across the field. It announces itself, then puts every dragon to sleep that it touches.</summary>
public sealed class RaidStageDamage : Component
{
    public static readonly Template Template = new("RaidStageDamage", static () => new Node { Components = { new RaidStageDamage() } });

    private readonly EffectView beam = new("") { Active = false };
    private RaidStageDamageInfo info = null!;
    private float elapsed;

    internal RaidStageDamager PoolObject { get; set; } = null!;

    /// <summary>It shines.</summary>
    public bool BeamLive { get; private set; }

    private static GameManager Game => GameManager.Instance;

    protected override void Wake() => Node.Children.Add(beam);

    public void Fire(RaidStageDamageInfo values)
    {
        (info, elapsed, BeamLive) = (values, 0, false);
        Show(info.WaringObject);
    }

    private void Show(string effect)
    {
        // Only the picture is left out here. The clock runs on and the beam strikes just the same.
        if (Game.IsSleepMode || World.Find<IBattleView>() is null) return;
        (beam.Active, beam.Effect) = (false, effect);
        beam.PointAt(new Vector2(-info.BeamLength, 0));
        beam.Active = true;
    }

    public void UpdateDamager(float seconds)
    {
        elapsed += seconds;
        // Both times count from Fire. A single step that passes both still turns the beam live,
        // strikes once and then ends it.
        if (!BeamLive && elapsed > info.WarningTime)
        {
            BeamLive = true;
            Show(info.BeamObject);
        }
        if (BeamLive) Strike();
        if (elapsed > info.DestroyTime) EndDamager();
    }

    /// <summary>Whoever stands in it already is hit too. The lord and monsters never are.</summary>
    private void Strike()
    {
        var all = Game.CharacterBhList;
        for (int i = 0; i < all.Count; i++)
            if (all[i] is DragonBehaviour { Dead: false } dragon && Touches(dragon.RefCollider)) dragon.Die();
    }

    private bool Touches(Collider dragon)
    {
        // The node marks the right end, so the middle lies half a length to the left: at x 24 with
        // a length of 40 it is 4. Boxes that only share an edge don't touch.
        Vector2 gap = Vector2.Abs(dragon.Centre - (Node.Position - new Vector2(info.BeamLength / 2, 0)));
        return gap.X < info.ColliderSize.X / 2 + dragon.Radius && gap.Y < info.ColliderSize.Y / 2 + dragon.Height / 2;
    }

    public void EndDamager()
    {
        (BeamLive, beam.Active) = (false, false);
        PoolObject.ReturnToPool();
    }
}

public sealed record RaidStageDamageInfo(float WarningTime, float DestroyTime, string WaringObject, string BeamObject, float BeamLength, Vector2 ColliderSize)
{
    public static RaidStageDamageInfo From(Json json) => new(
        json["WarningTime"].AsFloat, json["DestroyTime"].AsFloat, json["WaringObject"].AsText, json["BeamObject"].AsText,
        json["beamLength"].AsFloat, new Vector2(json["ColliderSize"][0].AsFloat, json["ColliderSize"][1].AsFloat));
}
