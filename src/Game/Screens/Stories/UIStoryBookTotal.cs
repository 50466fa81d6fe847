namespace Emberwild.Game;

/// <summary>The shelf with the story books of all lands.</summary>
public sealed class UIStoryBookTotal : ZelmarUI
{
    public static readonly Template Template = new(nameof(UIStoryBookTotal), static () => new UIStoryBookTotal().Build());

    private readonly TabRow RefTab = new((T("UI/StoryBook_TabStory"), null)) { Box = Box.At(48, 78, 172, 46) };
    private readonly InfinityScrollView<StoryMission> scrollView = new(static () => new StoryBookCover(), isHorizontal: true, "Books")
    {
        CellSize = new(276, 530), Spacing = new(22, 0), Margin = new(22, 22), Box = Box.Fill(4, 0, 4),
    };

    private ScreenGround Build() => new(this, T("UI/StoryBook_Title"), new Page
    {
        Children =
        {
            RefTab,
            new Panel { Box = Box.At(24, 118, 1232, 582), Children = { scrollView } },
        },
    }) { Help = EContents.StoryBook, Components = { RefTab.Pages } };

    public override void OnPreStart()
    {
        foreach (var book in QuestsData.Instance.StoryMissionDic.Values) book.Sync();
        scrollView.SetItems([.. QuestsData.Instance.StoryMissionDic.Values]);
        scrollView.OnClickItem += book => UIStoryBook.Open(book.Id, scrollView.Refresh);
    }
}
