/*
 * Lists the dragons in AutoHatcher's tally, each with her count and a dot if she is new. Show
 * refuses with a message when the tally is empty and otherwise opens the popup, where OnPush turns
 * the tally into entries and AutoHatchingGridItem draws each as a card. NewDragonList is cleared
 * only when the popup is destroyed, so the dots stay while it is open.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>Somebody who came by herself, and how often.</summary>
public readonly record struct AutoHatchingGetEntry(int DragonId, int Count);

/// <summary>Everybody who hatched by herself since the game began. Who is new here has been seen once it closes.</summary>
public sealed class UIAutoHatchingGetList : ZelmarUI
{
    public static readonly Template Template = new(nameof(UIAutoHatchingGetList), static () => new UIAutoHatchingGetList().Build());

    /// <summary>
    /// Three cells of 114 and two gaps of 8 take 358 of the 376 in width, before the margins.
    /// </summary>
    private readonly InfinityScrollView<AutoHatchingGetEntry> list = new(static () => new AutoHatchingGridItem())
    {
        LineCount = 3, CellSize = new Vector2(114, 132), Spacing = new Vector2(8), Margin = new Vector2(6, 10), Box = Box.At(24, 92, 376, 370),
    };

    private static AutoHatcher Auto => AutoHatcher.Instance;

    /// <param name="closed">takes the red dot off</param>
    public static void Show(Action closed)
    {
        if (Auto.AutoGetDragonDic.Count == 0) GameUtils.Refuse("자동부화로 획득한 드래곤이 없습니다.");
        else UIManager.Open(Template, closed);
    }

    private PopupGround Build() => new(this, new PopupFrame(T("UI/AutoHatchingList_Title"), 420, 546, Close)
    {
        Children =
        {
            new Label("caption", T("UI/AutoHatchingList_Note")) { Colour = "creamSoft", Wraps = true, Align = 0.5f, Box = Box.At(30, 40, 360, 46) },
            list, new ActionButton(Look.Blue, T("UI/Common_Ok"), name: "Ok") { Do = Close, Box = Box.At(120, 472, 180, 54) },
        },
    });

    /// <summary>
    /// Copies ids and counts, so whoever hatches while the list is open is missing until OnPush
    /// runs again.
    /// </summary>
    public override void OnPush() => list.SetItems([.. Auto.AutoGetDragonDic.Select(static one => new AutoHatchingGetEntry(one.Key, one.Value))]);

    public override void OnDestroy()
    {
        // If the root is already gone, nobody is marked as seen and the battle's display isn't
        // touched.
        if (World.Root.Exists())
        {
            Auto.NewDragonList.Clear();
            // Follows the clearing, because the dot is set from the length of that list. Without a
            // battle display the call is skipped.
            GameManager.Instance.RefUIGame?.RefIncubationInfo.RefreshRedPoint();
        }
        base.OnDestroy();
    }
}

/// <summary>Her card.</summary>
public sealed class AutoHatchingGridItem : DragonCard, IScrollViewItem<AutoHatchingGetEntry>
{
    public void UpdateScrollViewItem(AutoHatchingGetEntry data, bool selected)
    {
        if (DragonsData.Instance.FindDragonInfoById(data.DragonId) is not { } row) return;
        Show(new CardFace(row.code + "_01", Named(row.name), $"{row.rank}", $"{row.attr}", $"{row.role}", 1, T("UI/Common_Count", data.Count)));
        // Reads the live list at each update, so a cell that is filled anew for the same dragon
        // gets its dot back.
        Dot.Active = AutoHatcher.Instance.NewDragonList.Contains(data.DragonId);
    }
}
