/*
 * Lays out one popup for two boosts, game speed and auto attack, which differ in their boost,
 * texts, figure and icon. Each template makes its own popup and calls Build. Build connects the
 * buttons to their handlers and stacks three rows: watching an ad, paying diamonds, and going to
 * the shop for the lasting item.
 */
namespace Emberwild.Game;

public sealed partial class UIConveniencePopup
{
    /// <summary>
    /// Shared by the buttons of all three rows; 24 + 56 / 2 = 52 is the middle of a row 104 high.
    /// </summary>
    private static readonly Box Button = Box.At(318, 24, 164, 56);

    public static readonly Template GameSpeed = new("UIGameSpeed",
        static () => new UIConveniencePopup(Boost.GameSpeed, "GameSpeed").Build("vanehawk", "ShopSpeed"));
    public static readonly Template AutoAttack = new("UIAutoAttack",
        static () => new UIConveniencePopup(Boost.AutoAttack, "AutoAttack").Build("drumbeetle", "ShopAuto"));

    private readonly Panel film = new("ListRow") { Box = Box.At(30, 50, 500, 104) }, bought = new("ListRow") { Box = Box.At(30, 164, 500, 104) };
    private readonly Label filmTitle = new("heading"), boughtTitle = new("heading"), remainTime = new Label("label") { Colour = "good" }.At(152, 70, 0, 160);
    /// <summary>
    /// Holds the clock and the remaining time, and takes no input itself.
    /// </summary>
    private readonly Widget rest = new() { TakesInput = false };
    private readonly PayableButton price = new(name: "Diamonds") { Box = Button };

    private PopupGround Build(string friend, string icon)
    {
        price.Buy = OnClickDia;
        (filmTitle.Words, boughtTitle.Words) = (Text("Ad"), Text("Diamond"));
        rest.Children.Add([new Picture("IconClock").At(134, 70, 25), remainTime]);
        // Rows start at 50, 164 and 278, a step of 104 plus a gap of 10.
        film.Children.Add(
        [
            .. Portrayed(icon), filmTitle, new ActionButton(Look.Green, T("UI/Common_Free"), "IconMenuAd", "Ad") { Do = OnClickAds, Box = Button },
        ]);
        bought.Children.Add([.. Portrayed(icon), boughtTitle, price, rest]);
        return new(this, new PopupFrame(Text("Title"), 560, 420, Close)
        {
            Children =
            {
                new FigureView(friend) { Animation = "attack", Zoom = 0.56f, Box = Box.At(74, 26) },
                film, bought,
                new Panel("ListRow")
                {
                    Box = Box.At(30, 278, 500, 104),
                    Children =
                    {
                        Portrayed($"{boost.ForGood}"), new Label("heading", Text("ForGood")).At(122, 36, 0, 184),
                        new Label("caption", Words.From(() => ItemsData.Instance.GetItemName(boost.ForGood))) { Colour = "creamSoft" }.At(122, 70, 0, 190),
                        new ActionButton(Look.Blue, T("UI/Common_Go"), "IconMenuShop", "Package") { Do = OnClickPackage, Box = Button },
                    },
                },
            },
        });
    }

    /// <summary>
    /// Makes new widgets on every call, so the rows don't share a picture or its glow.
    /// </summary>
    private static Widget[] Portrayed(string icon) => [new Glow("#FFE3A0", 0.45f).Around(62, 52, 54, 48), new Picture(icon).At(62, 50, 78)];

    /// <summary>
    /// The popup's name picks the text: with GameSpeed, the part Ad becomes UI/GameSpeed_Ad. Both
    /// popups therefore need the same set of parts.
    /// </summary>
    private Words Text(string part) => T($"UI/{name}_{part}");
}
