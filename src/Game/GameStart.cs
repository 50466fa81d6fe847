using System.Numerics;
using Emberwild.Engine;
using SkiaSharp;

namespace Emberwild.Game;

/// <summary>Fills a new world with the game.</summary>
public static class GameStart
{
    public static void Fill(World world)
    {
        GameAssets.Serve(world, GameFiles.Find());
        var canvas = new Canvas("Sky", DrawOrder.World);
        for (int i = 0; i < 12; i++) canvas.Children.Add(new Lantern(i));
        world.Root.Children.Add(canvas);
    }

    /// <summary>Stands in for the title until it is built: drifts, lights up when it is clicked, all go out with Escape.</summary>
    private sealed class Lantern : Widget, IPressable
    {
        private readonly SKPaint paint = new() { IsAntialias = true };
        private readonly int number;
        private bool lit;

        public Lantern(int number) : base($"Lantern {number}")
        {
            this.number = number;
            Touchable = true;
            Box = Box.Around(110 + number % 6 * 210, 220 + number / 6 * 280, 120, 120);
            Add(new Drift());
        }

        public void PointerClick(Pointer pointer) => lit = !lit;

        protected override void Draw(Painter painter)
        {
            paint.Color = lit ? new SKColor(255, 190, 60) : SKColor.FromHsv(200 + number * 8, 60, 70);
            painter.Canvas().DrawRoundRect(Bounds, 30, 30, paint);
        }

        private sealed class Drift : Component, IUpdate
        {
            protected override void Wake() => World.Input.KeyPressed += key => ((Lantern)Node).lit &= key != Key.Escape;

            public void Update() => Node.Position = new Vector2(0, 12 * MathF.Sin(World.Clock.Time * 2 + ((Lantern)Node).number));
        }
    }
}
