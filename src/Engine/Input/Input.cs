using System.Numerics;

namespace Emberwild.Engine;

/// <summary>Collects what the player does and hands it out at the start of the next frame.</summary>
public sealed class Input
{
    private const float DragWay = 8;

    private readonly World world;
    private readonly Queue<Action> events = [];
    private readonly HashSet<Key> pressed = [];
    private IDraggable? dragged;
    private Widget? touched;
    private bool dragTried;
    private IWritable? focus;

    internal Input(World world) => this.world = world;

    public Pointer Pointer { get; } = new();

    /// <summary>One switch for all touches of the interface.</summary>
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

    public bool WasPressed(Key key) => pressed.Contains(key);

    // Called by the window or the rig, with places in units.
    public void PointerMoves(Vector2 place) => events.Enqueue(() => Move(place));
    public void PointerGoesDown(Vector2 place) => events.Enqueue(() => { Move(place); Down(); });
    public void PointerGoesUp(Vector2 place) => events.Enqueue(() => { Move(place); Up(); });
    public void WheelTurns(Vector2 place, float notches) => events.Enqueue(() => { Move(place); Wheel(notches); });
    public void KeyGoesDown(Key key, bool shift = false, bool control = false) => events.Enqueue(() => Press(key, shift, control));
    public void TextArrives(string text) => events.Enqueue(() => focus?.Write(text));
    public void CompositionChanges(string text, int caret) => events.Enqueue(() => focus?.Compose(text, caret));

    internal void Dispatch()
    {
        Pointer.WentDown = Pointer.WentUp = false;
        pressed.Clear();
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
        Pointer.Moved = place - Pointer.Place;
        Pointer.Place = place;
        var over = Enabled ? world.Screen.Hit(place) : null;
        if (over != Pointer.Over)
        {
            var before = Pointer.Over;
            Pointer.Over = over;
            foreach (var p in Pressables(before)) p.PointerExit(Pointer);
            foreach (var p in Pressables(over)) p.PointerEnter(Pointer);
        }
        if (!Pointer.IsDown) return;
        if (!dragTried && Vector2.Distance(place, Pointer.PressedAt) > DragWay) BeginDrag();
        if (Enabled) dragged?.Dragged(Pointer);
    }

    private void Down()
    {
        Pointer.IsDown = Pointer.WentDown = true;
        Pointer.PressedAt = Pointer.Place;
        dragTried = false;
        touched = Pointer.Over;
        Pointer.Held = Holder(touched);
        if (focus is not null && !ReferenceEquals(focus, Pointer.Held?.Get<IWritable>())) Focus = null;
        foreach (var p in Pressables(Pointer.Held)) p.PointerDown(Pointer);
    }

    private void Up()
    {
        if (!Pointer.IsDown) return;
        Pointer.IsDown = false;
        Pointer.WentUp = true;
        var (was, drag) = (Pointer.Held, dragged);
        (Pointer.Held, dragged, touched) = (null, null, null);
        drag?.DragEnded(Pointer);
        var targets = Pressables(was);
        foreach (var p in targets) p.PointerUp(Pointer);
        if (drag is null && Enabled && was is not null && was == Holder(Pointer.Over))
            foreach (var p in targets) p.PointerClick(Pointer);
    }

    private void BeginDrag()
    {
        dragTried = true;
        for (Node? node = touched; node is not null; node = node.Parent)
        {
            dragged = Draggables(node).FirstOrDefault(d => d.DragBegins(Pointer));
            if (dragged is null) continue;
            // Whoever was pressed below the finger is let go: the list moves now.
            if (node != Pointer.Held)
            {
                var released = Pressables(Pointer.Held);
                Pointer.Held = null;
                foreach (var p in released) p.PointerUp(Pointer);
            }
            return;
        }
    }

    private static IEnumerable<IDraggable> Draggables(Node node) => node is IDraggable own ? node.Components.OfType<IDraggable>().Prepend(own) : node.Components.OfType<IDraggable>();

    private void Wheel(float notches)
    {
        for (Node? node = Pointer.Over; node is not null; node = node.Parent)
        {
            if (node is IWheelable own && own.Wheel(Pointer, notches)) return;
            foreach (var c in node.Components) if (c is IWheelable w && w.Wheel(Pointer, notches)) return;
        }
        Wheeled?.Invoke(notches);
    }

    /// <summary>The wheel turned over the open field.</summary>
    public event Action<float>? Wheeled;

    private void Press(Key key, bool shift, bool control)
    {
        if (focus is { } writer && key != Key.Escape) { writer.Press(key, shift, control); return; }
        if (focus is not null) { Focus = null; return; }
        pressed.Add(key);
        KeyPressed?.Invoke(key);
    }

    /// <summary>The nearest node around the touched one that answers presses.</summary>
    private static Node? Holder(Node? node)
    {
        for (; node is not null; node = node.Parent)
            if (node is IPressable || node.Components.Any(static c => c is IPressable)) return node;
        return null;
    }

    private static IPressable[] Pressables(Node? touched)
    {
        if (Holder(touched) is not { Destroyed: false } node) return [];
        var found = node.Components.OfType<IPressable>();
        return node is IPressable own ? [own, .. found] : [.. found];
    }
}
