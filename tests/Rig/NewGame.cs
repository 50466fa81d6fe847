using Emberwild.Backend;
using Emberwild.Engine;
using Emberwild.Game;
using Emberwild.Services;

namespace Emberwild.Rig;

/// <summary>A game of its own for a test: settings and services live in memory, sounds are only noted.</summary>
public static class NewGame
{
    /// <param name="backend">to go on with what an earlier game has stored there</param>
    /// <param name="preferences">to come back to the same computer</param>
    /// <param name="fill">what the world holds; without it the whole game</param>
    public static Player Start(LocalBackend? backend = null, Preferences? preferences = null, ulong seed = 1, Action<World>? fill = null)
    {
        var world = new World(seed);
        using var entered = world.Enter();
        world.Provide(preferences ??= new Preferences());
        world.Provide(new SystemInfo(preferences));
        world.Provide(world.Root.Add(new Lifecycle()));
        world.Provide(world.Root.Add(new Sounds(new SilentDevice(), new SoundFiles(GameFiles.Find().Asset("audio")))));
        world.Provide((backend ?? LocalBackend.InMemory()).Connect(world.Post));
        var player = new Player(world);
        (fill ?? GameStart.Fill)(world);
        return player;
    }
}
