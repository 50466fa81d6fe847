/*
 * Makes the theme and the sprites, provides both to the world and hangs on its root, so that they
 * are disposed when this component is destroyed.
 */
namespace Emberwild.Engine;

/// <summary>Gives a world its theme and its sprites, and ends them with it.</summary>
public sealed class InterfaceKit : Component
{
    private readonly Theme theme;
    private readonly Sprites sprites;

    private InterfaceKit(World world, GameFiles files)
    {
        world.Provide(theme = new Theme(files, world.Log));
        // Graphics resources must be provided before this, or the sprites get null and nothing is
        // read aside.
        world.Provide(sprites = new Sprites(files, world.Log, world.Find<GraphicsResources>()));
        if (world.Find<GraphicsResources>() is not null) sprites.ReadAside(world);
    }

    public static void Serve(World world, GameFiles files) => world.Root.Add(new InterfaceKit(world, files));

    protected override void WhenDestroyed()
    {
        theme.Dispose();
        sprites.Dispose();
    }
}
