/*
 * Lays a widget's active children one after another, from left to right in a Row and from top to
 * bottom in a Column; the flag passed to the constructor picks the axis. Measure adds up sizes,
 * gaps and padding. Arrange calls it again to learn how much room is left over, then puts the
 * children in their order. Both take sizes from SizeOf at the same inner width, so the free room
 * matches what is placed.
 */
using System.Numerics;

namespace Emberwild.Engine;

/// <summary>Children in a line, each as large as it wants to be.</summary>
public abstract class Line(bool across, string name) : Widget(name)
{
    public float Gap { get; set { field = value; Relayout(); } }
    public float Padding { get; set { field = value; Relayout(); } }

    /// <summary>Where the whole line lies along its way when there is room: 0 start, 0.5 middle, 1 end.</summary>
    public float Along { get; set { field = value; Relayout(); } }

    /// <summary>Where each child lies across: 0, 0.5 or 1.</summary>
    public float Across { get; set { field = value; Relayout(); } } = 0.5f;

    protected override bool SkipsUnseen => true;

    private Widget? Shown(int index) => Children[index] is Widget { Active: true, Destroyed: false } child ? child : null;
    private float Way(Vector2 v) => across ? v.X : v.Y;

    /// <summary>
    /// A side set in the box wins over the content. A set width is also the width the content is
    /// measured at, so the height belongs to it.
    /// </summary>
    private static Vector2 SizeOf(Widget child, float widest)
    {
        Vector2 size = child.Box.Size;
        if (size.X > 0 && size.Y > 0) return size;
        Vector2 content = child.Measure(size.X > 0 ? size.X : widest);
        return new(size.X > 0 ? size.X : content.X, size.Y > 0 ? size.Y : content.Y);
    }

    public override Vector2 Measure(float widest)
    {
        float along = 0, most = 0;
        int count = 0;
        for (int i = 0; i < Children.Count; i++)
        {
            if (Shown(i) is not { } child) continue;
            Vector2 size = SizeOf(child, widest - 2 * Padding);
            along += Way(size);
            most = Math.Max(most, across ? size.Y : size.X);
            count++;
        }
        along += Gap * Math.Max(0, count - 1) + 2 * Padding;
        most += 2 * Padding;
        return across ? new(along, most) : new(most, along);
    }

    protected override void Arrange()
    {
        float inner = (across ? Width : Height) - 2 * Padding, other = (across ? Height : Width) - 2 * Padding;
        // A row 300 wide with padding 10, gap 8 and two children of 100 has 72 free: at Along 0.5
        // they start at 46 and 154. Without free room the line starts at the padding and runs over
        // at its end.
        float at = Padding + Along * Math.Max(0, inner - (Way(Measure(Width)) - 2 * Padding));
        for (int i = 0; i < Children.Count; i++)
        {
            if (Shown(i) is not { } child) continue;
            Vector2 size = SizeOf(child, Width - 2 * Padding);
            float side = Padding + Across * (other - (across ? size.Y : size.X));
            if (across) child.Put(at, side, size.X, size.Y);
            else child.Put(side, at, size.X, size.Y);
            at += Way(size) + Gap;
        }
    }
}

public sealed class Row(string name = "Row") : Line(true, name);

public sealed class Column(string name = "Column") : Line(false, name);
