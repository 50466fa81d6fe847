/*
 * Lays out the login gift page: Clover and the last gift on the left, and on the right a panel
 * where the daily board and the first week's board share one place. Their tabs decide which board
 * is active, and Build ties the collect button to its two handlers.
 */
namespace Emberwild.Game;

public sealed partial class UILoginReward
{
    public static readonly Template Template = new(nameof(UILoginReward), static () => new UILoginReward().Build());

    private readonly SpineForUI clover = new("Clover") { Box = Box.At(176, 696) };
    private readonly Picture lastRewardIcon = new Picture().At(212, 180, 112);
    private readonly Label lastDay = new Label("hud").At(212, 254, 0.5f, 160), specialAttendDesc = new Label("body").At(24, 28, 0, 860);
    private readonly Label lastDesc = new("body") { Wraps = true, Align = 0.5f, AlignDown = 0, Box = Box.At(660, 358, 212, 100) };
    private readonly UILoginRewardBase everyDay = new(7, new(117, 104)) { Box = Box.At(20, 48) };
    /// <summary>
    /// Six gifts of 200 by 214 with gaps of 8 fill 616 by 436. The last one therefore starts at 624
    /// and is 436 high, as tall as both rows.
    /// </summary>
    private readonly UILoginRewardBase firstWeek = new(3, new(200, 214)) { Last = Box.At(624, 0, 244, 436), Box = Box.At(20, 54) };
    private readonly TabRow RefTab = new((T("UI/LoginReward_TabDaily"), null), (T("UI/LoginReward_TabFirstWeek"), null)) { Box = Box.At(372, 76, 860, 46) };
    private readonly ActionButton m_RecvBtn = new(Look.Gold, T("UI/Common_Collect"), "IconGift", "Collect") { Box = Box.At(324, 506, 260, 62) };

    private ScreenGround Build()
    {
        clover.SetScale(0.8f);
        m_RecvBtn.Do = OnClickRecv;
        m_RecvBtn.Refuse = SayWhyNot;
        return new(this, T("UI/LoginReward_Title"), new Page
        {
            Children =
            {
                new Fill("#07152A55") { Box = Box.Fill(-1280, -100, -1280, -400) },
                new Glow("#FFE38A", 0.8f).Around(212, 190, 130, 110), lastRewardIcon, lastDay,
                new Glow("#1A0D06", 0.7f).Around(176, 694, 130, 20), clover,
                new Panel { Box = Box.At(348, 118, 908, 582), Children = { specialAttendDesc, everyDay, firstWeek, lastDesc, m_RecvBtn } }, RefTab,
            },
        }, "Incubator") { Components = { RefTab.Pages } };
    }
}
