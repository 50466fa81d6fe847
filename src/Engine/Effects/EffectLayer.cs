using System.Numerics;

namespace Emberwild.Engine;

/// <summary>Draws all effects below it in a few calls: before its children what belongs behind the figures, after them the rest.</summary>
public sealed class EffectLayer : Node
{
    private readonly List<EffectView> views = [];
    private readonly Stack<Loan> free = [];
    private readonly Node loans = new("Effects");
    private readonly double[] fieldBusyUntil = new double[2];
    private EffectSprites? sprites;
    private int playing;

    public EffectLayer(string name = "EffectLayer") : base(name) => Children.Add(loans);

    /// <summary>When more effects play, new hits are left out. Where the processor draws, a third of it is enough.</summary>
    public int Most { get; set; } = 60;

    public event Action<Shake>? Shaken;

    /// <summary>Plays an effect once and forgets it. The answer tells its times, also when too much is going on to show it.</summary>
    /// <param name="at">In the coordinates of the layer, or of the node that it follows.</param>
    /// <param name="palette">The attribute of whoever acts.</param>
    public Effect? Play(string effect, Vector2 at, string palette = "", float zoom = 1, bool mirrored = false, Node? follows = null, bool behind = false)
    {
        if (!Live) return null;
        var definition = EffectLibrary.Of(World!).Find(effect);
        if (definition is null) World!.Log.Warn($"There is no effect \"{effect}\".");
        if (definition is null || IsTooMuch(definition, at)) return definition;
        if (!free.TryPop(out var view)) loans.Children.Add(view = new Loan(this) { Active = false });
        (view.Name, view.Effect, view.Palette, view.Zoom, view.Mirrored, view.Behind) = (effect, effect, palette, zoom, mirrored, behind);
        view.Follow(follows, at);
        playing++;
        view.Active = true;
        return definition;
    }

    private bool IsTooMuch(Effect effect, Vector2 at)
    {
        if (effect.At == EffectPlace.Hit) return playing >= (World!.Find<GraphicsResources>() is { HasCard: false } ? Most / 3 : Most);
        if (effect.At != EffectPlace.Field) return false;
        // Those fill a side, so one at a time is enough to see.
        ref double busyUntil = ref fieldBusyUntil[at.X < 0 ? 0 : 1];
        if (World!.Clock.Now < busyUntil) return true;
        busyUntil = World.Clock.Now + effect.Length;
        return false;
    }

    public void Trim()
    {
        while (free.TryPop(out var view)) view.Destroy();
    }

    internal void Add(EffectView view) => views.Add(view);
    internal void Remove(EffectView view) => views.Remove(view);
    internal void Tell(Shake shake) => Shaken?.Invoke(shake);

    protected override void Draw(Painter painter)
    {
        sprites ??= EffectLibrary.Of(World!).MakeSprites();
        if (sprites is null) return;
        sprites.Clear();
        for (int i = 0; i < views.Count; i++) views[i].Place(sprites);
        sprites.Draw(painter, behind: true);
    }

    protected override void PaintChildren(Painter painter)
    {
        base.PaintChildren(painter);
        sprites?.Draw(painter, behind: false);
    }

    /// <summary>A view that goes back to the layer when it is over.</summary>
    private sealed class Loan(EffectLayer owner) : EffectView("")
    {
        private Node? followed;
        private Vector2 offset;

        public void Follow(Node? node, Vector2 at)
        {
            (followed, offset, Position) = (node, at, at);
            Move();
        }

        private void Move()
        {
            if (followed is null) return;
            if (!followed.Exists() || !followed.Live) { followed = null; return; }
            var place = offset;
            for (var node = followed; node != owner && node is not null; node = node.Parent) place = node.LocalMatrix.Apply(place);
            Position = place;
        }

        protected override void WhenLive()
        {
            base.WhenLive();
            if (Definition is { Loops: true }) StopAfter(Duration);
        }

        private protected override void Step()
        {
            Move();
            base.Step();
        }

        protected override void WhenOver() => Active = false;

        protected override void WhenStill()
        {
            base.WhenStill();
            Active = false;
            followed = null;
            owner.playing--;
            owner.free.Push(this);
        }
    }
}
