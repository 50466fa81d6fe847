namespace Emberwild.Game;

/// <summary>An open story book: what it is about at the left, its missions at the right.</summary>
public sealed partial class UIStoryBook : ZelmarUI
{
    private const int StepsBefore = 2;

    private StoryMission? book;

    private Dictionary<int, StoryMissionInfo> Steps => QuestsData.Instance.StoryMissionInfoDic[book!.Id];

    public static void Open(int bookId, Action? closed = null)
    {
        if (!QuestsData.Instance.StoryMissionDic.TryGetValue(bookId, out var book) || UIManager.Open<UIStoryBook>(Template) is not { } popup) return;
        popup.SetCloseCB(closed);
        popup.Initialize(book);
    }

    private void Initialize(StoryMission opened)
    {
        book = opened;
        book.Sync();
        scrollView.SetItems([.. Steps.Values.Where(static step => step.Lv > 0).OrderBy(static step => step.Lv)]);
        scrollView.Area!.Offset = (book.CurrLv - 1 - StepsBefore) * RowStep;
        SetBookHeader(Steps[0]);
        Repeat(1, scrollView.Refresh);
    }

    private void SetBookHeader(StoryMissionInfo front)
    {
        MainIcon.Sprite = (book!.TableInfo ?? Steps[Steps.Count - 1]).Icon;
        (TMPBackGroundName.Words, TMPTitle.Words, TMPDesc.Words) = (Named(front.PlaceKey), Named(front.MainTitleKey), Named(front.MainSummaryKey));
        TMPProgress.Words = book switch
        {
            { CurrLv: 0 } => "--%",
            { TableInfo: null } => T("올 클리어"),
            _ => $"[{book.CurrLv} / {Steps.Count - 1}]",
        };
    }

    private void HandleClick(StoryMissionInfo step)
    {
        if (step.Lv < book!.CurrLv) StoryBookManager.Instance.PlayDialogue(step);
        else if (step.Lv == book.CurrLv)
        {
            StoryBookManager.Instance.Collect(book);
            scrollView.Refresh();
            SetBookHeader(Steps[0]);
        }
    }
}
