/*
 * Shows other players' raids that want help and lets the user ask the community server for a fresh
 * list. RefreshList rebuilds the rows from RaidData, so a server reply only has to store its raids
 * there and trigger a redraw. OnPush draws what is known and sends a request only if that gave no
 * rows, while OnShow redraws without asking.
 */
namespace Emberwild.Game;

/// <summary>Others whose raids need help.</summary>
public sealed class UIRaidHelpList : ZelmarUI
{
    private static readonly Template Template = new(nameof(UIRaidHelpList), static () => new UIRaidHelpList().Build());

    private readonly Column rows = new() { Gap = 8, Padding = 4, Box = Box.At(0, 0, 790) };
    private readonly Widget nobody = new("Nobody")
    {
        Children =
        {
            new Speech(T("UI/RaidHelpList_Empty")) { Box = Box.At(202, 236, 420, 90) }, new FigureView("pillowcloud") { Zoom = 0.4f, Box = Box.At(412, 500) },
        },
    };

    private static RaidData Raids => RaidData.Instance;

    private ScreenGround Build() => new(this, T("UI/RaidHelpList_Title"), new Page
    {
        Children =
        {
            new Glow("#BFA8FF", 0.4f).Around(250, 420, 300, 260),
            new FigureView("underbed") { Zoom = 0.66f, Box = Box.At(226, 520) }, new FigureView("ondro_01") { Zoom = 0.95f, Box = Box.At(110, 640) },
            new FigureView("pangpang_01") { Zoom = 0.92f, Flipped = true, Box = Box.At(292, 664) },
            new Panel
            {
                Box = Box.At(432, 80, 824, 620),
                Children =
                {
                    new Label("heading", T("UI/Raid_Help")).At(26, 34, 0, 400),
                    new ActionButton(Look.Blue, T("UI/Common_Refresh"), "IconRefresh", "Refresh") { Do = OnClickRefreshList, Box = Box.At(634, 12, 170, 46) },
                    new ScrollArea { HasThumb = true, Content = rows, Box = Box.At(10, 66, 804, 546) }, nobody,
                },
            },
        },
    });

    /// <summary>Those known already are shown at once; without any left the community is asked.</summary>
    public static void Open() => UIManager.Open(Template, underTopbar: true);

    public override void OnPush()
    {
        RefreshList();
        if (rows.Children.Count == 0) OnClickRefreshList();
    }

    public override void OnShow() => RefreshList();

    private void RefreshList()
    {
        rows.Children.Clear();
        // The index is counted after the filter, so the row names run Raid0, Raid1 and so on
        // without gaps even when raids in between are left out.
        rows.Children.Add(Raids.GetListRaidHelp().Where(static raid => raid.WantsHelp).Select(static (raid, i) => new UIRaidHelpListItem(raid, $"Raid{i}")));
        nobody.Active = rows.Children.Count == 0;
    }

    private void OnClickRefreshList()
    {
        // Without a connection no request goes out and the present rows stay.
        if (UIRaid.IsConnected()) VirtualServerManager.Instance.SendRaidHelpRecommendListRefresh(OnRecommendListReply);
    }

    private void OnRecommendListReply(CommunityPacketId packet, Json reply, int result)
    {
        // A non-zero result or a reply without an array ends here, before the stored list or the
        // rows are touched.
        if (result != 0 || reply["RAID_PACKET"].Kind != JsonKind.Array)
        {
            GameUtils.Refuse("error");
            return;
        }
        Raids.TakeHelpList(reply["RAID_PACKET"]);
        // The raids are stored even if the screen has stopped running by the time the reply comes;
        // only the redraw is skipped.
        if (Running) RefreshList();
    }
}
