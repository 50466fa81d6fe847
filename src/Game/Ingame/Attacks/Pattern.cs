using System.Numerics;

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
    public readonly bool PatternAniLoop = json["PatternAniLoop"].AsBool;

    public readonly float WaitTime = json["WaitTime"].AsFloat;

    /// <summary>A point of the field; without one, so far from where it is.</summary>
    public readonly string MovePosKey = json["MovePosKey"].AsText;
    public readonly Vector2 MovePos = new(json["MovePos"][0].AsFloat, json["MovePos"][1].AsFloat);

    /// <summary>From now on; 0 leaves it as it is.</summary>
    public readonly float MoveSpeed = json["MoveSpeed"].AsFloat;

    public readonly int SkillIdx = json["SkillIdx"].AsInt;
}
