using System.Collections.Immutable;
using System.Numerics;

namespace Emberwild.Game;

/// <summary>Plays the effects of a fight where they belong. A fight without pictures plays none.</summary>
public sealed class VFXController : MonoSingleton<VFXController>
{
    /// <summary>The middle of the monsters' side; that of the dragons lies on the left.</summary>
    private static readonly Vector2 SideMiddle = new(9.9f, 0.6f);

    /// <summary>What plays where a shot lands, by the attribute of who fired it.</summary>
    private static readonly ImmutableArray<string> Hits = [.. Enum.GetNames<EAttr>().Select(static attr => "Hit" + attr)];
    private static readonly ImmutableArray<string> StrongHits = [.. Enum.GetNames<EAttr>().Select(static attr => "HitStrong" + attr)];

    private readonly PriorityQueue<PendingVFX> pending = new();

    /// <summary>The latest effect that filled a side, and when it began: dragons, monsters.</summary>
    private readonly (Effect? Effect, double Begun)[] fields = new (Effect?, double)[2];

    /// <summary>Where effects play, in the coordinates of the field.</summary>
    public EffectLayer? Layer { get; set; }

    /// <summary>The pictures are there, or won't come.</summary>
    public bool LoadDone { get; private set; }

    private EffectLibrary Library => EffectLibrary.Of(World);

    public void LoadCommonVFXList()
    {
        if (Layer is null) LoadDone = true;
        else _ = Load();
    }

    private async Task Load()
    {
        try { await Library.LoadPictures(); }
        finally { LoadDone = true; }
    }

    /// <summary>An effect by its name, or none.</summary>
    public Effect? Find(string effect) => Library.Find(effect);

    /// <param name="attr">of whoever acts, for effects that have no colours of their own</param>
    /// <param name="on">whom it is on</param>
    /// <param name="startDelay">seconds</param>
    public void Trigger(string effect, Vector2 position, EAttr attr, CharacterBehaviour? on = null, float startDelay = 0)
    {
        if (Layer is null || effect.Length == 0 || GameManager.Instance.IsSleepMode) return;
        if (startDelay > 0) pending.Enqueue(new PendingVFX(World.Clock.Now + startDelay, effect, position, attr, on));
        else if (Library.Find(effect) is { At: EffectPlace.Field } field) PlayOnSide(field, position, attr, on);
        else Play(effect, position, attr, on);
    }

    private void Play(string effect, Vector2 position, EAttr attr, CharacterBehaviour? on)
    {
        var place = Library.Find(effect)?.At;
        if (place == EffectPlace.Hit && !SettingData.Instance.UseHitVFX) return;
        if (place == EffectPlace.Hit && on is not null && IsStrong(attr, on.Attr) && effect == Hits[(int)attr]) effect = StrongHits[(int)attr];
        string palette = BattleFieldConst.Palette(attr);
        if (place is EffectPlace.Figure or EffectPlace.Badge && on.Exists())
            Layer!.Play(effect, default, palette, Effect.ZoomOn(on.RefSpine.Height * Field.Unit), on.IsMonster, on.Node);
        else Layer!.Play(effect, position, palette, mirrored: IsOfMonsters(effect) || place == EffectPlace.Caster && on is { IsMonster: true });
    }

    /// <summary>Fills the side once, however many it strikes there. Each of them has an effect of its own when the blow lands.</summary>
    private void PlayOnSide(Effect effect, Vector2 position, EAttr attr, CharacterBehaviour? on)
    {
        int side = on is { IsMonster: true } ? 1 : 0;
        ref var latest = ref fields[side];
        double now = World.Clock.Now;
        if (latest.Effect is null || now >= latest.Begun + latest.Effect.Length)
        {
            latest = (effect, now);
            var middle = side == 1 ? SideMiddle : SideMiddle with { X = -SideMiddle.X };
            Layer!.Play(effect.Name, middle, BattleFieldConst.Palette(attr), mirrored: IsOfMonsters(effect.Name), behind: side == 0);
        }
        string each = effect.Name + "Target";
        if (Library.Find(each) is null) return;
        float untilHit = latest.Effect == effect ? (float)(latest.Begun + effect.Hit - now) : 0;
        Trigger(each, position, attr, on, untilHit);
    }

    private static bool IsStrong(EAttr attacker, EAttr victim) =>
        AttributeAffinity.Instance.GetAffinity(attacker, victim) is EDamageType.AttrStrong or EDamageType.AttrSuperStrong;

    /// <summary>Skills are drawn for somebody who looks to the right. Their numbers tell those of monsters and bosses.</summary>
    private static bool IsOfMonsters(string effect) =>
        effect.StartsWith("Skill84", StringComparison.Ordinal) || effect.StartsWith("Skill2", StringComparison.Ordinal);

    /// <summary>Once a frame: begins what is due.</summary>
    public void UpdateController()
    {
        while (!pending.IsEmpty() && pending.Peek().StartAfter <= World.Clock.Now)
        {
            var next = pending.Dequeue();
            Play(next.Effect, next.Position, next.Attr, next.On);
        }
    }

    public void ClearFXQueue() => pending.Clear();

    /// <summary>Lets go of what a large fight needed and a small one doesn't.</summary>
    public void ClearForMemory() => Layer?.Trim();
}
