using System.Numerics;

namespace Emberwild.Game;

/// <summary>What shows a fight to the player. A fight without pictures has none and goes the same way.</summary>
public interface IBattleView
{
    /// <summary>Plays an effect once.</summary>
    /// <param name="attr">Colours effects that have no colours of their own.</param>
    /// <param name="on">Whom the effect is on; it follows and suits the size.</param>
    void Trigger(string effect, Vector2 position, EAttr attr, CharacterBehaviour? on);

    /// <summary>Somebody was hurt or healed by so much.</summary>
    void PrintDamageText(Vector2 position, float amount, EDamageType kind, CharacterBehaviour on, CharacterBehaviour? by);

    /// <summary>Hangs a status bar over somebody.</summary>
    ICharacterStatusUI Assign(CharacterBehaviour actor);

    /// <summary>A dragon gives everything from now on.</summary>
    void ShowPowerUp(CharacterBehaviour dragon);

    void ShowSkillInfo(Character caster, string skillName);

    /// <summary>The skills of the lord are ready to be shown.</summary>
    void SetDragonLord(DragonLordBehaviour lord);

    /// <summary>Buffs or health of somebody changed, who may be selected.</summary>
    void RefreshBuffInfo(CharacterBehaviour actor);
}

/// <summary>The bar that floats over somebody on the field.</summary>
public interface ICharacterStatusUI
{
    void InitializeHpBar(float maxHp);
    void ShowDetailInfo(bool show);
    void SetVisible();
    void RefreshBuffIcon(BuffInstance buff);
    void RemoveBuffIcon(BuffInstance buff);

    /// <summary>Says something to pass the time.</summary>
    void StartDialogueCoroutine();

    void ReturnToPool();
}
