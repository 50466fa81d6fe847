/*
 * Lists the muted names and lets each be unmuted from its row. The panel hands Unmute to its rows;
 * a tap sends the row's current name back, the manager drops it, and RefreshList reads the
 * manager's list again. The panel keeps no list of its own, so whoever changes the mutings
 * elsewhere has to call RefreshList.
 */
namespace Emberwild.Game;

/// <summary>Whom the player has muted, and the way back.</summary>
public sealed class UIChatBlackList : Panel
{
    private readonly InfinityScrollView<string> listView;

    public UIChatBlackList() : base(name: nameof(UIChatBlackList))
    {
        Touchable = true;
        listView = new(() => new UIChatBlackListGridItem(Unmute), name: "Muted")
        {
            CellSize = new(272, 58), EmptyNotice = T("UI/Chat_BlockEmpty"), Box = Box.At(14, 56, 280, 272),
        };
        Children.Add([new Label("heading", T("UI/Chat_BlockList")).At(22, 30), listView]);
    }

    /// <summary>
    /// The spread makes a new collection, so the view does not hold the manager's own list.
    /// </summary>
    public void RefreshList() => listView.SetItems([.. ChatMessageManager.Instance.LIST_BLACK_LIST]);

    protected override void WhenLive()
    {
        base.WhenLive();
        RefreshList();
    }

    private void Unmute(string name)
    {
        ChatMessageManager.Instance.RemoveBlackList(UserData.Instance.ThisUser.UserUid, name);
        RefreshList();
    }
}

/// <summary>Somebody who was muted.</summary>
public sealed class UIChatBlackListGridItem : Panel, IScrollViewItem<string>
{
    private readonly Label tmpBlockUser = new Label("label") { Plain = true }.At(16, 29, 0, 124);
    /// <summary>
    /// The button reads this at the tap, not when the row is built, so a row that was given another
    /// entry unmutes the right one.
    /// </summary>
    private string name = "";

    public UIChatBlackListGridItem(Action<string> unmute) : base("ListRow") =>
        Children.Add(
        [
            tmpBlockUser, new ActionButton(Look.Blue, T("UI/Chat_Unblock"), name: "Unmute") { Do = () => unmute(name), Box = Box.At(150, 7, 112, 44) },
        ]);

    public void UpdateScrollViewItem(string data, bool selected)
    {
        name = data;
        tmpBlockUser.Words = Words.From(() => $"[{VillageTables.NameOf(data)}]");
    }
}
