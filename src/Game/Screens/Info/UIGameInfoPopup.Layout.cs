using System.Numerics;

namespace Emberwild.Game;

public sealed partial class UIGameInfoPopup
{
    public static readonly Template Template = new(nameof(UIGameInfoPopup), static () => new UIGameInfoPopup().Build());

    private readonly InfinityScrollView<BuffInfo> list = new(static () => new StatusRow(), name: "Statuses")
    {
        CellSize = new(480, 86), Spacing = new(6), Margin = new(6, 4), Box = Box.At(428, 88, 508, 480),
    };

    private PopupGround Build() => new(this, new PopupFrame(T("UI/GameInfo_Title"), 960, 590, Close)
    {
        Box = Box.Centre(960, 590, 0, 26),
        Children =
        {
            new Panel("PanelDeep") { Box = Box.At(26, 44, 388, 520), Children = { Affinity() } },
            new Label("heading", T("UI/GameInfo_Statuses")).At(438, 66, 0, 300), list,
        },
    });

    /// <summary>Who beats whom: a ring of four, and light and dark beside it.</summary>
    private static Node[] Affinity()
    {
        Vector2 earth = new(194, 86), water = new(308, 178), fire = new(194, 270), wind = new(80, 178), light = new(132, 408), dark = new(256, 408);
        return
        [
            new Label("heading", T("UI/GameInfo_Affinity")).At(194, 30, 0.5f, 340),
            new Arrow(earth, water), new Arrow(water, fire), new Arrow(fire, wind), new Arrow(wind, earth), new Arrow(light, dark),
            Mark(EAttr.Earth, earth), Mark(EAttr.Water, water), Mark(EAttr.Fire, fire), Mark(EAttr.Wind, wind),
            Mark(EAttr.Dark, new(194, 178), 46),
            new Label("caption", T("UI/GameInfo_AffinityRing")) { Colour = "cream", Align = 0.5f, AlignDown = 0, Box = Box.At(20, 324, 348, 50) },
            Mark(EAttr.Light, light, 58), Mark(EAttr.Dark, dark, 58),
            new Label("caption", T("UI/GameInfo_AffinityLight")) { Colour = "cream", Align = 0.5f, AlignDown = 0, Box = Box.At(20, 448, 348, 50) },
        ];
    }

    private static Picture Mark(EAttr attr, Vector2 place, float size = 66) =>
        new Picture(UISpriteName.GetAttrIcon(attr, small: false)).At(place.X, place.Y, size);

    /// <summary>From one mark to another.</summary>
    private sealed class Arrow : Widget
    {
        private const float Gap = 38, Stroke = 6, Outline = 3;

        private static readonly Vector2 Barb = new(-16, 12);

        private readonly float length;

        public Arrow(Vector2 from, Vector2 to)
        {
            var way = to - from;
            length = way.Length() - 2 * Gap - Stroke;
            var start = from + Vector2.Normalize(way) * Gap;
            Box = Box.At(start.X, start.Y);
            Middle = default;
            Rotation = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        }

        protected override void Draw(Painter painter)
        {
            Draw(painter, Stroke + 2 * Outline, "ink");
            Draw(painter, Stroke, "good");
        }

        private void Draw(Painter painter, float wide, string colour)
        {
            var tone = Theme.Of(World!).Colour(colour);
            Vector2 tip = new(length, 0);
            painter.Line(default, tip, tone, wide);
            painter.Line(tip, tip + Barb, tone, wide);
            painter.Line(tip, tip + Barb with { Y = -Barb.Y }, tone, wide);
        }
    }
}
