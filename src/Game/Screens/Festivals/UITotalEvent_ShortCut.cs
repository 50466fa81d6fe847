/*
 * Shows a large picture, the remaining time and the text of an event, with a button that leads to
 * where it takes place. The button is active only when the row names some content, so
 * OnClickShortCut does not test for None.
 */
namespace Emberwild.Game;

/// <summary>An event that takes place elsewhere in the game, and the way there.</summary>
public sealed class UITotalEvent_ShortCut : EventPage
{
    public UITotalEvent_ShortCut(TotalEventInfo row) : base(row) => Children.Add(new Panel
    {
        Box = Box.At(252, 80, 1004, 620),
        Children =
        {
            new FramedPicture(row.load_img)
            {
                Box = Box.At(6, 6, 992, 432), Focus = new(1, 0.5f), Children = { new Widget { Clips = true, Children = { new Confetti() } } },
            },
            new EventTime(row.EndTime) { Box = Box.Pinned(1, 0, -20, 18) },
            new Label("hudTitle", Named(row.loc_name)) { Colour = "goldLight", Zoom = 1.25f }.At(34, 486, 0, 560),
            new Label("body", Named(row.loc_desc)) { AlignDown = 0, Box = Box.At(34, 512, 600, 80) },
            new ActionButton(Look.Gold, T("UI/EventShortcut_Go"), name: "Go")
            {
                Active = row.shortcutcontent != EContents.None, Do = OnClickShortCut, Box = Box.At(678, 494, 290, 76),
            },
        },
    });

    private void OnClickShortCut()
    {
        var (row, shortcuts) = (TOTAL_EVENT_TEMPLATE, ShortcutManager.Instance);
        // The shop is handled apart because it also needs a tab to open. Its condition is checked
        // before CloseAll, so a refused player keeps her windows and gets a toast.
        if (row.shortcutcontent != EContents.Shop) shortcuts.GotoContents(row.shortcutcontent);
        else if (row.subtab != EProductType.None && shortcuts.CheckCondition(EContents.Shop, showToast: true))
        {
            UIManager.CloseAll();
            shortcuts.GotoShop((int)row.subtab);
        }
    }
}
