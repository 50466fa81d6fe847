/*
 * Lays out the settings screen: declares its controls, and Build hangs them in three panels,
 * Keeper on the left, Choices and Outside one above the other on the right. Controls that the
 * other parts fill or switch are fields; fixed headings, icons and doors are made on the spot.
 * Handlers that need the screen itself are attached while the panels are built, because a field
 * initializer can't reach instance methods. ArrangeKeeper does its work later, when ShowAccount
 * knows whether there is anything to link.
 */
namespace Emberwild.Game;

public sealed partial class UISetting
{
    public static readonly Template Template = new(nameof(UISetting), static () => new UISetting().Build());

    /// <summary>
    /// Two columns in panels 832 wide: the right one ends at 428 + 384 = 812, which leaves the same
    /// margin of 20 as on the left.
    /// </summary>
    private const float Left = 20, Right = 428, Wide = 384;

    private readonly PortraitPicture portrait = new();
    private readonly Picture accountKind = new() { Box = Box.At(0, 0, 30, 30) };
    private readonly Label name = new("screenTitle"), account = new("labelSmall");
    private readonly Panel accountLine = new("SubTab");
    private readonly Label server = new("labelSmall", T("UI/Setting_Server")) { Colour = "muted" }, serverName = new("label");
    private readonly Label build = new("labelSmall", T("UI/Setting_Version")) { Colour = "muted" }, version = new("label");
    /// <summary>
    /// Holds heading, button and note of the link block, so that ShowAccount hides them together.
    /// The note is also switched by itself, as only guests get it.
    /// </summary>
    private readonly Widget linking = new();
    private readonly ActionButton link = new(Look.Gold, "", "IconGamepad", "Link") { Box = Box.At(24, 368, 336, 62) };
    private readonly Label linkNote = new("caption", T("UI/Login_GuestNote")) { Wraps = true, Align = 0.5f, AlignDown = 0, Box = Box.At(28, 436, 328, 48) };
    private readonly ActionButton logOut = new(Look.Red, T("UI/Setting_LogOut"), "IconExit", "LogOut") { Box = Box.At(24, 550, 336, 54) };
    private readonly SwitchButton music = Switch("Music", static on => Choose(PrefsKeys.bgm, on)),
        effects = Switch("Effects", static on => Choose(PrefsKeys.sfx, on));
    /// <summary>
    /// Full screen isn't kept among the settings like the other switches: HandleFullScreen sets it
    /// on the system directly.
    /// </summary>
    private readonly SwitchButton hitEffects = Switch("HitEffects", static on => Choose(PrefsKeys.HitVfx, on)),
        fullScreen = Switch("FullScreen", HandleFullScreen);
    /// <summary>
    /// The first of each pair is what OnToggle receives and parses as a whole number, so it must
    /// stay one.
    /// </summary>
    private readonly RadioButton frameRate = new(("30", "30"), ("60", "60")) { Box = Box.Pinned(1, 0.5f, -4, 0, 150, 44) };
    /// <summary>
    /// The keys must be names of ELanguage: the current language is selected by its name, and the
    /// chosen key goes through Enum.Parse, which throws on an unknown one.
    /// </summary>
    private readonly RadioButton language = new(("KOR", T("UI/Setting_Korean")), ("ENG", T("UI/Setting_English")))
    {
        Box = Box.Pinned(1, 0.5f, -4, 0, 330, 44),
    };
    private readonly TextField coupon = new(T("UI/Setting_CouponHolder"), "Coupon") { Limit = 40, Accepts = MayStandInCoupon, Box = Box.At(204, 16, 448, 54) };
    private readonly ActionButton useCoupon = new(Look.Blue, T("UI/Setting_CouponUse"), name: "UseCoupon") { Box = Box.At(666, 16, 146, 54) };

    private ScreenGround Build() => new(this, T("UI/Setting_Title"), new Page { Children = { Keeper(), Choices(), Outside() } });

    /// <summary>Without an account to link everything gets more room.</summary>
    private void ArrangeKeeper(bool links)
    {
        // With links the facts stand at 272 and 304, above the link heading at 348. Without, low
        // is 64: the portrait grows from 128 to 192, and the facts move to 361.6 and 407.6, into
        // the room the hidden block leaves.
        float low = links ? 0 : 64, facts = 272 + low * 1.4f, next = facts + (links ? 32 : 46);
        portrait.At(192, 88 + low / 2, 128 + low);
        name.At(192, 178 + low, 0.5f, 340);
        accountLine.Box = Box.At(Left, 202 + low, 344, 42);
        server.At(28, facts, 0, 140);
        serverName.At(360, facts, 1, 190);
        build.At(28, next, 0, 140);
        version.At(360, next, 1, 190);
    }

