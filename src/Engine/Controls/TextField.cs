using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>One line to write in, with selection, clipboard and the composition of the system's input method.</summary>
public sealed class TextField : Picture, IPressable, IDraggable, IWritable
{
    private const float Margin = 18, LongestPause = 60;

    private readonly Label words, placeholder;
    private readonly List<float> places = [];
    private string text = "", composed = "";
    private int caret, anchor, composedCaret;
    private float scrolled, start;
    private double blinksFrom;

    public TextField(Words placeholder = default, string name = "") : base("InputField", name)
    {
        Touchable = true;
        this.placeholder = new Label("body", placeholder) { Colour = "faint", Wraps = false, Box = Box.Fill(Margin, 0, Margin) };
        words = new Label("body") { Colour = "cream", Plain = true, Wraps = false };
        Children.Add(this.placeholder);
        Children.Add(words);
    }

    public int Limit { get; set; } = 100;

    public Func<char, bool> Accepts { get; set; } = static c => !char.IsControl(c);

    /// <summary>Something she wrote found no room. Until she erases something she may not have noticed.</summary>
    public bool IsCut { get; set; }

    /// <summary>So with what may not stand here. Spaces are missed by nobody.</summary>
    public bool LacksLetters { get; set; }

    public event Action<string>? Written;

    /// <summary>The player has finished: with Enter, or by turning to something else.</summary>
    public event Action<string>? Ended;

    /// <summary>Enter: what was written shall count now.</summary>
    public Action? Submit { get; set; }

    public Action<string> OnEnd { set => Ended += value; }

    public bool HasFocus => World is { } world && ReferenceEquals(world.Input.Focus, this);

    /// <summary>In the middle of a line. Whoever has long stopped there has gone.</summary>
    public bool IsWriting => HasFocus && !placeholder.Active && World!.Clock.Now < blinksFrom + LongestPause;

    public string Text
    {
        get => text;
        set
        {
            text = composed = "";
            caret = anchor = 0;
            IsCut = LacksLetters = false;
            Insert(value, tells: false);
        }
    }

    public string Style { get => words.Style; set => words.Style = placeholder.Style = value; }

    public bool Centred { get; set; }

    public string Selected => text[Math.Min(caret, anchor)..Math.Max(caret, anchor)];

    public void Focus()
    {
        World!.Input.Focus = this;
        Place(caret, false);
    }

    protected override string Shown => HasFocus ? "InputFieldFocus" : Sprite;

    protected override void WhenStill()
    {
        if (HasFocus) World!.Input.Focus = null;
        base.WhenStill();
    }

    void IWritable.Write(string written)
    {
        composed = "";
        Insert(written);
    }

    void IWritable.Compose(string unfinished, int at)
    {
        if (unfinished.Length > 0) Replace("");
        (composed, composedCaret) = (unfinished, Math.Clamp(at, 0, unfinished.Length));
        Refresh();
    }

    void IWritable.FocusLost()
    {
        // What stood there unfinished was meant.
        if (composed.Length > 0) ((IWritable)this).Write(composed);
        anchor = caret;
        Ended?.Invoke(text);
    }

    void IWritable.Press(Key key, bool shift, bool control)
    {
        if (composed.Length > 0) return;
        bool some = caret != anchor;
        switch (key)
        {
            case Key.Enter or Key.Tab:
                World!.Input.Focus = null;
                if (key == Key.Enter) Submit?.Invoke();
                break;
            case Key.Left: Place(some && !shift ? Math.Min(caret, anchor) : Step(caret, -1), shift); break;
            case Key.Right: Place(some && !shift ? Math.Max(caret, anchor) : Step(caret, 1), shift); break;
            case Key.Home or Key.Up: Place(0, shift); break;
            case Key.End or Key.Down: Place(text.Length, shift); break;
            case Key.Backspace: Erase(-1); break;
            case Key.Delete: Erase(1); break;
            case Key.A when control: (anchor, caret) = (0, text.Length); break;
            case Key.C when control && some: Clipboard = Selected; break;
            case Key.X when control && some: Clipboard = Selected; Replace(""); break;
            case Key.V when control: Insert(Clipboard); break;
        }
    }

    (SKRect, float) IWritable.Place
    {
        get
        {
            var (from, to) = (ToScreen(default), ToScreen(Size));
            return (new(from.X, from.Y, to.X, to.Y), CaretX);
        }
    }

    void IPressable.PointerDown(Pointer pointer)
    {
        World!.Input.Focus = this;
        Place(Nearest(pointer), false);
    }

