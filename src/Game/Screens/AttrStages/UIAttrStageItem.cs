/*
 * Builds one door of the attribute dungeons in its constructor. The day of the server decides
 * there whether it is open, and with that what a press does, the colours, the lock and whether the
 * warden moves. Land makes the picture with the warden, Prize the two cells for what can be won,
 * and GetOpenDayText the line of days. Nothing is updated later, so a new day needs new doors.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>One door: its warden before his land, what there is to win, and the days on which he is at home. 400 x 298.</summary>
public sealed class UIAttrStageItem : Button
{
    /// <summary>A chest of each attribute, from earth to dark.</summary>
    private static readonly int[] RankBoxItemIds = [753104, 753204, 753304, 753404, 753504, 753604];

    /// <summary>Where the wide picture of each land is at its best.</summary>
    private static readonly float[] Views = [0.07f, 0.1f, 0.2f, 0.86f, 0.46f, 0.74f];

    /// <summary>In the order of the table.</summary>
    private static readonly (DayOfWeek Day, string Name)[] Days =
    [
        (DayOfWeek.Monday, "월요일"), (DayOfWeek.Tuesday, "화요일"), (DayOfWeek.Wednesday, "수요일"), (DayOfWeek.Thursday, "목요일"),
        (DayOfWeek.Friday, "금요일"), (DayOfWeek.Saturday, "토요일"), (DayOfWeek.Sunday, "일요일"),
    ];

    public UIAttrStageItem(EAttr attr, Action<EAttr> enter) : base(name: $"Door{attr}")
    {
        // Fixed for the life of the door; UIAttrStage replaces the doors when the date changes.
        bool open = IsOpen = StagesData.AttrStageOpenDay(attr, ServerTime.Now.DayOfWeek);
        // A closed door can still be pressed, but only says why it stays shut.
        Do = open ? () => enter(attr) : static () => GameUtils.Refuse("오픈되지 않은 스테이지입니다.");
        // The number of the attribute picks the chest here and the view in Land, so both tables
        // must follow the order of EAttr. Texts made with Words.From are given as functions, not
        // as finished strings.
        Children.Add(
        [
            new Widget { Clips = true, ClipRadius = 20, Box = Box.Fill(5, 5, 5, 5), Children = { Land(attr, open) } },
            new Panel(UISpriteName.GetAttrFrame(attr)),
            new Picture(UISpriteName.GetAttrIcon(attr, small: false)).At(42, 42, 50),
            new Label("hudTitle", Words.From(() => EnumUtils.ToLocalizedString(attr))) { Colour = open ? null : "muted" }.At(74, 42, 0, 210),
            Prize(ItemsData.ITEM_ID_STRONG_TOKEN, 20), Prize(RankBoxItemIds[(int)attr], 92),
            new Label("hudSmall", Words.From(() => GetOpenDayText(attr))) { Colour = open ? "goldLight" : "creamSoft" }.At(22, 270, 0, 356),
        ]);
        // Added last, to lie over the land and its dark veil.
        if (!open)
            Children.Add([new Picture("IconLock").At(200, 176, 62), new Label("hud", T("UI/AttrStage_Closed")) { Colour = "warn" }.At(200, 222, 0.5f, 300)]);
    }

    public bool IsOpen { get; }

    /// <summary>
    /// Asks for each day of the table in turn, so the names come from Monday to Sunday, joined by a
    /// slash; without any open day the text is empty.
    /// </summary>
    public static string GetOpenDayText(EAttr attr) =>
        string.Join(" / ", Days.Where(day => StagesData.AttrStageOpenDay(attr, day.Day)).Select(static day => LocalizeText.Translate(day.Name)));

    private static Node[] Land(EAttr attr, bool open)
    {
        var warden = new FigureView { Animation = "fly", Zoom = 0.66f, Box = Box.At(285, 295) };
        // The warden is the boss of the last floor, so the attribute needs at least one floor. If
        // his monster is unknown, the land stays without a figure.
        if (MonstersData.Instance.MonsterInfoDic.GetValueOrDefault(StagesData.Instance.GetAttrStageInfoList(attr)[^1].Boss) is { } boss)
            (warden.Skin, warden.Figure) = (boss.useSkin ? boss.attrStr : "", boss.code);
        // Behind closed doors nobody stirs.
        if (!open) warden.Loaded += static figure => figure.Speed = 0;
        return
        [
            new FramedPicture($"ExpeView{attr}") { Focus = new Vector2(Views[(int)attr], 0.8f), Zoom = 1.12f },
            new Glow("#FFF4DC", 0.35f).Around(287, 155, 130, 120), warden, new Panel("ShadeBottom") { Box = Box.AcrossFoot(-5, 150) },
            new Fill("#07152A99") { Active = !open },
        ];
    }

    /// <summary>
    /// A cell that shows only the kind of prize: the count is 0, the frame is off and the name is
    /// emptied after SetItemInfo.
    /// </summary>
    private static UIRankBoxItem Prize(int item, float x)
    {
        var cell = new UIRankBoxItem { Box = Box.At(x, 78, 66, 66) };
        cell.SetItemInfo(item, 0);
        cell.SetActiveRankFrame(false);
        cell.SetItemName("");
        return cell;
    }
}
