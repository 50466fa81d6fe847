using SkiaSharp;

namespace Emberwild.Game;

/// <summary>Fills a new world with the game.</summary>
public static class GameStart
{
    public static void Fill(World world)
    {
        GameAssets.Serve(world, GameFiles.Find());
        _ = Localization.LoadAsync();
        world.Root.Children.Add(new Canvas("Title", DrawOrder.World) { Children = { new TitleView(), new Lantern() } });
    }

    /// <summary>Something to press until one can sign in: lights up when it is clicked and goes out with Escape.</summary>
    private sealed class Lantern : Widget, IPressable
    {
        private readonly SKPaint paint = new() { IsAntialias = true };
        private bool lit;

        public Lantern() : base("Lantern")
        {
            Touchable = true;
            Box = Box.Around(110, 220, 30, 30);
            Add(new Wick());
        }

        public void PointerClick(Pointer pointer) => lit = !lit;

        protected override void Draw(Painter painter)
        {
            paint.Color = lit ? new SKColor(255, 190, 60) : new SKColor(120, 90, 70);
            painter.Canvas().DrawRoundRect(Bounds, 8, 8, paint);
        }

        private sealed class Wick : Component
        {
            protected override void Wake() => World.Input.KeyPressed += key => ((Lantern)Node).lit &= key != Key.Escape;
        }
    }
}
