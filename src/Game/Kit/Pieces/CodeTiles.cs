/*
 * Sets one tile for each letter of the code in a row, with a wider gap at the middle. Show puts
 * letters and tile pictures in place at once; Deal calls it first and then only animates the
 * tiles.
 */
namespace Emberwild.Game;

/// <summary>The letters of a code that opens an account, each on a tile of its own, in two groups.</summary>
public sealed class CodeTiles : Widget
{
    private const float Side = 58, High = 70, Gap = 8, Fold = 18, Drop = 0.28f, Between = 0.06f;

    private readonly (Picture Tile, Label Letter)[] tiles = new (Picture, Label)[OneTimeCode.Length];

    /// <summary>The next tile is lit: somebody is writing.</summary>
    public bool Writes { get; init; }

    public CodeTiles(float middle, float top, string name = "") : base(name)
    {
        // The last tile has no gap after it, and the fold comes in once: six tiles would take 6 *
        // 66 - 8 + 18 = 406.
        float width = tiles.Length * (Side + Gap) - Gap + Fold;
        Box = Box.At(middle - width / 2, top, width, High);
        for (int i = 0; i < tiles.Length; i++)
        {
            var letter = new Label("paperTitle") { Plain = true, Zoom = 2 }.At(Side / 2, High / 2, 0.5f);
            var tile = new Picture("InputField") { Box = Box.At(i * (Side + Gap) + (i < tiles.Length / 2 ? 0 : Fold), 0, Side, High), Children = { letter } };
            tiles[i] = (tile, letter);
            Children.Add(tile);
        }
    }

    public void Show(string letters)
    {
        // Missing letters leave empty tiles, and surplus ones are ignored. A full code has no next
        // tile to light.
        for (int i = 0; i < tiles.Length; i++)
        {
            tiles[i].Letter.Text = i < letters.Length ? letters[i].ToString() : "";
            tiles[i].Tile.Sprite = i < letters.Length ? "Paper" : Writes && i == letters.Length ? "InputFieldFocus" : "InputField";
        }
    }

    /// <summary>The letters drop in one by one.</summary>
    public void Deal(string letters)
    {
        Show(letters);
        for (int i = 0; i < tiles.Length; i++)
        {
            var (tile, delay) = (tiles[i].Tile, i * Between);
            // Hidden at once, so that no tile shows before its turn.
            tile.Opacity = 0;
            // All motions start together, and later tiles run longer. Each turns the whole into
            // its own share: tile 2 waits 0.12 of 0.40, so at u = 0.5 it has (0.2 - 0.12) / 0.28,
            // about 0.29, of its drop behind it.
            tile.Animate(delay + Drop, u =>
            {
                float own = Math.Clamp((u * (delay + Drop) - delay) / Drop, 0, 1);
                (tile.Opacity, tile.Position) = (own, new(0, -34 * (1 - Ease.OutBounce(own))));
            });
        }
    }
}
