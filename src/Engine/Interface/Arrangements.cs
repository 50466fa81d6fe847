/*
 * Places child widgets in a row, a column or a grid of equal cells. Measure works out the size
 * that the shown children need and Arrange puts each in its place; both pass over inactive and
 * destroyed children. Row and Column differ only in the direction they hand to Line, whose Arrange
 * calls Measure again to find the free room.
 */
using System.Numerics;

namespace Emberwild.Engine;

/// <summary>Children in a line, each as large as it wants to be.</summary>
public abstract class Line(bool across, string name) : Widget(name)
{
    public float Gap { get; set; }
    public float Padding { get; set; }

    /// <summary>Where the whole line lies along its way when there is room: 0 start, 0.5 middle, 1 end.</summary>
    public float Along { get; set; }

    /// <summary>Where each child lies across: 0, 0.5 or 1.</summary>
    public float Across { get; set; } = 0.5f;

    protected override bool SkipsUnseen => true;

    private IEnumerable<Widget> Shown => Children.OfType<Widget>().Where(static c => c.Active && !c.Destroyed);
    private float Way(Vector2 v) => across ? v.X : v.Y;

    /// <summary>
    /// A side above 0 in the child's Box wins, and only a missing one is measured: a Box of 50 by 0
    /// with content of 48 by 20 gives 50 by 20.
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
        foreach (var child in Shown)
        {
            Vector2 size = SizeOf(child, widest - 2 * Padding);
            along += Way(size);
            most = Math.Max(most, across ? size.Y : size.X);
            count++;
        }
        // Three children of 10 with Gap 5 and Padding 2 need 30 + 10 + 4 = 44. Without children
        // only the padding is left.
        along += Gap * Math.Max(0, count - 1) + 2 * Padding;
        most += 2 * Padding;
        return across ? new(along, most) : new(most, along);
    }

    protected override void Arrange()
    {
        float inner = (across ? Width : Height) - 2 * Padding, other = (across ? Height : Width) - 2 * Padding;
        // Along shares out only the free room. When the children are too long that is 0, so they
        // start at Padding and run over the end.
        float at = Padding + Along * Math.Max(0, inner - (Way(Measure(Width)) - 2 * Padding));
        foreach (var child in Shown)
        {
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

/// <summary>Equal cells, filled row by row.</summary>
public sealed class Grid(string name = "Grid") : Widget(name)
{
    public Vector2 Cell { get; set; } = new(76);
    public Vector2 Gap { get; set; } = new(8);

    /// <summary>Cells in a row; 0 takes as many as fit.</summary>
    public int Columns { get; set; }

    protected override bool SkipsUnseen => true;

    /// <summary>
    /// A row of n cells has n - 1 gaps, so one gap is added before dividing: 160 wide gives 168.01
    /// / 84, two cells. The 0.01 keeps rounding from losing the last one, and at least 1 is needed
    /// because callers divide by it.
    /// </summary>
    private int InRow(float width) => Columns > 0 ? Columns : Math.Max(1, (int)((width + Gap.X + 0.01f) / (Cell.X + Gap.X)));

    public override Vector2 Measure(float widest)
    {
        int count = Children.OfType<Widget>().Count(static c => c.Active && !c.Destroyed), inRow = InRow(widest);
        // Rounds up: 7 children with 3 in a row take (7 + 2) / 3 = 3 rows.
        int rows = (count + inRow - 1) / inRow, columns = Math.Min(count, inRow);
        return new(Math.Max(0, columns * (Cell.X + Gap.X) - Gap.X), Math.Max(0, rows * (Cell.Y + Gap.Y) - Gap.Y));
    }

    protected override void Arrange()
    {
        int inRow = InRow(Width), i = 0;
        foreach (var child in Children.OfType<Widget>())
        {
            if (!child.Active || child.Destroyed) continue;
            child.Put(i % inRow * (Cell.X + Gap.X), i / inRow * (Cell.Y + Gap.Y), Cell.X, Cell.Y);
            i++;
        }
    }
}
