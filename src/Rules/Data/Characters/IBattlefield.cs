namespace Emberwild.Game;

/// <summary>How growth reaches those who are fighting. A world without a battle has none.</summary>
public interface IBattlefield
{
    /// <summary>The fighting figure of a dragon or lord, or null while it isn't on the field.</summary>
    IFighter? FindFighter(string uid);
}

public interface IFighter
{
    bool HaveSkill(int skillId);
    void AddSkill(CharacterSkill skill);
    void AddSkill(int skillId, int level);
    void RemoveSkill(int skillId);

    /// <summary>Takes over the values of its character.</summary>
    void ApplyData();
}
