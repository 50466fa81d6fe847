/*
 * A popup about one ranked player, with portrait, total play time and up to five dragons of the
 * team. Build makes the frame and the empty slots, and InitPage must then be called with an entry
 * to fill them. If the entry is the player's own, it is replaced by one made from local data.
 */
namespace Emberwild.Game;

/// <summary>Who somebody in the rankings is: how long she has played, and with whom.</summary>
public sealed class UIRankingUserInfo : ZelmarUI
{
    public static readonly Template Template = new(nameof(UIRankingUserInfo), static () => new UIRankingUserInfo().Build());

    /// <summary>
    /// The key in TeamDataDic of the team that is shown.
    /// </summary>
    private const int CurrentTeam = 1;

    private readonly PortraitPicture mPortrait = new PortraitPicture().At(108, 118, 138);
    private readonly Label tmpTotalPlayTime = new Label("heading") { Colour = "goldLight" }.At(744, 92, 1, 260);
    /// <summary>
    /// The slots start hidden, and SetDragonInfo shows those that get a known dragon.
    /// </summary>
    private readonly UIRankingDragonInfo[] listDragonDeck =
        [.. Enumerable.Range(0, 5).Select(static i => new UIRankingDragonInfo { Active = false, Box = Box.At(32 + i * 144, 206, 136, 226) })];

    private PopupFrame frame = null!;

    private PopupGround Build() => new(this, frame = new PopupFrame("", 776, 480, Close)
    {
        Children =
        {
            new Glow("#FFE38A", 0.6f).Around(110, 120, 110, 90), mPortrait,
            new Picture("IconClock").At(216, 92, 36),
            new Label("label", T("UI/RankingUser_PlayTime")) { Colour = "creamSoft" }.At(242, 92, 0, 200), tmpTotalPlayTime,
            new Fill("#7FB9D355") { Box = Box.At(200, 122, 546, 1.5f) },
            new Picture("IconMenuDragon").At(216, 158, 40), new Label("label", T("UI/RankingUser_Team")) { Colour = "creamSoft" }.At(242, 158, 0, 300),
            listDragonDeck,
        },
    });

    public void InitPage(Represent entry)
    {
        // Of herself the player's game knows more than the community.
        if (entry.uuid == UserData.Instance.ThisUser.UserUid)
        {
            // Brings the local entry up to date first; it is read only on the next line.
            RepresentData.Instance.SetMyRepresentInfo();
            entry = RepresentData.Instance.RepresentInfo;
        }
        frame.Title = VillageTables.NameOf(entry.userNickName);
        mPortrait.Icon = PortraitsData.Instance.GetPortraitIconName(entry.portraitIndex);
        // Given as a function, so the text can be worked out again later from the same entry.
        tmpTotalPlayTime.Words = Words.From(() => UIUtils.GetTimeSpanText(entry.TotalPlayTime));
        // A player without this team gives an empty list, and all slots stay hidden.
        var team = entry.TeamDataDic.GetValueOrDefault(CurrentTeam)?.listdragon ?? [];
        // Zip stops at the shorter side: three dragons fill the first three slots, and a sixth
        // would be ignored.
        foreach (var (slot, dragon) in listDragonDeck.Zip(team)) slot.SetDragonInfo(dragon);
    }
}
