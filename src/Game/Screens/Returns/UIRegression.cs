/*
 * Offers the return to the first stages while the battle is paused. OnStart reads the reward once,
 * so the amounts on show are those that the plain button pays. Both buttons end in
 * StartRegression, the one for diamonds after a question and with the boosted reward, and the
 * screen closes only if Return.SetOut succeeds.
 */
namespace Emberwild.Game;

/// <summary>The hourglass: back to the first stages, for gold and power stones. The battle waits meanwhile.</summary>
public sealed partial class UIRegression : ZelmarUI
{
    private RegressionReward reward;

    private static StagesData Stages => StagesData.Instance;

    public override void OnStart()
    {
        GameManager.Instance.PauseGame();
        reward = Return.Reward;
        SetInfo();
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        if (World.Root.Exists()) GameManager.Instance.ResumeGame();
    }

    private void SetInfo()
    {
        boosted.SetCost(ECurrency.Diamond, Stages.RegressionDoubleCost);
        curStage.Text = Numbers.Whole(Stages.CurrStage);
        newStage.Text = Numbers.Whole(Stages.PredictStartStage);
        rewardRate.Words = T("REGRESSION_EFFICIENCY", Tinted(Stages.ProceedStageRate.ToString("0.00%", Numbers.Culture), "#EF6C0B"));
        ShowRewards();
        ShowWhetherReady();
        // The countdown is handed ShowWhetherReady so that the buttons can replace the waiting
        // note while the screen is open.
        remainTime.Add(new Countdown(UserData.Instance.GetTimePossibleRegression, ShowWhetherReady));
    }

    private void ShowWhetherReady()
    {
        groupBtn.Active = UserData.Instance.PossibleRegression();
        infoImpossible.Active = !groupBtn.Active;
    }

    private void HandleBtnRegression() => StartRegression(reward);

    private void HandleBtnRegressionDouble()
    {
        // Read once, so that the sum in the question is also the sum charged.
        int diamonds = Stages.RegressionDoubleCost;
        GameUtils.Ask(LocalizeText.Format("REGRESSION_DOUBLE_CONFIRM", diamonds), () => StartRegression(Return.Boosted(reward), diamonds));
    }

    private void StartRegression(RegressionReward paid, int diamonds = 0)
    {
        if (Return.SetOut(paid, diamonds)) Close();
    }
}
