/*
 * Builds the picture of the film and keeps its countdown up to date. Build picks one of the shops
 * at random and sets its land, speaker, goods and words around the fields that change later. While
 * the film runs, ShowTime is called each frame and turns the watched seconds into the bar, the
 * ring and the number. Promise is called once from SetInfo and adds the reward at the foot.
 */
namespace Emberwild.Game;

public sealed partial class UIVillageNews
{
    public static readonly Template Template = new(nameof(UIVillageNews), static () => new UIVillageNews().Build());

    /// <summary>Who praises which shop, in which land; what is sold there floats on strings.</summary>
    private static readonly (EAttr Land, string Speaker, bool LooksLeft, string Goods)[] Shops =
        [(EAttr.Fire, "mugmoth", false, "707001"), (EAttr.Water, "kelpling", false, "707004"),
            (EAttr.Dark, "lampling", false, "707006"), (EAttr.Wind, "quillby", true, "707002")];

    private readonly Label seconds = new("numberBig") { Align = 0.5f, Zoom = 0.8f, Box = Box.Fill() };
    private readonly Ring left = new("goldLight") { Box = Box.Fill(5, 5, 5, 5) };
    private readonly Picture passed = new("BarFillGold") { Filled = 0, Box = Box.Fill(2, 2, 2, 2) };
    private readonly Tag closeIn = new("SubTab", "label", 44, 32) { Opacity = 0.92f, Box = Box.Pinned(1, 0, -44, 24) };
    private readonly Picture number = new("SkillSlot") { Box = Box.Pinned(1, 0, -19, 13, 66, 66) };
    private readonly Widget promised = new() { Box = Box.Fill() };
    private readonly CloseBtn leave;
    /// <summary>
    /// The number now displayed. It starts at 0, which differs from the first value of 5, so the
    /// first call of ShowTime fills in the texts.
    /// </summary>
    private int shown;

    private UIVillageNews()
    {
        // Hidden at first; ShowTime brings it out when MayLeave holds.
        leave = new(Close) { Active = false, Box = Box.Pinned(1, 0, -24, 18, 56, 56) };
        number.Children.Add([left, seconds]);
    }

    /// <summary>
    /// Makes the root widget and adds this screen to it as a component.
    /// </summary>
    private Widget Build()
    {
        // Counts from 0 for the table, while the texts count from 1: the first shop takes
        // UI/Ad_Shop1 and UI/Ad_Line1, hence shop + 1 below. A new shop needs both texts.
        int shop = World.Current.Looks.Range(0, Shops.Length);
        var (land, speaker, looksLeft, goods) = Shops[shop];
        var figure = new FigureView(speaker) { Skin = land.ToString(), Flipped = looksLeft, Zoom = 2.5f, Box = Box.At(372, 556) };
        return new()
        {
            Components = { this }, Touchable = true,
            Children =
            {
                // It stands still: the strings are tied to a roof.
                new Place($"AttrStage{land}") { Speed = 0, Scale = new(1.7f), Position = new(-198, -217) },
                Scene(figure, goods, shop + 1),
                new Panel("ShadeTop") { Opacity = 0.8f, Box = Box.Across(0, 124, -80, -80) },
                new Panel("ShadeBottom") { Opacity = 0.9f, Box = Box.AcrossFoot(0, 160, -80, -80) },
                new Tag("SubTab", "heading", 48, 0, "IconMenuNotice") { Words = T("UI/Ad_Title"), Ink = "goldLight", Box = Box.At(24, 22) },
                closeIn, number, leave, promised,
                new Panel("BarTrack") { Box = Box.AcrossFoot(14, 12, 24, 24), Children = { passed } },
            },
        };
    }

    private static Page Scene(FigureView speaker, string goods, int shop) => new()
    {
        Children =
        {
            new Glow("#FFE3A0", 0.6f).Around(360, 400, 380, 330), new Rays("#FFF3CE", 0.3f).Around(360, 390, 470),
            new FloatingGoods(goods) { Box = Box.At(0, 0, ScreenView.LeastWidth, ScreenView.LeastHeight) },
            new Glow("#3A1A2A", 0.6f).Around(372, 552, 150, 18), speaker,
            new Label("display", T($"UI/Ad_Shop{shop}")) { Colour = "goldLight", Zoom = 1.1f }.At(884, 118, 0.5f, 600),
            new Speech(T($"UI/Ad_Line{shop}")) { Box = Box.At(604, 160, 520, 82) },
        },
    };

    /// <summary>The cross takes the place of the number once she may leave.</summary>
    private void ShowTime()
    {
        // The bar runs over the whole film and the ring only over the part that must be seen:
        // after 2 seconds the bar is at 0.25 and the ring at 0.6.
        passed.Filled = watched / Length;
        left.Value = 1 - Math.Min(1, watched / LeastWatched);
        // Rounded up, so 4.2 watched seconds still show 1, and 0 comes just when MayLeave turns
        // true. The switch of the buttons below relies on that.
        int rest = (int)Math.Ceiling(LeastWatched - watched);
        // Texts and buttons change only with the whole number, not in each frame.
        if (rest == shown) return;
        shown = rest;
        (leave.Active, number.Active, closeIn.Active) = (MayLeave, !MayLeave, !MayLeave);
        seconds.Text = Numbers.Whole(rest);
        closeIn.Words = T("UI/Ad_Close", rest);
    }

    /// <summary>
    /// A default promise has a null icon, which the pattern turns away like an empty one; the place
    /// at the foot then stays empty.
    /// </summary>
    private void Promise(AdPromise promise)
    {
        if (promise.Icon is not { Length: > 0 } icon) return;
        promised.Children.Add(new Tag("PanelGlass", "heading", 82, 0, icon)
        {
            Words = promise.Text, Above = T("UI/Ad_After"), Box = Box.Pinned(0.5f, 1, 0, -42),
        });
    }
}
