namespace Emberwild.Game;

/// <summary>Helps that last for a while, or for good: a faster game, a lord who strikes by himself, stages that are skipped.</summary>
public sealed partial class UIGame
{
    private const int SpeedPackage = ItemsData.ITEM_ID_GAME_SPEED, AutoAttackPackage = ItemsData.ITEM_ID_AUTO_ATTACK;
    private const float SpeedGain = 0.8f, FastSpeed = 1.8f;

    private bool speedPackageApplied;
    private float shownSpeed;
    private Tooltip? warpDescInfo;

    private static Statistics Stored => UserData.UserStat;
    private static bool Owns(int package) => ItemsData.Instance.HasItem(package);
    private static bool LastsUntil(long end) => end > ServerTime.Now.Ticks;

    /// <summary>After a faster game was bought, and at the start.</summary>
    public void CheckGameSpeed()
    {
        if (Owns(SpeedPackage) || LastsUntil(Stored.SpeedBuff_EndTime)) RaiseSpeed();
        else if (Stored.SpeedBuff_EndTime != 0) Game.GameSpeed = 1;
    }

    private static void RaiseSpeed()
    {
        Game.GameSpeed = 1;
        Game.GameSpeed = Game.FullSpeed + SpeedGain;
    }

    /// <summary>The first help counts as twice the speed, whatever it is exactly.</summary>
    public void SetGameSpeed()
    {
        float speed = Game.FullSpeed;
        if (speed == shownSpeed) return;
        shownSpeed = speed;
        gameSpeedBuffUI.Value = (speed >= FastSpeed ? speed - FastSpeed + 2 : speed).ToString("P0", Numbers.Culture);
    }

    public void CheckAutoAttack()
    {
        if (Owns(AutoAttackPackage) || LastsUntil(Stored.AutoAttack_EndTime)) RefLordSkillPlate.TurnOnAutoCast();
        else if (Stored.AutoAttack_EndTime != 0) RefLordSkillPlate.TurnOffAutoCast();
    }

    public void RefreshBuffState()
    {
        gameSpeedBuffUI.SetOnActive(Owns(SpeedPackage) || Stored.SpeedBuff_EndTime > 0);
        autoAttackBuffUI.SetOnActive(Owns(AutoAttackPackage) || Stored.AutoAttack_EndTime > 0);
        if (Owns(SpeedPackage) || !gameSpeedBuffUI.IsOnActive) gameSpeedBuffUI.SetCustomText("");
        if (Owns(AutoAttackPackage) || !autoAttackBuffUI.IsOnActive) autoAttackBuffUI.SetCustomText("");
    }

    /// <summary>How many stages are left until the next leap. At the front there is nothing to leap over.</summary>
    public void RefreshStagewarpBuff()
    {
        stageJumpBuffUI.Active = BonusManager.Instance.GetBonusValue(EBonusType.stage_warp) != 0;
        if (!stageJumpBuffUI.Active) return;
        bool behind = Stages.CurrStage < UserData.Instance.HighestStage;
        stageJumpBuffUI.SetOnActive(behind);
        stageJumpBuffUI.Value = behind ? Numbers.Whole((int)Math.Max(0, Stages.GetRemainNeedWarpStage())) : "Limit";
    }

    private static void HandleBtnGameSpeed()
    {
        if (Owns(SpeedPackage)) GameUtils.Say("패키지 적용중");
        else Shortcuts.GotoGameSpeed();
    }

    private static void HandleAutoAttack()
    {
        if (Owns(AutoAttackPackage)) GameUtils.Say("자동공격 적용중");
        else Shortcuts.GotoAutoAttack();
    }

    /// <summary>Explains the leap, until it is pressed again.</summary>
    private void OnClickWarpInfo()
    {
        if (warpDescInfo.Exists()) warpDescInfo.Destroy();
        else view.Children.Add(warpDescInfo = new Tooltip(T("UI/Game_Warp"), Words.From(WarpDescription)) { Box = Box.At(98, 100) });
    }

    private static string WarpDescription()
    {
        int earlier = (int)BonusManager.Instance.GetBonusValue(EBonusType.reduce_stage_warp),
            leap = (int)BonusManager.Instance.GetBonusValue(EBonusType.stage_warp);
        string leaps = LocalizeText.Format("WARP_DESC", Stages.NeedWarpStage, earlier, leap, Stages.NeedWarpStage);
        return earlier == 0 ? leaps : $"{leaps}\n{LocalizeText.Format("UI/Game_WarpSooner", earlier, Stages.NeedWarpStage - earlier)}";
    }

    private Steps HudRefreshRoutine()
    {
        while (true)
        {
            foreach (var medal in medals) medal.Refresh();
            RefreshAutoAttackTimer();
            RefreshSpeedBuffTimer();
            // A relic or a synergy may have changed it.
            SetGameSpeed();
            RefreshStagewarpBuff();
            OpenReservedContents();
            RepeatNeighbours();
            yield return GameUtils.GetCachedWait(1);
        }
    }

    private void RefreshSpeedBuffTimer()
    {
        if (Owns(SpeedPackage) && !speedPackageApplied && Game.FullSpeed < FastSpeed)
        {
            speedPackageApplied = true;
            ChangeSpeed(RaiseSpeed);
        }
        else if (Stored.ExpireSpeedBuff())
        {
            UserData.Instance.SaveData();
            ChangeSpeed(Owns(SpeedPackage) ? RaiseSpeed : static () => Game.GameSpeed = 1);
        }
        else if (Stored.SpeedBuff_EndTime > 0 && !Owns(SpeedPackage))
        {
            if (!gameSpeedBuffUI.IsOnActive) RefreshBuffState();
            gameSpeedBuffUI.SetCustomText(Left(Stored.SpeedBuff_EndTime));
        }
    }

    private void ChangeSpeed(Action change)
    {
        change();
        SetGameSpeed();
        RefreshBuffState();
    }

    private static string Left(long end) => UIUtils.GetTimeSpanText(end - ServerTime.Now.Ticks);

    /// <summary>The help strikes once a second.</summary>
    private void RefreshAutoAttackTimer()
    {
        if (Game.Stop) return;
        if (Stored.ExpireAutoAttack())
        {
            UserData.Instance.SaveData();
            if (!Owns(AutoAttackPackage)) RefLordSkillPlate.TurnOffAutoCast();
            RefreshBuffState();
        }
        bool lasts = Stored.AutoAttack_EndTime > 0;
        if (!lasts && !Owns(AutoAttackPackage)) return;
        if (!autoAttackBuffUI.IsOnActive) RefreshBuffState();
        if (!Owns(AutoAttackPackage)) autoAttackBuffUI.SetCustomText(Left(Stored.AutoAttack_EndTime));
        RefLordSkillPlate.RefreshAutoCast();
        RefLordSkillPlate.CallLoadAttack();
    }
}
