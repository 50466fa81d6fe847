namespace Emberwild.Game;

public enum EPatternType { None, Wait, Move, Pattern, Skill }

/// <summary>One step in the script of a boss.</summary>
public sealed class Pattern(Json json)
{
    public readonly EPatternType PatternType = EnumUtils.ParseOrDefault<EPatternType>(json["PatternType"].AsText);

    /// <summary>The group of launchers that fires, until it has fired so many volleys.</summary>
    public readonly int PatternIdx = json["PatternIdx"].AsInt;
    public readonly int RepeatCount = json["RepeatCount"].AsInt;

    /// <summary>"loop" stands for a beginning, a round that repeats, and an end.</summary>
    public readonly string PatternAni = json["PatternAni"].AsText;

    public readonly float WaitTime = json["WaitTime"].AsFloat;
    public readonly string MovePosKey = json["MovePosKey"].AsText;

    /// <summary>From now on; 0 leaves it as it is.</summary>
    public readonly float MoveSpeed = json["MoveSpeed"].AsFloat;

    public readonly int SkillIdx = json["SkillIdx"].AsInt;
}
