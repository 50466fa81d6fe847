namespace Emberwild.Game;

/// <summary>Stands in until developers want to read who did what in a fight.</summary>
public sealed class BattleStatsRecorder : Singleton<BattleStatsRecorder>
{
    public void AddRecord(EDamageRecordKind kind, CharacterBehaviour who, float amount) { }
    public void AddBuffCount(CharacterBehaviour caster, EBuffType type, int value) { }
    public void AddDamageInfo(DamageInfo line) { }
    public void AddDamage(float amount) { }
}

public enum EDamageRecordKind { NormalDamage, SkillDamage, TakenDamage, Heal }
