namespace Emberwild.Game;

/// <summary>The story book's mission.</summary>
public sealed class StoryBookFloatingBtn : FloatingMission
{
    private const float TextWide = 152, Edge = 6;

    private StoryMission? mission;

    public StoryBookFloatingBtn() : base("IconMenuStory", nameof(StoryBookFloatingBtn)) => TMPTutorialTitle.Wraps = true;

    protected override float High => Math.Max(Low, TMPTutorialTitle.Measure(TextWide).Y + 2 * Edge);

    public void SetInfo(StoryMission shown)
    {
        mission = shown;
        if (shown.TableInfo is not { } step) return;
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
        TMPTutorialTitle.Style = goal ? "buttonSmall" : "caption";
        TMPTutorialTitle.Colour = goal ? null : "creamSoft";
    }

    protected override void Arrange()
    {
        base.Arrange();
        bool goal = Fold == EMissionFold.Goal;
        TMPTutorialTitle.Put(goal ? 60 : 56, goal ? 0 : Edge, goal ? 160 : TextWide, High - (goal ? Edge : 2 * Edge));
        TMPTutorialCount.Put(204, 0, 62, High);
    }
}
