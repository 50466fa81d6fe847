namespace Emberwild.Game;

/// <summary>Remembers which dragon on the field the player has chosen to look at.</summary>
public sealed class SelectDragonManager : Component
{
    public CharacterBehaviour? SelectDragonScript { get; private set; }

    private static GameManager Game => GameManager.Instance;
    private static SelectDragonInfoUI? Panel => Game.RefUIGame?.RefSelectDragonInfo;

    /// <summary>The one that is chosen already is let go.</summary>
    public void SetSelectDragon(CharacterBehaviour dragon)
    {
        if (SelectDragonScript?.CharData?.Id == dragon.CharData?.Id)
        {
            ClearSelectInfo();
            return;
        }
        SelectDragonScript = dragon;
        Panel?.SetSelect(dragon);
    }

    public void ClearSelectInfo()
    {
        SelectDragonScript = null;
        Panel?.SetClear();
    }

    /// <summary>Buffs or health of somebody changed.</summary>
    public void RefreshBuffInfo(CharacterBehaviour actor)
    {
        if (SelectDragonScript is not null && SelectDragonScript.CharData?.Id == actor.CharData?.Id) Panel?.RefreshBuffStat(actor);
    }

    /// <summary>The panel's switch for the power-up.</summary>
    public void TogglePowerUp()
    {
        if (!Game.DragonPowerUp && !Game.CheckYellowStoneCount()) GameUtils.Say("NOT_ENOUGH_YELLOW_STONE");
        else Game.SwitchPowerUp();
        RefreshBulletState();
    }

    public void RefreshBulletState() => Panel?.RefreshBulletState(Game.DragonPowerUp);
}
