using Emberwild.Engine;
using Emberwild.Rig;

namespace Emberwild.Benchmarks;

/// <summary>Grown dragons in the middle of the game.</summary>
internal static class Fight
{
    private const int Stage = 120;

    private static readonly (int, int)[] Team = [(104001, 300), (104004, 300), (103009, 300), (102002, 300), (101002, 300)];

    public static BattleArena Unseen() => new(new World(seed: 3), shown: false, Stage, Team);

    /// <summary>With its pictures loaded, and after a while of play.</summary>
    public static BattleArena On(Display display, float seconds)
    {
        var world = new World(seed: 3);
        world.Provide(display.Graphics);
        var arena = new BattleArena(world, shown: true, Stage, Team);
        // Some pictures are enough to load everything.
        arena.Player.FrameEnded = () => { if (world.Clock.Frame % 4 == 0) display.Draw(world); };
        arena.Seconds(seconds);
        arena.Player.FrameEnded = null;
        // As the game does while the screen is still dark: what loading left is no part of the fight.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        return arena;
    }
}
