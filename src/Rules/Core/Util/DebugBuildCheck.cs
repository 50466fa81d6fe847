namespace Emberwild.Game;

/// <summary>Some features relax their checks for developers. A world without a computer around it, as tests have it, keeps them.</summary>
public static class DebugBuildCheck
{
    public static bool IsDebugBuild() => World.Current.Find<SystemInfo>()?.IsDebugBuild ?? false;
}
