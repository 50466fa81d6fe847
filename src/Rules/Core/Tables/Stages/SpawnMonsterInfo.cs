using System.Numerics;

namespace Emberwild.Game;

/// <summary>One monster of a wave: who it is, how and where it enters, where it goes, and when.</summary>
public sealed class SpawnMonsterInfo
{
    public readonly int monsterIdx;
    public readonly string appearType;
    public readonly Vector3 startPos;
    public readonly Vector3 endPos;
    public readonly string pathKey = "x";

    /// <summary>Seconds from the opening of its group.</summary>
    public readonly float delay;

    public readonly float speed;

    /// <summary>The group it came with, from 1; 0 for monsters that the game itself adds.</summary>
    public readonly int groupIdx;

    /// <param name="text">monster;entrance;start;end, then perhaps path;delay;speed</param>
    public SpawnMonsterInfo(string text, int group)
    {
        string[] fields = text.Split(';');
        if (fields.Length < 4) throw new FormatException($"\"{text}\" is no spawn: monster;entrance;start;end is the least");
        monsterIdx = GameUtils.ParseIntOr(fields[0], 0);
        appearType = fields[1];
        startPos = BattleFieldConst.FieldPoints.GetValueOrDefault(fields[2]);
        endPos = BattleFieldConst.FieldPoints.GetValueOrDefault(fields[3]);
        if (fields.Length > 4) pathKey = fields[4];
        if (fields.Length > 5) delay = GameUtils.ParseFloatOr(fields[5], 0);
        if (fields.Length > 6) speed = GameUtils.ParseFloatOr(fields[6], 0);
        groupIdx = group;
    }

    public bool IsReady(float elapsed, int currentGroup) => elapsed >= delay && currentGroup >= groupIdx;
}
