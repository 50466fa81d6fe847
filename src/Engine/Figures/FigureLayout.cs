namespace Emberwild.Engine;

/// <summary>What the build knows of a look: its skeleton, its size, its colourings, and the cell of every piece.</summary>
/// <param name="Skins">Palette for each name of a skin. A palette is also the ending of its sheet's name.</param>
/// <param name="Cells">For each piece of the skeleton, in order: the look's own part, then the swaps of its slot.</param>
public sealed record FigureLayout(string Skeleton, float Scale, string Palette, IReadOnlyDictionary<string, string> Skins, Cell[] Cells)
{
    private const int Mark = 0x46574531;     // "1EWF"

    public void Save(string path) => CookedFile.Write(path, Mark, to =>
    {
        to.Write(Skeleton);
        to.Write(Scale);
        to.Write(Palette);
        to.Write(Skins.Count);
        foreach (var (skin, palette) in Skins) { to.Write(skin); to.Write(palette); }
        to.Write(Cells.Length);
        foreach (var cell in Cells) cell.Write(to);
    });

    /// <exception cref="InvalidDataException">The file is missing or damaged.</exception>
    public static FigureLayout Load(string path) => CookedFile.Read(path, Mark, from =>
    {
        string skeleton = from.ReadString();
        float scale = from.ReadSingle();
        string palette = from.ReadString();
        var skins = new Dictionary<string, string>();
        for (int count = from.ReadInt32(); count > 0; count--) skins[from.ReadString()] = from.ReadString();
        var cells = new List<Cell>();
        for (int count = from.ReadInt32(); count > 0; count--) cells.Add(Cell.Read(from));
        return new FigureLayout(skeleton, scale, palette, skins, [.. cells]);
    });
}
