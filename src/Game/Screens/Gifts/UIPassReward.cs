namespace Emberwild.Game;

/// <summary>The Nest Pass: a house beside the road. Each step of the road is a column of gifts, one in every room.</summary>
public sealed partial class UIPassReward : ZelmarUI
{
    private const int CurrPassType = PassRewardInfo.StagePass, StepsBehind = 3;
    private const float Flying = 0.8f;

    private int bestStage = -1;
    private float reached;

    private static PassRewardsData Passes => PassRewardsData.Instance;

    private static List<PassRewardInfo> PassRewardList => [.. Passes.GetPassRewardList(CurrPassType)];

    public override void OnPreStart()
    {
        mListView.SetItems(PassRewardList);
        mListView.Area!.Scrolled += _ => ShowRoad();
        RefreshRooms();
        FollowRoad();
        Repeat(0.5f, FollowRoad);
    }

    public override void OnStart() => mListView.Area!.Offset = (MathF.Floor(reached) - StepsBehind) * Step;

    private void RefreshRooms()
    {
        var mine = Passes.GetPassRewardInstanceData(CurrPassType);
        foreach (int track in PassReward.Tracks) buyNotes[track].Active = track != PassReward.Free && mine?.Has(track) != true;
    }

    /// <summary>The dragons fight on behind the screen, and Ondro flies after them.</summary>
    private void FollowRoad()
    {
        if (bestStage == UserData.Instance.BestHighestStage) return;
        bool isFirst = bestStage < 0;
        bestStage = UserData.Instance.BestHighestStage;
        best.Words = Words.From(() => $"{LocalizeText.Translate("UI/PassReward_Best")}  {Numbers.Whole(bestStage)}");
        mListView.Refresh();
        float from = reached, to = StepsTo(bestStage);
        if (isFirst) Show(1);
        else ondro.Animate(Flying, Show).Ease(Ease.InOutSine);

        void Show(float share)
        {
            reached = from + (to - from) * share;
            ShowRoad();
        }
    }

    /// <summary>How far a stage lies along the road: 0 at the first step, 1 at the second.</summary>
    private float StepsTo(int stage)
    {
        var steps = mListView.DataList;
        int next = steps.FindIndex(step => step.Value > stage);
        if (next < 0) return steps.Count - 1;
        if (next == 0) return (1 - (float)stage / steps[0].Value) * (RoadStart - FirstStep) / Step;
        int before = steps[next - 1].Value;
        return next - 1 + (float)(stage - before) / (steps[next].Value - before);
    }

    private void ShowRoad()
    {
        float here = FirstStep + reached * Step - mListView.Area!.Offset;
        way.Filled = Math.Clamp((here - RoadStart) / RoadLength, 0, 1);
        ondro.Box = Box.At(here, 112);
    }

    private void OnClickPackageShop()
    {
        if (!ShortcutManager.Instance.CheckCondition(EContents.Shop, showToast: true)) return;
        Close();
        ShortcutManager.Instance.GotoShop((int)EProductType.WeeklyPack);
    }
}
