namespace Emberwild.Game;

/// <summary>Stages that are passed over instead of fought.</summary>
public partial class GameManager
{
    /// <summary>Never beyond the highest stage that was reached before. While a screen is open nobody would see it, so it happens at once.</summary>
    private Steps LeapAhead()
    {
        int from = Stages.CurrStage, known = Math.Max(0, UserData.Instance.HighestStage - from);
        int leap = Math.Clamp((int)BonusManager.Instance.GetBonusValue(EBonusType.stage_warp), 0, known);
        if (leap > 0)
        {
            int gold = PaySkippedStages(from + 1, from + leap);
            if (!ExistStackUI) yield return Wait.For(Travel(from, from + leap, gold));
        }
        Stages.WarpStageAddValue = 0;
        Stages.CurrStage += leap;
    }

    private Steps Travel(int from, int to, int gold)
    {
        SetDragonStateAll(ECharacterState.Travel);
        return WarpStage(from, to, gold);
    }

    /// <summary>Two seconds in which the stages rush by.</summary>
    public Steps WarpStage(int startstage, int warpstage, int gold)
    {
        const float count = 1.5f, fade = 0.5f;
        RefUIGame?.ShowRegressionInfo(true);
        var jump = UIRegressionJump.Open();
        jump?.SetDragonInfo(DragonLordsData.Instance.CurrentDragonLord);
        jump?.SetGold(gold != 0, gold);
        yield return RefGameDirector.FadeIn();
        AudioController.Instance.PlaySound(ESound.warp);
        for (float t = 0; t <= count + fade; t += World.Clock.Delta)
        {
            int stage = (int)(startstage + (warpstage - startstage) * Math.Min(1, t / count));
            jump?.SetRegressionText(stage);
            if (jump is null) RefUIGame?.SetRegressionText(stage);
            jump?.SetBackColor(Math.Max(0, t - count) / fade);
            yield return null;
        }
        Stages.WarpStageAddValue = 0;
        jump?.Close();
        RefUIGame?.ShowRegressionInfo(false);
    }
}
