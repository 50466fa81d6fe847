/*
 * Stands in for the screen of a battle and merely counts the calls. It is both the view and the
 * status display of each character: Assign hands out this same object, so the bars share one
 * counter, which ReturnToPool lowers again.
 */
using System.Numerics;

namespace Emberwild.Game.Tests;

/// <summary>Counts what a fight asks to be shown.</summary>
internal sealed class ShownBattle : IBattleView, ICharacterStatusUI
{
    /// <summary>
    /// Effects and Numbers only grow, while Bars is the number of displays handed out and not yet
    /// returned.
    /// </summary>
    public int Effects { get; private set; }
    public int Numbers { get; private set; }
    public int Bars { get; private set; }

    public void Trigger(string effect, Vector2 position, EAttr attr, CharacterBehaviour? on) => Effects++;
    public void PrintDamageText(Vector2 position, float amount, EDamageType kind, CharacterBehaviour on, CharacterBehaviour? by) => Numbers++;
    public void ShowPowerUp(CharacterBehaviour dragon) { }
    public void ShowSkillInfo(Character caster, string skillName) { }
    public void SetDragonLord(DragonLordBehaviour lord) { }
    public void RefreshBuffInfo(CharacterBehaviour actor) { }

    /// <summary>
    /// A character that never gives its display back leaves Bars above zero.
    /// </summary>
    public ICharacterStatusUI Assign(CharacterBehaviour actor)
    {
        Bars++;
        return this;
    }

    public void ReturnToPool() => Bars--;
    public void InitializeHpBar(float maxHp) { }
    public void ShowDetailInfo(bool show) { }
    public void SetVisible() { }
    public void StartDialogueCoroutine() { }
    public void RefreshBuffIcon(BuffInstance buff) { }
    public void RemoveBuffIcon(BuffInstance buff) { }
}
