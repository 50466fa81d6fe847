using System.Numerics;

namespace Emberwild.Game;

/// <summary>A dragon that a developer sends into a fight, whoever the player owns.</summary>
/// <param name="equipment">of the table; 0 for none</param>
/// <param name="skills">instead of its own; without any it has those, as strong as it is elite</param>
public sealed record TestDragon(
    string code, int lv = 1, EEvolution evolution = EEvolution.Hatch, int elite = 1, int equipment = 0, int[]? partsLvs = null, AnalyserSkill[]? skills = null)
{
    public void Check()
    {
        Trial.Demand(DragonsData.Instance.FindDragonInfoByCode(code) is not null, $"There is no dragon \"{code}\".");
        Trial.CheckFighter(code, lv, partsLvs ?? [], equipment, skills ?? [], SkillsData.Instance.SkillInfoDic.Keys);
    }
}

/// <summary>The same for the analyser, with its place on the field.</summary>
public sealed record AnalyserDragon(
    int did, int lv, EEvolution evolution, int elite, int[] partsLvs, int equipment, AnalyserSkill[] skills, Vector2 initPos)
{
    public void Check()
    {
        if (did == 0) return;
        Trial.Demand(DragonsData.Instance.DragonInfoDic.ContainsKey(did), $"There is no dragon {did}.");
        Trial.CheckFighter($"Dragon {did}", lv, partsLvs, equipment, skills, SkillsData.Instance.SkillInfoDic.Keys);
    }
}

/// <param name="autoCastIdx">the skill that is used whenever it can be, from 1; 0 for none</param>
public sealed record AnalyserLord(int dlid, int lv, int elite, int equipment, int autoCastIdx, AnalyserSkill[] skills)
{
    public void Check()
    {
        var own = DragonLordsData.Instance.FindSkillRows(dlid);
        Trial.Demand(own.Count > 0, $"There is no lord {dlid}.");
        Trial.Demand(autoCastIdx >= 0 && autoCastIdx <= own.Count, $"Lord {dlid} has {own.Count} skills, so none has the number {autoCastIdx}.");
        Trial.CheckFighter($"Lord {dlid}", lv, [], equipment, skills, own.Select(static row => row.lordSkillId));
    }
}

public readonly record struct AnalyserSkill(int skillId, int skillLv);
