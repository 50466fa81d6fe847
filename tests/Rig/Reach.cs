using Emberwild.Engine;

namespace Emberwild.Rig;

/// <summary>What somebody at the mouse can touch.</summary>
public static class Reach
{
    public static bool IsOnTop(this Widget target)
    {
        if (target.World is not { } world) return false;
        using var entered = world.Enter();
        return world.Screen.Reaches(target);
    }

    /// <param name="name">may say what it lies on, as in "Room1/Enter"</param>
    public static Widget? FindTouchable(this World world, string name)
    {
        string[] path = name.Split('/');
        var places = world.Root.All<Widget>();
        foreach (string place in path[..^1]) places = places.Where(one => one.Name == place).SelectMany(static one => one.All<Widget>());
        return places.FirstOrDefault(one => one.Name == path[^1] && one.IsOnTop());
    }
}
