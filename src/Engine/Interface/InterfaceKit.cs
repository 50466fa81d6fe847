namespace Emberwild.Engine;

/// <summary>Gives a world its theme and its sprites, and ends them with it.</summary>
public sealed class InterfaceKit : Component
{
    private readonly Theme theme;
    private readonly Sprites sprites;

    private InterfaceKit(World world, GameFiles files)
    {
        world.Provide(theme = new Theme(files, world.Log));
        world.Provide(sprites = new Sprites(files, world.Log));
        if (world.Find<GraphicsResources>() is { } graphics) _ = Prepare(graphics);
    }

    public static void Serve(World world, GameFiles files) => world.Root.Add(new InterfaceKit(world, files));

    /// <summary>In a window the sheets are read and taken to the card before a screen asks for them.</summary>
    private async Task Prepare(GraphicsResources graphics)
    {
        foreach (var sheet in await sprites.Load()) graphics.Prepare(sheet);
    }

    protected override void WhenDestroyed()
    {
        theme.Dispose();
        sprites.Dispose();
    }
}
