/*
 * Sorts sprites into one list for each mix of depth, glow and sheet, which Draw then paints in a
 * single call per list that isn't empty.
 */
namespace Emberwild.Engine;

/// <summary>The sprites of many effects, gathered in a few lists that cost one call each.</summary>
internal sealed class EffectSprites
{
    private readonly IReadOnlyList<Sheet> sheets;
    private readonly SpriteList[] lists;

    public EffectSprites(IReadOnlyList<Sheet> sheets)
    {
        this.sheets = sheets;
        lists = new SpriteList[sheets.Count * 4];
        for (int i = 0; i < lists.Length; i++) lists[i] = new SpriteList();
    }

    public SpriteList List(bool behind, bool glow, int sheet) => lists[Place(behind, glow, sheet)];

    /// <summary>
    /// With 3 sheets, glowing sprites in front on sheet 1 go to (2 + 1) * 3 + 1 = 10.
    /// </summary>
    private int Place(bool behind, bool glow, int sheet) => ((behind ? 0 : 2) + (glow ? 1 : 0)) * sheets.Count + sheet;

    public void Clear()
    {
        foreach (var list in lists) list.Clear();
    }

    public void Draw(Painter painter, bool behind)
    {
        // The plain lists come first in each half, so glow is drawn after them.
        for (int i = Place(behind, false, 0), end = i + 2 * sheets.Count; i < end; i++)
            if (lists[i].Count > 0) painter.Draw(sheets[i % sheets.Count], lists[i].Sprites, glow: i >= end - sheets.Count);
    }
}
