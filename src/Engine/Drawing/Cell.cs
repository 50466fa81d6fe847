using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>The place of one picture on a sheet.</summary>
/// <param name="Rect">In pixels of the sheet.</param>
/// <param name="OriginX">Where the drawing's own (0, 0) lies, in pixels from the cell's upper left corner.</param>
/// <param name="Unit">Units of the drawing for each pixel.</param>
/// <param name="Sheet">Number of the sheet, for sets that need several.</param>
public readonly record struct Cell(SKRectI Rect, float OriginX, float OriginY, float Unit, int Sheet = 0)
{
    public bool IsEmpty => Rect.Width == 0;

    /// <summary>The matrix of a sprite whose drawing lies at <paramref name="drawing"/>.</summary>
    public Affine Place(in Affine drawing)
    {
        float a = drawing.A * Unit, b = drawing.B * Unit, c = drawing.C * Unit, d = drawing.D * Unit;
        return new Affine(a, b, c, d, drawing.X - a * OriginX - c * OriginY, drawing.Y - b * OriginX - d * OriginY);
    }

    public Sprite Sprite(in Affine drawing, SKColor colour) => new() { Matrix = Place(drawing), Cell = Rect, Colour = colour };

    public void Write(BinaryWriter to)
    {
        to.Write((ushort)Rect.Left);
        to.Write((ushort)Rect.Top);
        to.Write((ushort)Rect.Width);
        to.Write((ushort)Rect.Height);
        to.Write(OriginX);
        to.Write(OriginY);
        to.Write(Unit);
        to.Write((byte)Sheet);
    }

    public static Cell Read(BinaryReader from)
    {
        int x = from.ReadUInt16(), y = from.ReadUInt16(), width = from.ReadUInt16(), height = from.ReadUInt16();
        return new Cell(SKRectI.Create(x, y, width, height), from.ReadSingle(), from.ReadSingle(), from.ReadSingle(), from.ReadByte());
    }
}
