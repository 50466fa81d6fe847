using Emberwild.Desktop;
using Emberwild.Engine;
using SkiaSharp;

// The window's own program around a few plain things instead of the game, so that its tests can read them off the display.
return Start.Run(args, static world =>
    world.Root.Children.Add(new Canvas("Stage", DrawOrder.World) { Children = { new Lamp(), new Line() } }));

/// <summary>
/// Red; green while it is lit. A click switches it, Escape puts it out, F2 begins the whole game anew, after F3 it fails to save once.
/// At the end it notes that it was saved, which takes a frame.
/// </summary>
internal sealed class Lamp : Widget, IPressable
{
    private readonly SKPaint paint = new();
    private bool lit;
    private int saves;

    public Lamp() : base("Lamp")
    {
        Touchable = true;
        Box = Box.At(100, 100, 200, 100);
    }

    protected override void WhenLive()
    {
        var life = World!.Get<Lifecycle>();
        life.Closing += Save;
        World.Input.KeyPressed += key =>
        {
            lit &= key != Key.Escape;
            if (key == Key.F2) life.Restart();
            if (key == Key.F3) life.Closing += () => saves++ == 0 ? throw new IOException("Brought about by a test") : Task.CompletedTask;
        };
    }

    private async Task Save()
    {
        await Task.Yield();
        World!.Log.Info("The lamp is saved");
    }

    public void PointerClick(Pointer pointer) => lit = !lit;

    protected override void Draw(Painter painter)
    {
        paint.Color = lit ? SKColors.Lime : SKColors.Red;
        painter.Canvas().DrawRect(Bounds, paint);
    }
}

/// <summary>Blue, and white for 20 units of each character written into it. Its right end is white while it listens.</summary>
internal sealed class Line : Widget, IPressable, IWritable
{
    private readonly SKPaint paint = new();
    private string text = "";

    public Line() : base("Line")
    {
        Touchable = true;
        Box = Box.At(100, 300, 600, 40);
    }

    public void PointerClick(Pointer pointer) => World!.Input.Focus = this;

    public void Write(string written) => text += written;
    public void Compose(string unfinished, int caret) { }
    public void FocusLost() { }
    public void Press(Key key, bool shift, bool control)
    {
        if (key == Key.Backspace && text.Length > 0) text = text[..^1];
        if (key == Key.V && control) text += World!.Get<SystemInfo>().Clipboard;
        if (key == Key.C && control) World!.Get<SystemInfo>().Clipboard = text;
    }

    protected override void Draw(Painter painter)
    {
        paint.Color = SKColors.Blue;
        painter.Canvas().DrawRect(Bounds, paint);
        paint.Color = SKColors.White;
        painter.Canvas().DrawRect(0, 0, text.Length * 20, Height, paint);
        if (World!.Input.Focus == this) painter.Canvas().DrawRect(Width - 10, 0, 10, Height, paint);
    }
}
