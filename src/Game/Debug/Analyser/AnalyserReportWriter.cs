/*
 * Collects how each wave of a run ended and turns it into one text of three tables. The game
 * player empties the store through Initialize, then adds a time for each wave and a note for a
 * lost one, and takes entries out again when a wave is replayed. Times go by position and notes by
 * wave number from 1, so time i belongs to note i + 1. Write joins both with the damage records it
 * is given, and Damage serves the screen as well, so that the two show the same sums.
 */
namespace Emberwild.Game;

/// <summary>What became of the waves that the analyser played.</summary>
public sealed class AnalyserReportWriter
{
    /// <summary>
    /// Notes hold plain commas, as in "lost after 12 s, asleep: ...", so a cell ends only at the
    /// whole three-character mark.
    /// </summary>
    private const string Sheet = "*[ZelmarSheet]&", Context = "*[ZelmarContext]&", Line = "*[ZelmarLine]&", Cell = "*,&";

    /// <summary>
    /// In the order in which Damage returns its values, since heads and cells meet only by
    /// position.
    /// </summary>
    private static readonly string[] DamageColumns = ["total_damage", "normal_damage", "skill_damage", "taken_damage", "heal"];
    /// <summary>
    /// Serves both as heads and as keys for the counts, so a buff added here gets its column and
    /// its numbers together.
    /// </summary>
    private static readonly EBuffType[] BuffColumns =
    [
        EBuffType.rage, EBuffType.thorn, EBuffType.focus, EBuffType.berserk, EBuffType.burn, EBuffType.frostbite, EBuffType.poison, EBuffType.shock,
        EBuffType.delusion, EBuffType.sloth, EBuffType.beyond, EBuffType.ignite, EBuffType.bleeding, EBuffType.heal, EBuffType.vampire, EBuffType.regeneration,
        EBuffType.fascination, EBuffType.armor, EBuffType.shield, EBuffType.protect,
        EBuffType.corrosion, EBuffType.endurance, EBuffType.evasion, EBuffType.paralysis,
        EBuffType.stun, EBuffType.blind, EBuffType.curse, EBuffType.silence, EBuffType.purify, EBuffType.accel, EBuffType.slow, EBuffType.absortion,
    ];

    public IngameAnalyserSetting? Setting { get; private set; }

    /// <summary>Seconds of the battle for each wave, below 0 for those that were lost.</summary>
    public List<float> WaveTimes { get; private set; } = [];

    /// <summary>By the number of the wave, what is worth knowing about it.</summary>
    public SortedDictionary<int, string> Notes { get; } = [];

    public void Initialize(IngameAnalyserSetting setting)
    {
        (Setting, WaveTimes) = (setting, new(setting.TotalWaveCnt));
        Notes.Clear();
    }

    /// <summary>Total, normal and skill damage, what was taken, and what was healed.</summary>
    public static float[] Damage(DamageRecord record)
    {
        // With 300 normal and 200 skill damage the first value is 500; damage taken and healing
        // stay out of that sum.
        float normal = record.Totals[(int)EDamageRecordKind.NormalDamage], skill = record.Totals[(int)EDamageRecordKind.SkillDamage];
        return [normal + skill, normal, skill, record.Totals[(int)EDamageRecordKind.TakenDamage], record.Totals[(int)EDamageRecordKind.Heal]];
    }

    /// <summary>Three sheets for a spreadsheet: what was played, the waves, and who did what.</summary>
    public string Write(IReadOnlyDictionary<CharacterBehaviour, DamageRecord> records)
    {
        var waves = WaveTimes.Select((time, i) => Row(i + 1, time, Notes.GetValueOrDefault(i + 1, "")));
        // A buff that was never counted still fills its cell with the default, otherwise the later
        // cells of the row would slip to the left.
        var fighters = records.Select(static one =>
            Row([one.Key.CharData?.Code ?? "", .. Damage(one.Value), .. BuffColumns.Select(buff => one.Value.BuffCounts.GetValueOrDefault(buff))]));
        // Before Initialize there is no setting, and the first table then has its heads and no
        // row.
        var run = Setting is { } setting
            ? [Row(setting.Name, setting.WaveAttr, setting.WaveDifficulty, setting.MonsterLv, setting.WaveStr, setting.UseBossWave, setting.Magics)]
            : Array.Empty<string>();
        return Table("run", Row("name", "land", "difficulty", "monsters", "waves", "bosses", "magic"), run) + Sheet + Table("waves", Row("wave", "time", "note"), waves) + Sheet + Table("fighters", Row(["name", .. DamageColumns, .. BuffColumns]), fighters);
    }

    private static string Table(string name, string heads, IEnumerable<string> rows) => name + Context + string.Join(Line, rows.Prepend(heads));
    /// <summary>
    /// One culture for all cells keeps the numbers alike on every machine.
    /// </summary>
    private static string Row(params IEnumerable<object> cells) => string.Join(Cell, cells.Select(static cell => string.Create(Numbers.Culture, $"{cell}")));
}
