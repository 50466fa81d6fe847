namespace Emberwild.Game;

public enum EDamageRecordKind { NormalDamage, SkillDamage, TakenDamage, Heal }

/// <summary>For developers who balance fights: who did how much of what.</summary>
public sealed class BattleStatsRecorder : Singleton<BattleStatsRecorder>
{
    private const int MostLines = 100;

    private readonly Dictionary<CharacterBehaviour, DamageRecord> records = [];

    /// <summary>What the player's side did, blow by blow, in seconds of the world.</summary>
    public List<(float Time, float Amount)> DamageSeries { get; } = [];
    public List<DamageInfo> DamageLog { get; } = [];

    public IReadOnlyDictionary<CharacterBehaviour, DamageRecord> Records => records;

    /// <summary>Forgets the totals of the last fight.</summary>
    public void StartRecording(IEnumerable<CharacterBehaviour> fighters)
    {
        records.Clear();
        foreach (var fighter in fighters) records[fighter] = new DamageRecord();
    }

    public void AddRecord(EDamageRecordKind kind, CharacterBehaviour who, float amount)
    {
        if (records.TryGetValue(who, out var record)) record.Totals[(int)kind] += amount;
    }

    public void AddBuffCount(CharacterBehaviour caster, EBuffType type, int value)
    {
        if (records.TryGetValue(caster, out var record)) ListRandom.AddOrIncrease(record.BuffCounts, type, value);
    }

    /// <summary>A full log begins anew.</summary>
    public void AddDamageInfo(DamageInfo line)
    {
        if (DamageLog.Count >= MostLines) DamageLog.Clear();
        DamageLog.Add(line);
    }

    public void AddDamage(float amount) => DamageSeries.Add((World.Current.Clock.Time, amount));
}

public sealed class DamageRecord
{
    /// <summary>By <see cref="EDamageRecordKind"/>.</summary>
    public float[] Totals { get; } = new float[Enum.GetValues<EDamageRecordKind>().Length];
    public Dictionary<EBuffType, int> BuffCounts { get; } = [];
}
