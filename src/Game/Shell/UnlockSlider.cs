namespace Emberwild.Game;

/// <summary>A moon that turns into the sun on its way to the right.</summary>
public sealed class UnlockSlider : Widget, IPressable, IDraggable
{
    private const float Knob = 84;

    private readonly Picture fill = new("BarFillBlue") { Opacity = 0.6f, Box = Box.Fill(4, 4, 4, 4) };
    private readonly Picture knob = new("SliderKnob"), moon = new("IconMoonSleep") { Box = Box.Centre(42, 42) },
        sun = new("IconBigAttrLight") { Box = Box.Centre(42, 42) };
    private float progress, grabbed;

    public UnlockSlider() : base("Unlock")
    {
        Touchable = true;
        knob.Children.Add([moon, sun]);
        Children.Add([new Picture("BarTrack"), fill, new Label("label", T("UI/SleepMode_Slide")) { Align = 0.5f, Box = Box.Fill(160) }, knob]);
    }

    public bool Held { get; private set; }

    /// <summary>From 0 to 1.</summary>
    public float Progress
    {
        get => progress;
        set
        {
            progress = Math.Clamp(value, 0, 1);
            fill.Filled = progress;
            (moon.Opacity, sun.Opacity) = (1 - progress, progress);
            Relayout();
        }
    }

    private float Way => Math.Max(1, Width - Knob);

    protected override void Arrange()
    {
        base.Arrange();
        knob.Put(Way * progress, (Height - Knob) / 2, Knob, Knob);
    }

    void IPressable.PointerDown(Pointer pointer) => (Held, grabbed) = (true, FromScreen(pointer.Place).X - Way * progress);
    void IPressable.PointerUp(Pointer pointer) => Held = false;
    bool IDraggable.DragBegins(Pointer pointer) => true;
    void IDraggable.Dragged(Pointer pointer) => Progress = (FromScreen(pointer.Place).X - grabbed) / Way;
}