    /// <summary>
    /// Portrait, name, account line and the two facts are added without a place of their own; they
    /// get it from ArrangeKeeper, through ShowAccount in OnPreStart. Call this once per screen,
    /// since it adds children to fields.
    /// </summary>
    private Panel Keeper()
    {
        logOut.Do = OnClickLogOut;
        accountLine.Children.Add(new Row { Along = 0.5f, Gap = 8, Box = Box.Fill(12, 0, 12), Children = { accountKind, account } });
        link.Do = OnClickGooglePlayLink;
        linking.Children.Add([new Label("label", T("UI/Setting_Link")) { Colour = "goldLight" }.At(192, 348, 0.5f, 330), link, linkNote]);
        return new()
        {
            Box = Box.At(24, 80, Wide, 620),
            Children =
            {
                new Glow("#FFE38A", 0.5f).Around(192, 90, 110, 90), portrait, name, accountLine, server, serverName, build, version, linking,
                new ActionButton(Look.Blue, T("UI/Setting_Backup"), "IconSave",
                    "Backup") { Do = static () => Features.Backup.Open(), Box = Box.At(24, 486, 336, 54) }, logOut,
            },
        };
    }

    /// <summary>
    /// Numbers given to Line are the middles of 44 high rows, so 78 covers 56 to 100. Language
    /// takes 792, both columns: in a row of 384 its control, 330 wide, would start at 50 and cover
    /// the title.
    /// </summary>
    private Panel Choices() => new()
    {
        Box = Box.At(424, 80, 832, 372),
        Children =
        {
            new Label("heading", T("UI/Setting_Sound")) { Colour = "goldLight" }.At(24, 32, 0, 300),
            Line("IconMusic", "UI/Setting_Music", Left, 78, music), Line("IconSound", "UI/Setting_Effects", Right, 78, effects),
            new Fill("#7FB9D344") { Box = Box.At(24, 124, 784, 1.5f) },
            new Label("heading", T("UI/Setting_Picture")) { Colour = "goldLight" }.At(24, 164, 0, 300),
            Line("IconStar", "UI/Setting_HitEffects", Left, 212, hitEffects), Line("IconEye", "UI/Setting_Fullscreen", Right, 212, fullScreen),
            Line("IconSpeed", "UI/Setting_FrameRate", Left, 268, frameRate),
            Line("IconGlobe", "UI/Setting_Language", Left, 328, language, 792),
        },
    };

    /// <summary>A coupon, and doors to what lies outside the game.</summary>
    private Panel Outside()
    {
        // Button and text field share one handler, and with it the check for empty text and the
        // wait between two coupons.
        useCoupon.Do = coupon.Submit = OnClickCoupon;
        // Only the look changes. The button can be pressed with an empty field too, and
        // OnClickCoupon then leads to the field.
        coupon.Written += written => useCoupon.Look = written.Length > 0 ? Look.Gold : Look.Blue;
        return new()
        {
            Box = Box.At(424, 468, 832, 232),
            Children =
            {
                new Picture("IconTicket").At(42, 42, 46), new Label("heading", T("UI/Setting_Coupon")).At(72, 42, 0, 120), coupon, useCoupon,
                new Row
                {
                    Gap = 8, Box = Box.At(20, 88, 0, 126),
                    Children =
                    {
                        Door("IconMenuChat", "UI/Setting_Community", OnClickCommunity), Door("IconMenuMail", "UI/Setting_Contact", OnClickSendMail),
                        Door("IconMenuQuest", "UI/Setting_Terms", OnClickShowPolicy), Door("IconLock", "UI/Setting_Privacy", OnClickShowPersonal),
                        Door("IconExit", "UI/Setting_Quit", ApplicationManager.AskToQuit),
                    },
                },
            },
        };
    }

    private static SwitchButton Switch(string name, Action<bool> switched) =>
        new("Toggle", name) { OnSwitch = switched, Box = Box.Pinned(1, 0.5f, -2, 0, 78, 43) };

    /// <summary>What can be chosen, with the control at the line's right end.</summary>
    private static Widget Line(string icon, string text, float left, float middle, Widget control, float wide = Wide) => new()
    {
        Box = Box.At(left, middle - 22, wide, 44),
        Children = { new Picture(icon).At(22, 22, 36), new Label("label", T(text)).At(52, 22, 0, 200), control },
    };

    /// <summary>
    /// The button's name is what follows the first underscore of the text key: "UI/Setting_Terms"
    /// gives "Terms". A key without one is used whole, as IndexOf gives -1 and the range then
    /// starts at 0. Five doors of 152 with gaps of 8 fill 792, the width between the panel's
    /// margins.
    /// </summary>
    private static Button Door(string icon, string text, Action open) => new("MenuTile", text[(text.IndexOf('_') + 1)..])
    {
        Do = open, Box = Box.At(0, 0, 152, 126),
        Children = { new Picture(icon).At(76, 48, 56), new Label("label", T(text)).At(76, 102, 0.5f, 136) },
    };
}
