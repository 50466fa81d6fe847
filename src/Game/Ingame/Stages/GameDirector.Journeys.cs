namespace Emberwild.Game;

/// <summary>Setting out, anew or for the first time, and stages that are passed over instead of fought.</summary>
public sealed partial class GameDirector
{
    private sealed record Leap(int From, int To, int Gold);

    /// <summary>
    /// When it is time for one: pays for the stages between and moves the player in one step. Never beyond the highest stage
    /// that was reached before.
    /// </summary>
    private static Leap? LeapAhead()
    {
        Stages.WarpStageAddValue++;
        if (Stages.GetRemainNeedWarpStage() > 0) return null;
        Stages.WarpStageAddValue = 0;
        int from = Stages.CurrStage, known = Math.Max(0, UserData.Instance.HighestStage - from);
        int to = from + Math.Clamp((int)BonusManager.Instance.GetBonusValue(EBonusType.stage_warp), 0, known);
        if (to == from) return null;
        Stages.CurrStage = to;
        return new Leap(from, to, Game.PaySkippedStages(from + 1, to));
    }

    private Steps DirectingRegression()
    {
        var (game, start, land) = (Game, Stages.CurrStage, Stages.CurrStageAttr);
        game.ForceClear();
        try
        {
            if (start > 1) game.PaySkippedStages(1, start);
            yield return null;
            yield return Run(ShowRegression());
            yield return Run(SelectLordAndStage());
        }
        // Also when the return breaks: the main way begins anew, and must not stand still.
        finally { game.GoOn(); }
        TakeMainWay();
        yield return Wait.For(DriftToNextLand());
        if (start > 1) yield return Wait.For(Travel(new(1, start, 0)));
        if (Stages.CurrStageAttr != land) AudioController.Instance.PlaySound(ESound.stage_clear);
        yield return Wait.For(PrepareCurrentStage());
    }

    /// <summary>When the clouds part, the dragons are in the new land already.</summary>
    private Steps DriftToNextLand()
    {
        Task? dragons = null;
        yield return Wait.For(BackgroundProducer.Instance.ChangeMainStageBg(land =>
        {
            ShowBackground(_ => land);
            dragons = Game.RefDragonProducer.LoadDragon();
        }));
        yield return dragons ?? Game.RefDragonProducer.LoadDragon();
    }

    private static Steps ShowRegression()
    {
        var show = UIRegressionShow.Open();
        AudioController.Instance.PlaySound(ESound.regression);
        yield return GameUtils.GetCachedWait(Regressing);
        show?.Close();
    }

    /// <summary>Who leads, and through which land. New players begin at the water, others are asked after each return.</summary>
    internal Steps SelectLordAndStage()
    {
        if (Stages.Proceeding) yield break;
        if (UserData.UserStat.CreateDate == 0)
        {
            Stages.CurrStageAttr = EAttr.Water;
            UserData.Instance.CreateStatistics();
        }
        else
        {
            // Whoever closed the game instead of choosing is asked when she comes back, and the start still covers everything then.
            bool covered = ScreenFader.Covers;
            var choice = Run(Ask());
            if (covered) yield return Fade(ScreenFader.FadeSceneIn);
            yield return choice;
            if (covered) ScreenFader.DirectFadeSceneOut(ScreenFader.FadeType.Black);
        }
        Stages.Proceeding = true;
        Stages.SaveData();
        Game.ForceSave();
    }

    private static Steps Ask()
    {
        yield return Wait.For(UISelectLord.Choose());
        yield return Wait.For(UISelectStage.Choose());
    }

    private Steps Travel(Leap leap)
    {
        Game.SetDragonStateAll(ECharacterState.Travel);
        return WarpStage(leap.From, leap.To, leap.Gold);
    }

    /// <summary>Two seconds in which the stages rush by.</summary>
    public Steps WarpStage(int startstage, int warpstage, int gold)
    {
        const float count = 1.5f, fade = 0.5f;
        var screen = Game.RefUIGame;
        screen?.ShowRegressionInfo(true);
        var jump = UIRegressionJump.Open();
        jump?.SetDragonInfo(DragonLordsData.Instance.CurrentDragonLord);
        jump?.SetGold(gold != 0, gold);
        yield return FadeIn();
        AudioController.Instance.PlaySound(ESound.warp);
        for (float t = 0; t <= count + fade; t += World.Clock.Delta)
        {
            int stage = (int)(startstage + (warpstage - startstage) * Math.Min(1, t / count));
            jump?.SetRegressionText(stage);
            if (jump is null) screen?.SetRegressionText(stage);
            jump?.SetBackColor(Math.Max(0, t - count) / fade);
            yield return null;
        }
        jump?.Close();
        screen?.ShowRegressionInfo(false);
    }
}
