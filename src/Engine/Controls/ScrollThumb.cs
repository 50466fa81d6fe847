namespace Emberwild.Engine;

internal sealed class ScrollThumb : Picture, IDraggable
{
    public const float Thick = 10;

    /// <summary>Panels have round corners.</summary>
    private const float FromEnds = 10;

    private readonly ScrollArea area;
    private readonly Picture thumb = new("ScrollThumb");
    private float grabbedAt;

    public ScrollThumb(ScrollArea area) : base("ScrollTrack")
    {
        this.area = area;
        Touchable = true;
        Box = new Box(new(1, 0), new(1, 1), new(1, 0), new(0, FromEnds), new(Thick, -2 * FromEnds));
        Children.Add(thumb);
    }

    protected override void Arrange() => Follow();

    public void Follow()
    {
        float range = area.LaidRange, length = Math.Max(36, Height * Height / Math.Max(1, Height + range));
        Opacity = range > 0 ? 1 : 0;
        thumb.Put(0, range > 0 ? Math.Clamp(area.LaidOffset / range, 0, 1) * (Height - length) : 0, Thick, length);
    }

    bool IDraggable.DragBegins(Pointer pointer)
    {
        grabbedAt = area.Offset - Way(pointer.PressedAt.Y);
        return true;
    }

    void IDraggable.Dragged(Pointer pointer) => area.Offset = grabbedAt + Way(pointer.Place.Y);

    private float Way(float y) => y * area.LaidRange / Math.Max(1, Height - thumb.Height);
}
