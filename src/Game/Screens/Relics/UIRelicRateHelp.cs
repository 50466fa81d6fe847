/*
 * Lists five ranks in a popup, each with its icon and its chance as a percentage, above a note
 * with the gain per pick. Row reads each chance once from RelicSummon while the popup is built, so
 * the figures stay fixed while it is open.
 */
namespace Emberwild.Game;

/// <summary>How often a relic of each rank comes, by the very weights that the draw uses.</summary>
public sealed class UIRelicRateHelp : ZelmarUI
{
    public static readonly Template Template = new(nameof(UIRelicRateHelp), static () => new UIRelicRateHelp().Build());

    /// <summary>
    /// Five rows end at 46 + 4 * 56 + 50 = 320, which leaves 84 of the popup's height of 404 for
    /// the note.
    /// </summary>
    private const float RowHigh = 50, Step = 56;

    private static readonly ERank[] Ranks = [ERank.SS, ERank.S, ERank.A, ERank.B, ERank.C];

    private PopupGround Build() => new(this, new PopupFrame(T("UI/RelicRate_Title"), 420, 404, Close)
    {
        Children =
        {
            Ranks.Select(Row), new Label("caption", T("UI/RelicRate_Note", RelicsData.ChancePerPick))
            {
                Align = 0.5f, Colour = "creamSoft", Box = Box.AcrossFoot(16, 52, 26, 26),
            },
        },
    });

    private static Panel Row(ERank rank, int index) => new("ListRow")
    {
        Box = Box.At(26, 46 + index * Step, 368, RowHigh),
        Children =
        {
            new Picture(UISpriteName.GetRankIcon(rank)).At(40, RowHigh / 2, 34),
            new Label("number", RelicSummon.Chance(rank).ToString("0.0%", Numbers.Culture), $"Chance{rank}").At(344, RowHigh / 2, 1),
        },
    };
}
