/*
 * Builds the parts of the shop card once, in the constructor, and places them in one of two shapes
 * that stays fixed for the card's life. Lay runs at the end of SetInfo and reads what that left
 * behind: sold, locked, shown, end and whether the ribbon is active. It must therefore come after
 * them. Places are counted from Narrow or Wide, not from the panel's own size.
 */
namespace Emberwild.Game;

public sealed partial class UIShopItem
{
    /// <summary>Many fill a page; up to four have room for the whole story.</summary>
    public static readonly System.Numerics.Vector2 Narrow = new(240, 300), Wide = new(494, 298);

    private readonly bool wide;
    private readonly Label title, desc, limit, rest = new("caption"), note = new("heading") { Align = 0.5f, Wraps = true };
    private readonly Glow light = new("#FFE3A0", 0.55f);
    private readonly Picture icon = new(), badge = new(), sign = new();
    /// <summary>
    /// Made once and refilled for each product. ShowContents switches on only the first of them, as
    /// many as shown says.
    /// </summary>
    private readonly UIRewardItem[] contents = [.. Enumerable.Range(0, MostContents).Select(static i => new UIRewardItem($"Content{i}"))];
    private readonly PayableButton buy = new(name: "Buy");
    private readonly Panel ribbon = new("BonusFlag"), shade = new("CardShade");
    private readonly Label bonus = new("buttonSmall") { Align = 0.5f, Box = Box.Fill(12, 0, 4) };

    public UIShopItem(bool wide) : base(name: nameof(UIShopItem))
    {
        this.wide = wide;
        title = new Label(wide ? "heading" : "label") { Zoom = wide ? 1.1f : 1 };
        desc = wide ? new Label("body") { AlignDown = 0 } : new Label("caption") { Align = 0.5f, Colour = "creamSoft", LineHeight = 19 };
        limit = new Label(wide ? "labelSmall" : "caption");
        ribbon.Children.Add(bonus);
        Children.Add([light, icon, title, desc, .. contents, limit, rest, buy, badge, ribbon, shade, sign, note]);
        // Without an end the default date lies far in the past, so the countdown stands at 0 from
        // the start and never calls SetInfo. It does so only when a real end runs down to 0.
        countdown = new Countdown(() => end ?? default, SetInfo, ShowLimit);
        rest.Add(countdown);
        buy.Buy = HandleBtnBuy;
    }

    private void Lay()
    {
        if (wide) LayWide();
        else LayNarrow();
        badge.At(34, 2, 30);
    }

    private void LayNarrow()
    {
        float width = Narrow.X, height = Narrow.Y;
        // Shut cards hide the description, which leaves the picture room to be larger and lower.
        bool shut = sold || locked;
        title.At(width / 2, 25, 0.5f, width - 44);
        light.Around(width / 2, 76, 80, 62);
        icon.At(width / 2, shut ? 86 : 76, shut ? 96 : 80);
        desc.Active = !shut;
        // What brings nothing to show has more room to explain itself.
        desc.Box = Box.At(14, 116, width - 28, shown == 0 ? 96 : 50);
        // Centres the row: with three things the left edges are 49, 98 and 147, so it spans 49 to
        // 191 around the middle at 120.
        for (int i = 0; i < shown; i++) contents[i].Box = Box.At(width / 2 + (i - (shown - 1) / 2f) * 49 - 22, 169, 44, 44);
        // Here ShowLimit puts the limit into the rest label, together with the time.
        limit.Active = false;
        rest.At(width / 2, 227, 0.5f, width - 24);
        buy.Box = Box.At(18, height - 60, width - 36, 48);
        ribbon.Box = Box.At(width - 82, 48, 86, 32);
        // When sold the shade ends at 237, just above the button at 240, which stays uncovered.
        shade.Box = Box.At(3, 3, width - 6, height - (sold ? 66 : 6));
        shade.Opacity = sold ? 0.85f : 1;
        sign.At(width / 2, sold ? 86 : 84, sold ? 64 : 60);
        note.Box = sold ? Box.At(15, 128, width - 30, 30) : Box.At(16, 116, width - 32, 56);
    }

    private void LayWide()
    {
        float width = Wide.X, height = Wide.Y;
        // Of a single thing for good its picture says enough.
        bool alone = shown == 0, runs = sold && Product!.Term == EShopTerm.loginreward;
        float down = alone ? 36 : 0, middle = alone ? 118 : 110, pastRibbon = ribbon.Active ? 78 : 0;
        light.Around(108, middle, 122, 108);
        icon.At(108, middle, alone ? 172 : 146);
        title.At(206, 40 + down, 0, width - 226 - pastRibbon);
        desc.Box = Box.At(206, 62 + down, width - 226 - (alone ? 0 : pastRibbon), 100);
        // Measured at the same width as the box above, so the row of contents starts below the
        // real text. A text 90 high puts it at 162, a short one at 122. No need to add down, which
        // is 0 whenever there are contents.
        float text = desc.Measure(width - 226 - (alone ? 0 : pastRibbon)).Y;
        for (int i = 0; i < shown; i++) contents[i].Box = Box.At(206 + i * 66, 72 + Math.Max(text, 50), 60, 60);
        limit.Active = !runs;
        // Moves up from 47 to 58 above the foot when a time stands below it.
        limit.At(108, height - (end is null ? 47 : 58), 0.5f, 176);
        rest.Style = runs ? "label" : "caption";
        rest.Colour = runs ? "good" : null;
        rest.At(108, height - (runs ? 47 : 36), 0.5f, 176);
        buy.Box = Box.At(206, height - 74, width - 226, 54);
        ribbon.Box = Box.At(width - 82, 48, 86, 32);
        shade.Box = Box.At(3, 3, width - 6, height - (sold ? 84 : 6));
        shade.Opacity = runs ? 0.45f : sold ? 0.8f : 1;
        sign.At(sold ? 108 : width / 2, sold ? middle - (alone ? 0 : 10) : 110, sold ? 84 : 70);
        // This can only switch the note off, so ShowWhatIsInTheWay has to set it afresh before
        // each layout.
        note.Active &= !sold || !alone;
        note.Box = sold ? Box.At(20, middle + 42, 176, 30) : Box.At(60, 150, width - 120, 56);
    }
}
