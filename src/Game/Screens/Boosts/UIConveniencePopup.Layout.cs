namespace Emberwild.Game;

public sealed partial class UIConveniencePopup
{
    private const float ButtonLeft = 318, ButtonTop = 24, ButtonWide = 164, ButtonHigh = 56;

    public static readonly Template GameSpeed = new("UIGameSpeed", static () => new UIConveniencePopup(Boost.GameSpeed, "GameSpeed").Build("vanehawk", "ShopSpeed"));
    public static readonly Template AutoAttack = new("UIAutoAttack", static () => new UIConveniencePopup(Boost.AutoAttack, "AutoAttack").Build("drumbeetle", "ShopAuto"));

    private readonly Panel bought = new("ListRow") { Box = Box.At(30, 164, 500, 104) };
    private readonly Label boughtTitle = new("heading"), remainTime = new Label("label") { Colour = "good" }.At(152, 70, 0, 160);
    private readonly Picture clock = new Picture("IconClock").At(134, 70, 25);
    private readonly PayableButton price = new(name: "Diamonds") { Box = Box.At(ButtonLeft, ButtonTop, ButtonWide, ButtonHigh) };

    private PopupGround Build(string friend, string icon)
    {
        price.Buy = OnClickDia;
        bought.Children.Add([.. Portrayed(icon), boughtTitle, clock, remainTime, price]);
        return new(this, new PopupFrame(Text("Title"), 560, 420, Close)
        {
            Children =
            {
                new FigureView(friend) { Animation = "attack", Zoom = 0.56f, Box = Box.At(74, 26) },
                Offer(50, icon, "Ad", new ActionButton(Look.Green, T("UI/Common_Free"), "IconMenuAd", "Ad") { Do = OnClickAds }),
                bought,
                Offer(278, $"{boost.ForGood}", "ForGood", new ActionButton(Look.Blue, T("UI/Common_Go"), "IconMenuShop", "Package") { Do = OnClickPackage },
                    Words.From(() => ItemsData.Instance.GetItemName(boost.ForGood))),
            },
        });
    }

    private Panel Offer(float top, string icon, string title, ActionButton button, Words note = default)
    {
        bool hasNote = note.MayChange;
        button.Box = Box.At(ButtonLeft, ButtonTop, ButtonWide, ButtonHigh);
        var offer = new Panel("ListRow") { Box = Box.At(30, top, 500, 104), Children = { Portrayed(icon), new Label("heading", Text(title)).At(122, hasNote ? 36 : 52, 0, 184), button } };
        if (hasNote) offer.Children.Add(new Label("caption", note) { Colour = "creamSoft" }.At(122, 70, 0, 190));
        return offer;
    }

    private static Widget[] Portrayed(string icon) => [new Glow("#FFE3A0", 0.45f).Around(62, 52, 54, 48), new Picture(icon).At(62, 50, 78)];

    private Words Text(string part) => T($"UI/{name}_{part}");
}
