/*
 * Shows one floor of the list with its number and up to three rewards. The scroll view calls
 * UpdateScrollViewItem with a row, which sets everything that differs between floors, the locked
 * look included.
 */
namespace Emberwild.Game;

/// <summary>A floor with what it gives. 476 x 96.</summary>
public sealed class UIAttrStageDetailItem : Button, IScrollViewItem<AttrStageInfo>
{
    private const int LongestCount = 10_000;

    private readonly Label stage = new Label("heading").At(24, 48, 0, 110);
    private readonly UIRankBoxItem[] rewards = [.. Enumerable.Range(0, 3).Select(static i => new UIRankBoxItem { Box = Box.At(208 + i * 80, 11, 74, 74) })];
    private readonly Panel shade = new("CardShade") { Opacity = 0.5f, Box = Box.At(202, 6, 248, 84) };
    private readonly Picture padlock = new Picture("IconLock").At(152, 46, 36);

    public UIAttrStageDetailItem() => Children.Add([stage, .. rewards, shade, padlock]);

    /// <summary>
    /// Sets both the locked and the open look, so nothing of an earlier row remains when the item
    /// gets another.
    /// </summary>
    public void UpdateScrollViewItem(AttrStageInfo row, bool selected)
    {
        Name = $"Stage{row.Stage}";
        bool locked = StagesData.Instance.IsLockAtdg(row);
        // Being selected counts for more than being locked; the padlock still tells.
        Sprite = selected ? "ListRowSelected" : locked ? "ListRowDone" : "ListRow";
        stage.Words = T("스테이지 {0}", row.Stage);
        stage.Colour = locked ? "faint" : null;
        shade.Active = padlock.Active = locked;
        for (int i = 0; i < rewards.Length; i++)
        {
            // Rewards needs at least three entries; unused ones have an Id or Count of 0 and are
            // hidden.
            var reward = row.Rewards[i];
            rewards[i].Active = reward is { Id: not 0, Count: not 0 };
            rewards[i].SetItemInfo(reward.Id, reward.Count);
            // 9,999 is left as it is, 10,000 and more are written short.
            if (reward.Count >= LongestCount) rewards[i].SetItemName(NumberFormat.ToShortString(reward.Count, oneDecimal: false));
        }
    }
}
