/*
 * Lays out six doors in two lines of three and builds them anew when the date of the server
 * changes. A repeated Refresh compares that date with the last one built; the doors themselves
 * settle at construction whether they are open.
 */
namespace Emberwild.Game;

/// <summary>The doors of the attribute dungeons. Half of them rest today, except on Sundays; at midnight others open.</summary>
public sealed class UIAttrStage : ZelmarUI
{
    public static readonly Template Template = new(nameof(UIAttrStage), static () => new UIAttrStage().Build());

    private const int InLine = 3;
    private const float BetweenLooks = 0.5f;

    private static readonly EAttr[] AttrOrder = [EAttr.Light, EAttr.Fire, EAttr.Water, EAttr.Wind, EAttr.Earth, EAttr.Dark];

    private readonly Page page = new();
    private DateTime day;

    private ScreenGround Build() => new(this, T("UI/AttrStage_Title"), page) { Help = EContents.AttrStage };

    public override void OnPush() => Repeat(BetweenLooks, Refresh);

    private void Refresh()
    {
        // The field starts at the default date, so the first Refresh builds the doors.
        if (day == ServerTime.Now.Date) return;
        day = ServerTime.Now.Date;
        page.Children.Clear();
        // Column and line come from the index: the fifth door, i = 4, stands at 28 + 412 = 440 and
        // 84 + 310 = 394.
        page.Children.Add(AttrOrder.Select(static (attr, i) =>
            new UIAttrStageItem(attr, UIAttrStageDetail.Open) { Box = Box.At(28 + i % InLine * 412, 84 + i / InLine * 310, 400, 298) }));
    }
}
