using System.Numerics;
using Emberwild.Engine;
using Emberwild.Game;
using SkiaSharp;

namespace Emberwild.Benchmarks;

/// <summary>What is measured. Anything that fills a world can stand here.</summary>
internal static class Scenes
{
    public static readonly (string Name, Action<World> Fill)[] All =
    [
        ("The game at its start", GameStart.Fill),
        ("The fullest battle", Siege.Fill),
        ("500 moving widgets", static world => Widgets(world, 500)),
        ("30 figures", static world => Figures(world, 30)),
        ("72 figures", static world => Figures(world, 72)),
    ];

    private static void Widgets(World world, int count)
    {
        using var picture = SKSurface.Create(new SKImageInfo(64, 64));
        picture.Canvas.Clear(SKColors.Teal);
        var sheet = new Sheet(picture.Snapshot());
        var canvas = new Canvas("Widgets", DrawOrder.World);
        for (int i = 0; i < count; i++) canvas.Children.Add(new Patch(sheet, i));
        world.Root.Children.Add(canvas);
    }

    private sealed class Patch : Widget
    {
        private readonly Sheet sheet;

        public Patch(Sheet sheet, int number)
        {
            this.sheet = sheet;
            Box = Box.At(number % 25 * 50, number / 25 * 35, 40, 30);
            Add(new Drift(number));
        }

        protected override void Draw(Painter painter) =>
            painter.Draw(sheet, new Sprite { Matrix = Affine.Zoom(Width / 64, Height / 64), Cell = SKRect.Create(64, 64), Colour = SKColors.White });
    }

    private sealed class Drift(int number) : Component, IUpdate
    {
        public void Update() => Node.Position = new Vector2(0, 10 * MathF.Sin(World.Clock.Time * 3 + number));
    }

    private static void Figures(World world, int count)
    {
        var store = new FigureStore(GameFiles.Find(), world.Find<GraphicsResources>(), world.Log.Warn);
        var looks = Directory.GetFiles(GameFiles.Find().Cooked("figures"), "*.figure").Order(StringComparer.Ordinal).Select(Path.GetFileNameWithoutExtension).ToArray();
        var canvas = new Canvas("Figures", DrawOrder.World);
        world.Root.Children.Add(canvas);
        for (int i = 0; i < count; i++) Place(looks[i * 7 % looks.Length]!, i);

        async void Place(string look, int number)
        {
            using var load = world.Load();
            var figure = await store.CreateAsync(look);
            canvas.Children.Add(new Actor(figure) { Position = new Vector2(60 + number % 12 * 105, 110 + number / 12 * 110) });
        }
    }

    private sealed class Actor : Node
    {
        private readonly Figure figure;

        public Actor(Figure figure)
        {
            this.figure = figure;
            Scale = new Vector2(100 / Math.Max(1, figure.Height));
            figure.Play(0, "idle", loop: true);
            Add(new Player(figure));
        }

        protected override void Draw(Painter painter) => figure.Draw(painter);

        private sealed class Player(Figure figure) : Component, IUpdate
        {
            public void Update() => figure.Advance(World.Clock.Delta);
        }
    }
}
