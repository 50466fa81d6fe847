/*
 * Draws five copies of one picture that sway above a shop, each with a glow behind it and a string
 * down to the roof. The constructor places glows and pictures from one table; each Draw then moves
 * the pictures by the clock and ties the strings to their new positions. Only the pictures move,
 * the glows stay.
 */
using System.Numerics;
using SkiaSharp;

namespace Emberwild.Game;

/// <summary>Goods that tug at their strings above a shop.</summary>
public sealed class FloatingGoods : Widget
{
    private const int Pieces = 12;
    private const float Sway = 7, Line = 2.4f;

    private static readonly Vector2 Shop = new(800, 548);
    private static readonly (float X, float Y, float Size, float Angle)[] Places =
    [
        (786, 356, 54, -12), (862, 300, 74, 10), (958, 352, 60, -6), (1044, 288, 80, 14), (1128, 372, 50, -16),
    ];

    private readonly Picture[] goods;

    public FloatingGoods(string sprite)
    {
        foreach (var (x, y, size, _) in Places) Children.Add(new Glow("#FFF3C8", 0.7f).Around(x, y, size * 0.8f, size * 0.8f));
        goods = [.. Places.Select(place => new Picture(sprite) { Rotation = place.Angle }.At(place.X, place.Y, place.Size))];
        Children.Add(goods);
    }

    protected override void Draw(Painter painter)
    {
        var thread = Theme.Of(World!).Colour("cream");
        for (int i = 0; i < goods.Length; i++)
        {
            // Speed and phase both grow with the index, so that no two pieces swing in step.
            float time = World!.Clock.Time * (1.1f + 0.13f * i) + i;
            // Up to 7 sideways and 3.5 up or down around the place in the table.
            goods[i].Position = Sway * new Vector2(MathF.Sin(time), MathF.Sin(1.7f * time) / 2);
            Tie(painter, thread, new Vector2(Places[i].X, Places[i].Y + Places[i].Size * 0.4f) + goods[i].Position);
        }
    }

    /// <summary>The string bends towards the shop.</summary>
    private void Tie(Painter painter, SKColor thread, Vector2 good)
    {
        // The lower ends keep 0.16 of the distance between the goods: a piece at 1128 is tied at
        // about 855, one at 786 at 800.
        Vector2 end = new(Shop.X + (good.X - Places[0].X) * 0.16f, Shop.Y), bend = new(good.X + 20, (good.Y + Shop.Y) / 2), from = good;
        for (int i = 1; i <= Pieces; i++)
        {
            float u = i / (float)Pieces;
            // A quadratic curve through twelve straight pieces; at u = 1 it ends exactly on the
            // roof.
            var to = Vector2.Lerp(Vector2.Lerp(good, bend, u), Vector2.Lerp(bend, end, u), u);
            painter.Line(from, to, thread, Line);
            from = to;
        }
    }
}
