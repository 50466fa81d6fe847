using System.Numerics;

namespace Emberwild.Game;

/// <summary>A dragon that a developer sends into a fight, whoever the player owns.</summary>
/// <param name="equipment">of the table; 0 for none</param>
public sealed record TestDragon(string code, int lv = 1, EEvolution evolution = EEvolution.Hatch, int elite = 1, int equipment = 0, int[]? partsLvs = null);

/// <summary>The same for the analyser, with its place on the field.</summary>
public sealed record AnalyserDragon(
    int did, int lv, EEvolution evolution, int elite, int[] partsLvs, int equipment, AnalyserSkill[] skills, Vector2 initPos);

/// <param name="autoCastIdx">the skill that is used whenever it can be, from 1; 0 for none</param>
public sealed record AnalyserLord(int dlid, int lv, int elite, int equipment, int autoCastIdx, AnalyserSkill[] skills);

public readonly record struct AnalyserSkill(int skillId, int skillLv);