    bool IDraggable.DragBegins(Pointer pointer) => true;
    void IDraggable.Dragged(Pointer pointer) => Place(Nearest(pointer), true);

    private string Clipboard
    {
        get => World!.Find<SystemInfo>()?.Clipboard ?? "";
        set { if (World!.Find<SystemInfo>() is { } system) system.Clipboard = value; }
    }

    /// <summary>The caret never stands within a character that takes two places.</summary>
    private int Step(int from, int by)
    {
        int to = Math.Clamp(from + by, 0, text.Length);
        return to > 0 && to < text.Length && char.IsLowSurrogate(text[to]) ? to + by : to;
    }

    private void Erase(int way)
    {
        if (caret == anchor) anchor = Step(caret, way);
        Replace("");
    }

    private void Insert(string written, bool tells = true)
    {
        string added = string.Concat(written.Where(Accepts));
        int room = Limit - (text.Length - Selected.Length);
        bool fits = added.Length <= room;
        if (!fits) added = added[..(room > 0 && char.IsHighSurrogate(added[room - 1]) ? room - 1 : Math.Max(0, room))];
        Replace(added, tells);
        IsCut |= !fits;
        LacksLetters |= written.Any(c => !Accepts(c) && !char.IsWhiteSpace(c) && !char.IsControl(c));
    }

    private void Replace(string with, bool tells = true)
    {
        string before = text;
        int start = Math.Min(caret, anchor);
        if (caret != anchor) IsCut = LacksLetters = false;
        text = text.Remove(start, Selected.Length).Insert(start, with);
        caret = anchor = start + with.Length;
        Refresh();
        if (tells && text != before) Written?.Invoke(text);
    }

    private void Place(int to, bool selecting)
    {
        caret = to;
        if (!selecting) anchor = to;
        Refresh();
    }

    private void Refresh()
    {
        words.Text = text.Insert(caret, composed);
        placeholder.Active = words.Text.Length == 0;
        blinksFrom = World?.Clock.Now ?? 0;
        Relayout();
    }

    protected override void Arrange()
    {
        base.Arrange();
        var theme = Theme.Of(World!);
        theme.Typesetter.Places(words.Text, new TextFormat(theme.Style(words.Style)) { Plain = true }, places);
        float room = Width - 2 * Margin, at = places[Caret];
        scrolled = Math.Clamp(scrolled, Math.Max(0, at - room), at);
        float shown = placeholder.Active ? placeholder.Measure(0).X : places[^1];
        start = Margin - scrolled + (Centred ? Math.Max(0, (room - shown) / 2) : 0);
        placeholder.Align = Centred ? 0.5f : 0;
        words.Put(start, 0, places[^1] + 1, Height);
    }

    /// <summary>In the text that shows, with what is being composed.</summary>
    private int Caret => caret + (composed.Length > 0 ? composedCaret : 0);

    private float CaretX => start + places[Caret] - (placeholder.Active ? 3 : 0);

    private int Nearest(Pointer pointer)
    {
        float x = FromScreen(pointer.Place).X - start;
        if (composed.Length > 0 || places.Count != text.Length + 1) return caret;
        int best = 0;
        for (int i = 0; i < places.Count; i++) if (MathF.Abs(places[i] - x) < MathF.Abs(places[best] - x)) best = i;
        return best < text.Length && char.IsLowSurrogate(text[best]) ? best - 1 : best;
    }

    protected override void PaintChildren(Painter painter)
    {
        var theme = Theme.Of(World!);
        painter.PushClip(new SKRect(Margin - 2, 0, Width - Margin + 2, Height));
        float top = Height / 2 - 12, x = CaretX;
        if (caret != anchor) Mark(painter, top, 24, caret, anchor, theme.Colour("info").WithAlpha(90));
        base.PaintChildren(painter);
        if (composed.Length > 0) Mark(painter, top + 23, 1.5f, caret, caret + composed.Length, theme.Colour("cream"));
        bool lit = (World!.Clock.Now - blinksFrom) % 1 < 0.55;
        if (HasFocus && lit) painter.Fill(SKRect.Create(x, top, 2, 24), theme.Colour("cream"));
        painter.PopClip();
    }

    private void Mark(Painter painter, float y, float height, int from, int to, SKColor colour)
    {
        float left = start + places[Math.Min(from, to)], right = start + places[Math.Max(from, to)];
        painter.Fill(new SKRect(left, y, right, y + height), colour);
    }
}
