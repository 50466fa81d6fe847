namespace Emberwild.Engine;

public sealed class Slider : Widget, IPressable, IDraggable
{
    private const float Knob = 40;

    private readonly Picture fill, knob;
    private float value;

    public Slider(string fillSprite = "BarFillGold", string name = "") : base(name)
    {
        Touchable = true;
        fill = new Picture(fillSprite) { Box = Box.Fill(3, 3, 3, 3) };
        knob = new Picture("SliderKnob");
        Children.Add(new Picture("BarTrack"));
        Children.Add(fill);
        Children.Add(knob);
    }

    public float Least { get; set { field = value; Relayout(); } }
    public float Most { get; set { field = value; Relayout(); } } = 1;

    public bool Whole { get; set { field = value; Relayout(); } }

    public event Action<float>? Moved;

    public event Action<float>? Settled;

    public float Value
    {
        get => Math.Max(Least, Math.Min(Most, Whole ? MathF.Round(value) : value));
        set
        {
            float before = Value;
            this.value = value;
            if (Value == before) return;
            Relayout();
            Moved?.Invoke(Value);
        }
    }

    private float Share => Most > Least ? (Value - Least) / (Most - Least) : 0;

    protected override void Arrange()
    {
        base.Arrange();
        fill.Filled = Share;
        knob.Put(Width * Share - Knob / 2, (Height - Knob) / 2, Knob, Knob);
    }

    protected override bool Contains(System.Numerics.Vector2 point) => point.X >= -20 && point.X < Width + 20 && MathF.Abs(point.Y - Height / 2) < 22;

    void IPressable.PointerDown(Pointer pointer) => Follow(pointer);
    void IPressable.PointerUp(Pointer pointer) => Settled?.Invoke(Value);
    bool IDraggable.DragBegins(Pointer pointer) => true;
    void IDraggable.Dragged(Pointer pointer) => Follow(pointer);

    private void Follow(Pointer pointer)
    {
        if (Width > 0) Value = Least + (Most - Least) * FromScreen(pointer.Place).X / Width;
    }
}
