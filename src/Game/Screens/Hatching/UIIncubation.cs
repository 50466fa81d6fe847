namespace Emberwild.Game;

/// <summary>The Nest: three eggs that are kept warm, and beside them, on the second page, the basket with all others.</summary>
public sealed partial class UIIncubation : ZelmarUI, IOpensOnTab
{
    private const int Basket = 1;
    private const float Arrived = 0.8f;

    private bool somebodyKnocks;

    /// <summary>Whoever could lay an egg finds it in the basket, or hears there where eggs come from.</summary>
    public static int? FirstTab => (Hatchery.CanLay || !UserData.Instance.IsProgressIncubation()) && !UserData.Instance.IsFinishIncubate() ? Basket : null;

    private static AutoHatcher Auto => AutoHatcher.Instance;

    public void ForceSelect(int tab) => pages.Chosen = tab;

    /// <summary>Something about the eggs has changed: shows it here and in the battle, where free incubators may be filled again.</summary>
    public static void TellChange()
    {
        UserData.Instance.RefreshIncubationPage = true;
        GameManager.Instance.RefreshStageClear();
    }

    protected override void WhenEnabled() => GameManager.Instance.RefreshDelegate += RefreshRemainStage;

    protected override void WhenDisabled()
    {
        if (GameManager.InstanceOrNone is { } game) game.RefreshDelegate -= RefreshRemainStage;
    }

    public override void OnPush()
    {
        somebodyKnocks = boxes.Any(static box => box.IsReady);
        if (somebodyKnocks) After(Arrived, keeper.PoseAnimation);
        keeper.ChangeCommonSpineAsset("clover", "idle");
        inventory.InitPage();
        Refresh();
    }

    /// <summary>After every wave: only what counts down, unless eggs have come or gone.</summary>
    private void RefreshRemainStage()
    {
        if (UserData.Instance.RefreshIncubationPage) Refresh();
        else RefreshBoxes();
    }

    private void Refresh()
    {
        UserData.Instance.RefreshIncubationPage = false;
        RefreshBoxes();
        inventory.Refresh();
        bool on = UserData.Instance.AutoHatching;
        (autoMedal.Sprite, autoSign.Opacity) = on ? ("HudMedalGold", 1) : ("HudMedal", 0.45f);
        (autoState.Words, autoState.Colour) = on ? (T("자동 부화 모드 활성화중"), "good")
            : Auto.HasRunOut ? (T("UI/Incubation_AutoRanOut"), "warn") : (T("자동 부화 모드 비활성화중"), "muted");
        RefreshRedPoint();
    }

    /// <summary>The keeper is glad whenever an egg gets ready.</summary>
    private void RefreshBoxes()
    {
        foreach (var box in boxes) box.Refresh();
        bool knocks = boxes.Any(static box => box.IsReady);
        if (knocks && !somebodyKnocks) keeper.PoseAnimation();
        somebodyKnocks = knocks;
    }

    private void RefreshRedPoint() => newArrivals.Active = Auto.NewDragonList.Count > 0;

    private void ShowPage(int page)
    {
        inventory.Active = page == Basket;
        company.Active = page != Basket;
        auto.Active = page != Basket;
        StandInPlace();
    }

    private void StandInPlace()
    {
        bool beside = pages.Chosen == Basket;
        for (int i = 0; i < boxes.Length; i++) boxes[i].StandAt((beside ? BesidePanel : InRoom)[i], beside);
    }
}
