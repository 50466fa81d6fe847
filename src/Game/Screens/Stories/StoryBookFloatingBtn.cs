namespace Emberwild.Game;

/// <summary>The story book's mission.</summary>
public sealed class StoryBookFloatingBtn : FloatingMission
{
    private const float First = 56, Last = 266, Gap = 8, Edge = 6;

    private StoryMission? mission;
    private float countWide;

    public StoryBookFloatingBtn() : base("IconMenuStory", T("UI/Mission_Story"), nameof(StoryBookFloatingBtn)) => TMPTutorialTitle.Wraps = true;

    private float TextWide => Last - First - Gap - countWide;

    protected override float High => Math.Max(Low, TMPTutorialTitle.Measure(TextWide).Y + 2 * Edge);

    public void SetInfo(StoryMission shown)
    {
        mission = shown;
        if (shown.TableInfo is not { } step) return;
        // Its text keeps its lines while the count grows.
        SetCount(step.Goal, step.Goal);
        countWide = TMPTutorialCount.Measure(0).X;
        SetCount(shown.Curr, step.Goal);
        if (shown.HaveReward) AchieveGoal();
        else if (Fold == EMissionFold.Goal) ShowDetail();
        TMPTutorialTitle.Words = shown.HaveReward ? T("TUTO_INFO_REWARD") : Named(step.DescKey);
    }

    /// <summary>Collects, leads to where the mission is done, or opens the book.</summary>
    public override void HandleClick()
    {
        if (mission is not { TableInfo: { } step }) return;
        if (mission.HaveReward) StoryBookManager.Instance.Collect(mission);
        else if (IsFolded) Unfold();
        else if (step.Shortcut != EContents.None) ShortcutManager.Instance.GotoContents(step.Shortcut);
        else UIStoryBook.Open(mission.Id);
    }

    protected override void Show(EMissionFold fold)
    {
        base.Show(fold);
        bool goal = fold == EMissionFold.Goal;
        TMPOwner.Active |= goal;
        TMPOwner.Style = goal && !IsFolded ? "buttonSmall" : "hudSmall";
        TMPTutorialTitle.Style = goal ? "buttonSmall" : "caption";
        TMPTutorialTitle.Colour = goal ? "goldLight" : "creamSoft";
    }

    protected override void Arrange()
    {
        base.Arrange();
        bool goal = Fold == EMissionFold.Goal;
        TMPTutorialCount.Put(Last - countWide, 0, countWide, High);
        TMPTutorialTitle.Put(goal ? 60 : First, goal ? 28 : Edge, goal ? 160 : TextWide, goal ? 24 : High - 2 * Edge);
        if (goal && !IsFolded) TMPOwner.At(60, 17, 0, 160);
    }
}
