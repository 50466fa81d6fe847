/*
 * Builds the widgets of the ranking screen: a tab for each kind of ranking, the podium, the
 * scrolling list and the player's own row. The widgets hold no ranking data themselves; Refresh in
 * the other half of the class fills them. A tab switch goes to RefreshRankingList, and a click on
 * a row goes to ShowUserInfo.
 */
namespace Emberwild.Game;

public sealed partial class UIRanking
{
    public static readonly Template Template = new(nameof(UIRanking), static () => new UIRanking().Build());

    private readonly Fill colorController = new("attrWater") { Active = false, Box = Box.At(16, 6, 600, 5) };
    /// <summary>
    /// Index 0 is the first place, 1 the second and 2 the third. Refresh relies on this order when
    /// it hands out the top three by index.
    /// </summary>
    private readonly UIRankingTop3[] top3RankingInfo =
    [
        new(1, 174) { Box = Box.At(314, 510) }, new(2, 146) { Box = Box.At(134, 562) }, new(3, 132) { Box = Box.At(498, 584) },
    ];

    /// <summary>
    /// This and the own row are made in Build, because their callbacks use the instance. Refresh
    /// needs both, so Build has to come before it.
    /// </summary>
    private InfinityScrollView<Represent> listView = null!;
    private UIRankingItem myRankingInfo = null!;

    private ScreenGround Build()
    {
        // The rows get a function instead of a value, so a row that is filled again after a tab
        // switch reads the new kind.
        listView = new(() => new UIRankingItem(() => currentKind), name: "Ranking")
        {
            CellSize = new(590, 62), Spacing = new(0, 6), Margin = new(2, 6), EmptyNotice = T("UI/Ranking_Empty"), Box = Box.At(14, 14, 608, 440),
        };
        listView.OnClickItem += ShowUserInfo;
        // The click reads myEntry when it happens, so it opens the entry of the latest Refresh.
        myRankingInfo = new(() => currentKind, mine: true)
        {
            Box = Box.At(16, 466, 600, 74), Do = () => ShowUserInfo(myEntry), ChangeName = ChangeMyName, ChangeSpeech = ChangeMySpeech,
        };
        return new(this, T("UI/Ranking_Title"), new Page
        {
            Children =
            {
                RefStageTab(),
                new Glow("#FFE38A", 0.4f).Around(314, 400, 330, 260), new Rays("#FFF3C0", 0.2f).Around(314, 420, 360),
                new Panel("Podium") { Box = Box.At(34, 500, 560, 190) },
                // The best last: he stands in front.
                top3RankingInfo[2], top3RankingInfo[1], top3RankingInfo[0],
                new Panel { Box = Box.At(624, 146, 632, 554), Children = { colorController, listView, myRankingInfo } },
            },
        });
    }

    private RadioButton RefStageTab()
    {
        // Kinds other than the total are cast straight to EAttr for icon and text, so the numbers
        // of both enums must agree.
        var tabs = RadioButton.Of([.. Tabs.Select(static kind => kind == ERankingType.TOTAL_MAX_STAGE
            ? ("IconBigAttrAll", T("UI/Ranking_Total"))
            : (UISpriteName.GetAttrIcon((EAttr)kind, small: false), T($"UI/Attr_{(EAttr)kind}")))]);
        tabs.Box = Box.At(24, 80, 1232, 52);
        // The tabs were made from Tabs in order, so the tab number is also the index of its kind.
        tabs.OnSwitch = tab => RefreshRankingList(Tabs[tab]);
        return tabs;
    }
}
