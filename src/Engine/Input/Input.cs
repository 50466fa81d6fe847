using System.Numerics;

namespace Emberwild.Engine;

/// <summary>Collects what the player does and hands it out at the start of the next frame.</summary>
public sealed class Input
{
    private const float DragWay = 8;

    /// <summary>As systems count it.</summary>
    private const double DoubleClick = 0.5;

    /// <summary>Clicks that follow each other faster than that are one fit of impatience.</summary>
    private const double Burst = 0.25;

    private readonly World world;
    private readonly Queue<Action> events = [];
    private IDraggable? dragged;
    private Widget? touched;
    private bool dragTried;
    private IWritable? focus;
    private (Node? Target, Vector2 Place, double Time) click = (null, default, double.NegativeInfinity);
    private double hasty = double.NegativeInfinity;
    private double lastAct;

    internal Input(World world) => this.world = world;

    public Pointer Pointer { get; } = new();

    /// <summary>Seconds in which nobody pressed, scrolled or wrote anything. Whoever only moves the mouse may be looking for something.</summary>
    public double Rest => Pointer.IsDown ? 0 : world.Clock.Now - lastAct;

    /// <summary>Off: nothing answers mouse, wheel and writing. Keys are still told.</summary>
    public bool Enabled { get; set; } = true;

    /// <summary>A key went down that nobody was writing with.</summary>
    public event Action<Key>? KeyPressed;

    public event Action? FocusChanged;

    public IWritable? Focus
    {
        get => focus;
        set
        {
            if (focus == value) return;
            var before = focus;
            focus = value;
            before?.FocusLost();
            FocusChanged?.Invoke();
        }
    }

    private IWritable? Writer => Enabled ? focus : null;

    // Called by the window or the rig, with places in units.
    public void PointerMoves(Vector2 place) => events.Enqueue(() => Move(place));
    public void PointerGoesDown(Vector2 place) => Act(() => { Move(place); Down(); });
    public void PointerGoesUp(Vector2 place) => Act(() => { Move(place); Up(); });
    public void WheelTurns(Vector2 place, float notches) => Act(() => { Move(place); Wheel(notches); });
    public void KeyGoesDown(Key key, bool shift = false, bool control = false) => Act(() => Press(key, shift, control));
    public void TextArrives(string text) => Act(() => Writer?.Write(text));
    public void CompositionChanges(string text, int caret) => Act(() => Writer?.Compose(text, caret));

    private void Act(Action what) => events.Enqueue(() =>
    {
        lastAct = world.Clock.Now;
        what();
    });

    internal void Dispatch()
    {
        Pointer.WentDown = Pointer.WentUp = false;
        // What lay under a resting pointer may have gone.
        if (Pointer.Over is { Live: false }) PointerMoves(Pointer.Place);
        while (events.TryDequeue(out var next))
        {
            try { next(); }
            catch (Exception e) { world.Log.Error("Answering the player failed", e); }
        }
        if (Pointer.Held is { Destroyed: true }) Pointer.Held = null;
        if (dragged is Node { Destroyed: true } or Component { Node.Destroyed: true }) dragged = null;
    }

    private void Move(Vector2 place)
    {
        Pointer.Place = place;
        var before = Holder(Pointer.Over);
        Pointer.Over = Enabled ? world.Screen.Hit(place) : null;
        if (Holder(Pointer.Over) is var over && over != before)
        {
            foreach (var p in Those<IPressable>(before)) p.PointerExit(Pointer);
            foreach (var p in Those<IPressable>(over)) p.PointerEnter(Pointer);
        }
        if (!Pointer.IsDown) return;
        if (!dragTried && Vector2.Distance(place, Pointer.PressedAt) > DragWay) BeginDrag();
        if (Enabled) dragged?.Dragged(Pointer);
    }

    private void Down()
    {
        Pointer.IsDown = Pointer.WentDown = true;
        Pointer.PressedAt = Pointer.Place;
        dragTried = Pointer.IsSpent = false;
        touched = Pointer.Over;
        Pointer.Held = Holder(touched);
        if (IsHasty) (Pointer.Held, hasty) = (null, world.Clock.Now);
        if (focus is not null && !ReferenceEquals(focus, Pointer.Held?.Get<IWritable>())) Focus = null;
        foreach (var p in Those<IPressable>(Pointer.Held)) p.PointerDown(Pointer);
    }

    /// <summary>The second half of a double click was never meant for what the first half brought to light, nor is what follows without a pause.</summary>
    private bool IsHasty => Pointer.Held != click.Target && Vector2.Distance(Pointer.Place, click.Place) < DragWay
        && (world.Clock.Now - click.Time < DoubleClick || world.Clock.Now - hasty < Burst);

    private void Up()
    {
        if (!Pointer.IsDown) return;
        Pointer.IsDown = false;
        Pointer.WentUp = true;
        var (was, drag) = (Pointer.Held, dragged);
        (Pointer.Held, dragged, touched) = (null, null, null);
        drag?.DragEnded(Pointer);
        var targets = Those<IPressable>(was);
        foreach (var p in targets) p.PointerUp(Pointer);
        if (drag is not null || !Enabled || was is null || was != Holder(Pointer.Over)) return;
        click = (was, Pointer.Place, world.Clock.Now);
        if (!Pointer.IsSpent) foreach (var p in targets) p.PointerClick(Pointer);
    }

    private void BeginDrag()
    {
        dragTried = true;
        for (Node? node = touched; node is not null; node = node.Parent)
        {
            dragged = Those<IDraggable>(node).FirstOrDefault(d => d.DragBegins(Pointer));
            if (dragged is null) continue;
            // Whoever was pressed below the finger is let go: the list moves now.
            if (node != Pointer.Held)
            {
                var released = Those<IPressable>(Pointer.Held);
                Pointer.Held = null;
                foreach (var p in released) p.PointerUp(Pointer);
            }
            return;
        }
    }

    private void Wheel(float notches)
    {
        if (!Enabled) return;
        for (Node? node = Pointer.Over; node is not null; node = node.Parent)
            if (Those<IWheelable>(node).Any(w => w.Wheel(Pointer, notches))) return;
    }

    private void Press(Key key, bool shift, bool control)
    {
        if (focus is not null && key != Key.Escape) { Writer?.Press(key, shift, control); return; }
        Focus = null;
        KeyPressed?.Invoke(key);
    }

    /// <summary>The nearest node around the touched one that answers presses.</summary>
    private static Node? Holder(Node? node)
    {
        while (node is not null && node.Get<IPressable>() is null) node = node.Parent;
        return node;
    }

    private static T[] Those<T>(Node? node) where T : class =>
        node.Exists() ? [.. node.Components.Prepend<object>(node).OfType<T>()] : [];
}
