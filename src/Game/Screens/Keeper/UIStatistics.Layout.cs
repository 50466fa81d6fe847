/*
 * Lays out the statistics screen in three panels: the player and how far she has come, the bonuses
 * with three values, and those with a single one. Build places everything, with Who and HowFar
 * supplying the left panel's widgets. Labels whose text depends on the player are fields, to be
 * filled outside the layout. GlobalBonus draws one row of the right-hand list.
 */
namespace Emberwild.Game;

public sealed partial class UIStatistics
{
    public static readonly Template Template = new(nameof(UIStatistics), static () => new UIStatistics().Build());

    /// <summary>
    /// The order counts: bestOfLand has one label for each entry, at the same index, and HowFar
    /// places the tiles by that index. A new land needs only an entry here for label and tile, but
    /// a seventh would start a third row at 496 and run into the play time at 504.
    /// </summary>
    private static readonly EAttr[] Lands = [EAttr.Fire, EAttr.Water, EAttr.Earth, EAttr.Wind, EAttr.Light, EAttr.Dark];

    private readonly PortraitPicture portrait = new PortraitPicture().At(86, 84, 106);
    private readonly Label portraitName = new Label("hudSmall").At(86, 156, 0.5f, 116), name = new Label("screenTitle").At(168, 40, 0, 216);
    private readonly Label level = new Label("label") { Colour = "goldLight" }.At(168, 72),
        nameCost = new Label("caption") { Colour = "warn" }.At(200, 202, 0.5f, 364);
    private readonly Picture bestLand = new Picture().At(46, 46, 66);
    private readonly Label best = new Label("numberBig").At(92, 60), playTime = new Label("label").At(80, 60, 0, 262);
    private readonly Label[] bestOfLand = [.. Lands.Select(static _ => new Label("number").At(54, 35, 0, 56))];
    private readonly ActionButton changeName = new(Look.Blue, T("UI/Statistics_ChangeName"), "IconEdit", "Name") { Box = Box.At(164, 90, 216, 44) };
    private readonly Panel bonuses = new("Panel", "Bonuses") { Box = Box.At(440, 80, 452, 620) };
    /// <summary>
    /// A row takes 43 and a gap of 2, so twelve whole rows (538) fit into the 548.
    /// </summary>
    private readonly InfinityScrollView<EBonusType> others = new(static () => new GlobalBonus(), name: "Others")
    {
        CellSize = new(306, 43), Spacing = new(2), Box = Box.At(14, 60, 324, 548),
    };

    private ScreenGround Build()
    {
        // Both get the same handler, so OnClickChangeNickName runs whichever of the two the button
        // calls.
        changeName.Do = changeName.Refuse = OnClickChangeNickName;
        bonuses.Children.Add(new Label("heading", T("UI/Statistics_Bonuses")).At(24, 32, 0, 190));
        // Heads three columns 80 apart, at 246, 326 and 406: attack, defence, HP. Values below
        // them have to keep to these middles and this order.
        foreach (var (icon, i) in ((string[])["IconStatAtk", "IconStatDef", "IconStatHp"]).Select(static (icon, i) => (icon, i)))
            bonuses.Children.Add(new Picture(icon).At(246 + i * 80, 32, 30));
        return new(this, T("UI/Statistics_Title"), new Page
        {
            Children =
            {
                new Panel { Box = Box.At(24, 80, 400, 620), Children = { Who(), HowFar() } },
                bonuses,
                new Panel { Box = Box.At(908, 80, 348, 620), Children = { new Label("heading", T("UI/Statistics_Others")).At(24, 32, 0, 300), others } },
            },
        });
    }

    /// <summary>
    /// Order matters: the portrait goes between card back and frame, which share one box.
    /// </summary>
    private Widget[] Who() =>
    [
        new Panel("CardBackS") { Box = Box.At(22, 20, 128, 152) }, portrait, new Panel("FrameCharRankS") { Box = Box.At(22, 20, 128, 152) }, portraitName,
        name, level, new Picture("IconUser") { Opacity = 0.7f }.At(262, 72, 24),
        new Label("labelSmall", T("길드 업데이트 예정")) { Colour = "muted" }.At(278, 72, 0, 110),
        changeName, new ActionButton(Look.Blue, T("UI/Statistics_ChangePortrait"), "BasicPortrait", "ChangePortrait")
        {
            Do = OnClickChangePortrait, Box = Box.At(164, 138, 216, 44),
        },
        nameCost,
    ];

    /// <summary>
    /// The lands stand three to a row, 122 apart across and 80 down. Light, at index 4, has column
    /// 1 and row 1, so its tile starts at 142, 416. The third column ends at 380, flush with the
    /// wide panels above and below.
    /// </summary>
    private Widget[] HowFar() =>
    [
        new Panel("PanelDeep")
        {
            Box = Box.At(20, 230, 360, 92),
            Children = { bestLand, new Label("labelSmall", T("UI/Statistics_BestStage")) { Colour = "muted" }.At(92, 28, 0, 240), best },
        },
        .. Lands.Select((land, i) => new Panel("PanelDeep")
        {
            Box = Box.At(20 + i % 3 * 122, 336 + i / 3 * 80, 116, 70),
            Children = { new Picture(UISpriteName.GetAttrIcon(land, small: true)).At(29, 35, 38), bestOfLand[i] },
        }),
        new Panel("PanelDeep")
        {
            Box = Box.At(20, 504, 360, 92),
            Children =
            {
                new Picture("IconClock").At(42, 46, 48), new Label("labelSmall", T("UI/Statistics_PlayTime")) { Colour = "muted" }.At(80, 30, 0, 250), playTime,
            },
        },
    ];

    /// <summary>A bonus that has one number.</summary>
    private sealed class GlobalBonus : Widget, IScrollViewItem<EBonusType>
    {
        private readonly Fill shade = new("#FFFFFF12") { Radius = 12 };
        private readonly Label title = new Label("labelSmall") { Colour = "cream" }.At(12, 22, 0, 196),
            value = new Label("label") { Colour = "goldLight" }.At(296, 22, 1, 90);

        public GlobalBonus() => Children.Add([shade, title, value]);

        public void UpdateScrollViewItem(EBonusType bonus, bool selected)
        {
            // The stripe follows the bonus's place in GlobalBonuses, not the widget, so a row
            // keeps its shade when another widget shows it. A bonus not in the array gives -1, and
            // -1 % 2 is -1 in C#, so it gets none.
            shade.Active = Array.IndexOf(GlobalBonuses, bonus) % 2 == 0;
            title.Words = Named($"Effect/TYPE_TITLE_{bonus}");
            // Counts appear as whole numbers, the rest as percentages: P2 multiplies by 100, so
            // 0.125 reads 12.50 with a percent sign.
            value.Text = BonusManager.Instance.GetBonusValue(bonus).ToString(IsCount(bonus) ? "0" : "P2", Numbers.Culture);
        }
    }
}
