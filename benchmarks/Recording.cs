using Emberwild.Engine;

namespace Emberwild.Benchmarks;

/// <summary>Stands below and above all that a world shows, and so knows how long it takes to say what a picture shows.</summary>
internal sealed class Recording
{
    private TimeSpan began;

    public Recording(World world)
    {
        world.Root.Children.Add(new Canvas("Below", (DrawOrder)int.MinValue) { Children = { new Mark(_ => began = ProcessorTime.Now) } });
        world.Root.Children.Add(new Canvas("Above", (DrawOrder)int.MaxValue) { Children = { new Mark(painter => { painter.Canvas(); Last = ProcessorTime.Now - began; }) } });
    }

    public TimeSpan Last { get; private set; }

    private sealed class Mark(Action<Painter> note) : Widget("Mark")
    {
        protected override void Draw(Painter painter) => note(painter);
    }
}
