using Emberwild.Engine;

namespace Emberwild.Game;

/// <summary>
/// Some features relax their checks for developers. Only a development build can do that,
/// and only in a world that was told to: tests of locks want them locked.
/// </summary>
public static class DebugBuildCheck
{
    private sealed class Mark;

    public static bool IsDebugBuild()
    {
#if DEBUG
        return World.Current.Find<Mark>() is not null;
#else
        return false;
#endif
    }

    public static void RelaxFor(World world) => world.Provide(new Mark());
}
