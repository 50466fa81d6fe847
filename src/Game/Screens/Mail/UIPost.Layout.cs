/*
 * Builds the mailbox screen: the figure with floating letters on the left, the list or its empty
 * notice on the right. Build creates the parts that the logic later switches, so it has to run
 * before OnPreStart. Each list row gets OnClickRecv when it is made, and the button for all
 * letters goes to OnClickAllRecv.
 */
namespace Emberwild.Game;

public sealed partial class UIPost
{
    public static readonly Template Template = new(nameof(UIPost), static () => new UIPost().Build());

    private readonly SpineForUI jebi = new("Jebi") { Box = Box.At(190, 562) };
    private readonly Label mPostRemainCount = new Label("hud").At(182, 596, 0.5f);
    private readonly ActionButton allRecvBtn = new(Look.Gold, T("UI/Common_CollectAll"), "IconGift", "CollectAll") { Box = Box.At(44, 622, 276, 64) };
    /// <summary>
    /// Made in Build and not here, because a field initializer can't refer to the instance method
    /// OnClickRecv.
    /// </summary>
    private InfinityScrollView<Post> mListView = null!;
    /// <summary>
    /// RefreshNoChangePos shows one of these two and hides the other.
    /// </summary>
    private Widget mPostObject = null!, mEmptyObject = null!;

    private ScreenGround Build()
    {
        jebi.SetScale(1.35f);
        allRecvBtn.Do = OnClickAllRecv;
        // ClickItemCB can be set only while the item is being created, so the factory has to do
        // it.
        mListView = new(() => new UIPostItem { ClickItemCB = OnClickRecv }, name: "Posts")
        {
            CellSize = new(850, 84), Spacing = new(8), Margin = new(12, 10), EmptyNotice = "", Box = Box.Fill(4, 4, 9, 4),
        };
        return new(this, T("UI/Post_Title"), new Page
        {
            Children =
            {
                new Glow("#FFD98A", 0.45f).Around(186, 380, 230, 210), new Glow("#07152A", 0.8f).Around(190, 560, 130, 18),
                (mPostObject = new Widget
                {
                    Children =
                    {
                        new Rays("#FFE3B0", 0.25f).Around(186, 380, 250),
                        Letter(62, 470, 54, -16), Letter(322, 236, 46, 14), Letter(60, 208, 38, 10),
                    },
                }),
                jebi, mPostRemainCount, allRecvBtn,
                new Panel
                {
                    Box = Box.At(360, 80, 896, 620),
                    Children =
                    {
                        mListView,
                        (mEmptyObject = new Widget
                        {
                            Children = { new Picture("MailboxYawn").At(448, 240, 300), new Label("heading", T("UI/Post_Empty")).At(448, 436, 0.5f, 696) },
                        }),
                    },
                },
            },
        });
    }

    /// <summary>
    /// Larger letters float more slowly: size 54 gives a duration of 2.35, size 38 gives 1.95, so
    /// the three drift out of step.
    /// </summary>
    private static Picture Letter(float x, float y, float size, float angle) =>
        new Picture("IconMenuMail") { Rotation = angle, Components = { new Floating { PosY = 8, Duration = 1 + size / 40 } } }.At(x, y, size);
}
