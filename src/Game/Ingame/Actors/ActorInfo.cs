using System.Collections.Immutable;

namespace Emberwild.Game;

/// <summary>What somebody is like in a fight, beside the values of the tables. Each kind uses its share of this.</summary>
public sealed class ActorInfo(Json json)
{
    private readonly ImmutableArray<LauncherInfo>[] ages = [Launchers(json["Hatch"]), Launchers(json["Hatchling"]), Launchers(json["Adult"])];

    /// <summary>Units of the field a second.</summary>
    public readonly float Speed = json["Speed"].AsFloat;

    /// <summary>The upright capsule that shots hit.</summary>
    public readonly float Radius = json["Radius"].AsFloat, Height = json["Height"].AsFloat;

    /// <summary>Effects of its skills: where they strike, and on itself.</summary>
    public readonly string VFXSkill = json["VFXSkill"].AsText, VFXSkillCast = json.Has("VFXSkillCast") ? json["VFXSkillCast"].AsText : "Casting";

    /// <summary>What joins in while a dragon gives everything.</summary>
    public readonly ImmutableArray<LauncherInfo> HatchlingBullet = Launchers(json["HatchlingBullet"]);

    /// <summary>Of an ordinary monster.</summary>
    public readonly LauncherInfo? Launcher = json.Has("Launcher") ? new LauncherInfo(json["Launcher"]) : null;

    /// <summary>Of a boss: groups of launchers, and the script that uses them.</summary>
    public readonly ImmutableArray<ImmutableArray<LauncherInfo>> LauncherTemplates = [.. json["LauncherTemplates"].Select(Launchers)];
    public readonly ImmutableArray<Pattern> Patterns = [.. json["Patterns"].Select(static step => new Pattern(step))];

    /// <summary>The effect of each skill of a lord, by slot.</summary>
    public readonly ImmutableArray<string> LordSkillVFXNameArray = [.. json["LordSkillVFXNameArray"].Select(static name => name.AsText)];

    /// <summary>Those of a dragon at an age.</summary>
    public ImmutableArray<LauncherInfo> LaunchersOf(EEvolution age) => ages[(int)age];

    private static ImmutableArray<LauncherInfo> Launchers(Json list) => [.. list.Select(static launcher => new LauncherInfo(launcher))];
}
