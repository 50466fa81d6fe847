/*
 * Lays out its shown children in equal cells, row by row, and calls Relayout whenever Cell, Gap or
 * Columns is set.
 */
using System.Numerics;

namespace Emberwild.Engine;

public sealed class Grid(string name = "Grid") : Widget(name)
{
    /// <summary>
    /// The starting value goes straight into the field, without a Relayout.
    /// </summary>
    public Vector2 Cell { get; set { field = value; Relayout(); } } = new(76);
    public Vector2 Gap { get; set { field = value; Relayout(); } } = new(8);

    /// <summary>Cells in a row; 0 takes as many as fit.</summary>
    public int Columns { get; set { field = value; Relayout(); } }

    protected override bool SkipsUnseen => true;

    private int InRow(float width) => Columns > 0 ? Columns : Math.Max(1, (int)((width + Gap.X + 0.01f) / (Cell.X + Gap.X)));

    public override Vector2 Measure(float widest)
    {
        int count = Children.OfType<Widget>().Count(static c => c.Active && !c.Destroyed), inRow = InRow(widest);
        int rows = (count + inRow - 1) / inRow, columns = Math.Min(count, inRow);
        // The gap after the last cell is taken off. Without children that would be -8, so it is
        // lifted to 0.
        return new(Math.Max(0, columns * (Cell.X + Gap.X) - Gap.X), Math.Max(0, rows * (Cell.Y + Gap.Y) - Gap.Y));
    }

    protected override void Arrange()
    {
        int inRow = InRow(Width), i = 0;
        foreach (var child in Children.OfType<Widget>())
        {
            if (!child.Active || child.Destroyed) continue;
            // With 3 in a row, i = 4 lands in column 1 of row 1, at (84, 84) by default.
            child.Put(i % inRow * (Cell.X + Gap.X), i / inRow * (Cell.Y + Gap.Y), Cell.X, Cell.Y);
            i++;
        }
    }
}
