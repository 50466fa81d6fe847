namespace Emberwild.Engine;

/// <summary>Lengths at the four sides, in units.</summary>
public readonly record struct Sides(float Left, float Top, float Right, float Bottom)
{
    public bool IsNone => this == default;
}

/// <summary>A picture of the interface, and where its drawings in several sizes lie.</summary>
/// <param name="Set">The files that hold it, without their ending: a set from the build, or a picture of its own.</param>
/// <param name="Slice">These borders keep their size when the picture is stretched. None for pictures that keep their proportions.</param>
/// <param name="Pad">How far shadow and outline reach beyond the visible edge.</param>
/// <param name="Cells">The largest first. Empty for a file that holds nothing else.</param>
public sealed record SpriteArt(string Set, float Width, float Height, Sides Slice, Sides Pad, Cell[] Cells)
{
    private const int Mark = 0x53574531;     // "1EWS"

    public static void Save(string path, IReadOnlyDictionary<string, SpriteArt> sprites) => CookedFile.Write(path, Mark, to =>
    {
        to.Write(sprites.Count);
        foreach (var (name, art) in sprites.OrderBy(s => s.Key, StringComparer.Ordinal))
        {
            to.Write(name);
            to.Write(art.Set);
            to.Write(art.Width);
            to.Write(art.Height);
            Write(to, art.Slice);
            Write(to, art.Pad);
            to.Write((byte)art.Cells.Length);
            foreach (var cell in art.Cells) cell.Write(to);
        }
    });

    /// <exception cref="InvalidDataException">The file is missing or damaged.</exception>
    public static Dictionary<string, SpriteArt> Load(string path) => CookedFile.Read(path, Mark, from =>
    {
        var sprites = new Dictionary<string, SpriteArt>();
        for (int count = from.ReadInt32(); count > 0; count--)
            sprites[from.ReadString()] = new SpriteArt(from.ReadString(), from.ReadSingle(),
                from.ReadSingle(), ReadSides(from), ReadSides(from), ReadCells(from));
        return sprites;
    });

    private static Cell[] ReadCells(BinaryReader from)
    {
        var cells = new Cell[from.ReadByte()];
        for (int i = 0; i < cells.Length; i++) cells[i] = Cell.Read(from);
        return cells;
    }

    private static void Write(BinaryWriter to, Sides sides)
    {
        to.Write(sides.Left);
        to.Write(sides.Top);
        to.Write(sides.Right);
        to.Write(sides.Bottom);
    }

    private static Sides ReadSides(BinaryReader from) => new(from.ReadSingle(), from.ReadSingle(), from.ReadSingle(), from.ReadSingle());
}
