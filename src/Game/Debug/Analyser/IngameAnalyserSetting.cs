/*
 * Holds all that one analyser run needs: waves, land, monsters, bonuses and team. It is filled
 * either by whoever creates it or by OfPlayer, which gathers the player's present state. Check
 * tests the values against the game's tables and passes each demand to Trial.Demand. During the
 * run the game player and the view read from it, and a variant is made as a copy using with.
 */
using System.Numerics;
using System.Text.RegularExpressions;

namespace Emberwild.Game;

/// <summary>Which waves the analyser plays, and against whom: a file's, or the player's own team.</summary>
public sealed partial record IngameAnalyserSetting : ITrial
{
    private const int OwnBuffTerm = 5;

    public string Name { get; init; } = "";
    public EAttr WaveAttr { get; init; } = EAttr.Water;
    public int WaveDifficulty { get; init; } = 1;

    /// <summary>Numbers of wave files, in the order in which they come.</summary>
    public int[] WaveArray { get; init; } = [.. Enumerable.Range(1, BattleFieldConst.WaveFileCount)];

    // Only for whoever reads the report.
    public string WaveStr { get; init; } = "";
    public bool UseBossWave { get; init; }
    public string Magics { get; init; } = "";

    public int WaveRepeatCnt { get; init; } = 1;

    /// <summary>The dragons lose their statuses every so many waves; 0 for never.</summary>
    public int BuffResetTerm { get; init; }

    /// <summary>The stage whose monsters come.</summary>
    public int MonsterLv { get; init; } = 1;

    /// <summary>As <see cref="BonusManager.RebuildFromLists"/> reads them.</summary>
    public string LevelBuffs { get; init; } = "";
    public string Relics { get; init; } = "";

    public required AnalyserLord Lord { get; init; }
    public required IReadOnlyList<AnalyserDragon> Dragons { get; init; }

    /// <summary>
    /// Three files in two rounds make 6. An empty list or no rounds make 0, which Check refuses.
    /// </summary>
    public int TotalWaveCnt => WaveRepeatCnt * WaveArray.Length;

    public void Check()
    {
        Trial.Demand(WaveAttr != EAttr.None, "The waves need a land: WaveAttr.");
        Trial.Demand(TotalWaveCnt > 0, "There is no wave to play: see WaveArray and WaveRepeatCnt.");
        foreach (int wave in WaveArray)
            Trial.Demand(wave is > 0 and <= BattleFieldConst.WaveFileCount, $"There is no wave {wave}: they go from 1 to {BattleFieldConst.WaveFileCount}.");
        // The limit comes from the stage table, so that must be loaded before Check runs.
        int stages = StagesData.Instance.GetMaxStageCount();
        Trial.Demand(MonsterLv > 0 && MonsterLv <= stages, $"There is no stage {MonsterLv} for MonsterLv: they go from 1 to {stages}.");
        // An empty text passes and stands for no bonuses.
        foreach (string list in (string[])[LevelBuffs, Relics])
            Trial.Demand(BonusList.IsMatch(list), $"\"{list}\" is no list of bonuses, such as \"101002;3,730001;10\".");
        Lord.Check();
        foreach (var dragon in Dragons) dragon.Check();
    }

    /// <summary>
    /// Pairs of number;number with single commas between them: "101002;3,730001;10" fits, while a
    /// comma at the end or a space doesn't.
    /// </summary>
    [GeneratedRegex(@"^(\d+;\d+(,\d+;\d+)*)?$")]
    private static partial Regex BonusList { get; }

    /// <summary>The player's own team at the stage where she is.</summary>
    public static IngameAnalyserSetting OfPlayer()
    {
        var stages = StagesData.Instance;
        var dragons = DragonsData.Instance;
        // WaveArray and WaveRepeatCnt keep their defaults, so each wave file comes once.
        // LevelBuffs pairs a dragon's Id with how many of its level buffs are active at its level
        // and age: two active ones for dragon 7 give "7;2", and a dragon without such buffs gets
        // 0. All dragons of DragonObjectDic count here, not only those in the deck.
        return new()
        {
            Name = "The player's team", WaveAttr = stages.CurrStageAttr, MonsterLv = stages.CurrStage, BuffResetTerm = OwnBuffTerm,
            LevelBuffs = string.Join(',', dragons.DragonObjectDic.Values.Select(one =>
                $"{one.Id};{dragons.DragonLevelBuffInfoDic.GetValueOrDefault(one.Id)?.Count(buff => buff.IsActive(one.Lv, one.Evol)) ?? 0}")),
            Relics = string.Join(',', RelicsData.Instance.RelicObjectDic.Values.Select(static relic => $"{relic.Id};{relic.Lv}")),
            Lord = Take(DragonLordsData.Instance.CurrentDragonLord!),
            Dragons = [.. DeckData.Instance.CurrDeck.Placed.Select(Take).OfType<AnalyserDragon>()],
        };
    }

    /// <summary>
    /// Null for a place whose dragon isn't found; OfType in OfPlayer drops it. The empty skill list
    /// tells DragonProducer to leave the dragon its own skills.
    /// </summary>
    private static AnalyserDragon? Take(DeckDragon place) => DragonsData.Instance.FindDragonDataByUid(place.Did) is { } one
        ? new(one.Id, one.Lv, one.Evol, one.Elite, [.. one.PartsLvs], one.Equipment?.Id ?? 0, [], place.Pos.AsVector2())
        : null;

    /// <summary>
    /// Skill 1 is cast by itself if the first slot is unlocked; a locked or empty slot gives 0, so
    /// none is.
    /// </summary>
    private static AnalyserLord Take(DragonLord lord) => new(lord.Id, lord.Lv, lord.Elite,
        lord.Equipment?.Id ?? 0, lord.DragonLordSkillArray[0] is { Lock: false } ? 1 : 0,
        [.. lord.DragonLordSkillArray.OfType<LordDragonic>().Select(static skill => new AnalyserSkill(skill.SkId, skill.CharSkill.SkLv))]);
}
