namespace Emberwild.Game;

/// <summary>The guide's mission.</summary>
public sealed class TutorialFloatingBtn : FloatingMission
{
    private readonly Label TMPTutorialDesc = new("caption") { Wraps = true, LineHeight = 20, Colour = "creamSoft" };

    public TutorialFloatingBtn() : base("IconMenuQuest", T("UI/Mission_Guide"), nameof(TutorialFloatingBtn)) => Body.Children.Add(TMPTutorialDesc);

    protected override float High => 72;

    private static TutorialManager Guide => TutorialManager.Instance;

    public void SetInfo(TutorialStepRecord step)
    {
        TMPTutorialTitle.Words = Named(step.TitleKey);
        TMPTutorialDesc.Words = Named(step.DescKey);
        TMPTutorialDesc.Active = step.DescKey.Length > 0;
        ShowDetail();
    }

    public override void AchieveGoal()
    {
        TMPTutorialDesc.Words = T("TUTO_INFO_REWARD");
        base.AchieveGoal();
    }

    /// <summary>Between two missions the card stays folded: the old one is over, and nobody has asked for the next.</summary>
    public override void HandleClick()
    {
        if (!Guide.HasMission) return;
        if (Fold == EMissionFold.Goal)
        {
            Guide.RewardAndNextStep();
            ShortcutReady = true;
        }
        else if (Guide.CheckClearCurrTuto()) AchieveGoal();
        else if (IsFolded) Unfold();
        else if (ShortcutReady && Guide.Shortcut()) ShortcutReady = false;
        else HideDetail();
    }

    protected override void Show(EMissionFold fold)
    {
        base.Show(fold);
        if (TMPTutorialDesc is null) return;
        TMPTutorialDesc.Style = fold == EMissionFold.Goal ? "buttonSmall" : "caption";
        TMPTutorialDesc.Colour = fold == EMissionFold.Goal ? "goldLight" : "creamSoft";
        TMPTutorialDesc.Opacity = IsFolded ? 0 : 1;
        TMPTutorialTitle.Style = fold == EMissionFold.Goal ? "buttonSmall" : "labelSmall";
        TMPTutorialTitle.Colour = fold == EMissionFold.Goal ? null : "goldLight";
    }

    protected override void Arrange()
    {
        base.Arrange();
        bool goal = Fold == EMissionFold.Goal;
        TMPTutorialCount.Style = "labelSmall";
        TMPTutorialTitle.Put(58, goal ? 8 : 5, goal ? 160 : 140, 22);
        TMPTutorialCount.Put(200, 5, 66, 22);
        TMPTutorialDesc.Put(58, goal ? 35 : 26, goal ? 160 : 212, goal ? 24 : 43);
    }
}
