namespace Emberwild.Game;

public sealed partial class UISetting
{
    public static readonly Template Template = new(nameof(UISetting), static () => new UISetting().Build());

    private const float Left = 20, Right = 428, Wide = 384;
    private static readonly int[] FrameRates = [30, 60];

    private readonly Picture portrait = new Picture().At(192, 174, 176);
    private readonly Label name = new Label("screenTitle").At(192, 300, 0.5f, 340), account = new Label("labelSmall") { Align = 0.5f, Box = Box.Fill(12, 0, 12) };
    private readonly Label serverName = new Label("label").At(356, 538, 1, 190), version = new Label("label").At(356, 580, 1, 190);
    private readonly Toggle music = Switch("Music", static on => Choose(PrefsKeys.bgm, on)), effects = Switch("Effects", static on => Choose(PrefsKeys.sfx, on));
    private readonly Toggle hitEffects = Switch("HitEffects", static on => Choose(PrefsKeys.HitVfx, on)), fullScreen = Switch("FullScreen", HandleFullScreen);
    private readonly SubTabs frameRate = new("30", "60") { Box = Box.Pinned(1, 0.5f, -4, 0, 150, 44) };
    private readonly SubTabs language = new(T("UI/Setting_Korean"), T("UI/Setting_English")) { Box = Box.Pinned(1, 0.5f, -4, 0, 330, 44) };

    private Widget Build() => new()
    {
        Components = { this }, Touchable = true,
        Children =
        {
            new Place("Calm"), new Fill("#00000050"), new Header(T("UI/Setting_Title"), Back),
            new Page { Children = { Keeper(), Choices(), Doors() } },
        },
    };

    private Panel Keeper() => new()
    {
        Box = Box.At(24, 80, Wide, 620),
        Children =
        {
            new Glow("#FFE38A", 0.5f).Around(192, 174, 130, 120), portrait, name,
            new Button("BtnRound", "Name") { Do = OnClickName, Box = Box.Around(278, 238, 52, 52), Children = { new Picture("IconEdit").At(26, 25, 30) } },
            new Panel("SubTab") { Box = Box.At(Left, 340, 344, 42), Children = { account } },
            new Label("labelSmall", T("UI/Setting_Server")) { Colour = "muted" }.At(28, 538, 0, 140), serverName,
            new Label("labelSmall", T("UI/Setting_Version")) { Colour = "muted" }.At(28, 580, 0, 140), version,
        },
    };

    private Panel Choices() => new()
    {
        Box = Box.At(424, 80, 832, 372),
        Children =
        {
            new Label("heading", T("UI/Setting_Sound")) { Colour = "goldLight" }.At(24, 32, 0, 300),
            Line("IconMusic", "UI/Setting_Music", Left, 78, music), Line("IconSound", "UI/Setting_Effects", Right, 78, effects),
            new Label("heading", T("UI/Setting_Picture")) { Colour = "goldLight" }.At(24, 164, 0, 300),
            Line("IconStar", "UI/Setting_HitEffects", Left, 212, hitEffects), Line("IconEye", "UI/Setting_Fullscreen", Right, 212, fullScreen),
            Line("IconSpeed", "UI/Setting_FrameRate", Left, 268, frameRate),
            Line("IconGlobe", "UI/Setting_Language", Left, 328, language, 792),
        },
    };

    private static Panel Doors() => new()
    {
        Box = Box.At(424, 468, 832, 232),
        Children =
        {
            new Row
            {
                Gap = 12, Box = Box.At(20, 20, 0, 192),
                Children =
                {
                    Door("IconMenuQuest", "UI/Setting_Terms", OnClickShowPolicy), Door("IconLock", "UI/Setting_Privacy", OnClickShowPersonal),
                    Door("IconExit", "UI/Setting_Quit", ApplicationManager.AskToQuit),
                },
            },
        },
    };

    private static Toggle Switch(string name, Action<bool> switched) => new("Toggle", name) { OnSwitch = switched, Box = Box.Pinned(1, 0.5f, -4, 0, 76, 36) };

    /// <summary>What can be chosen, with the control at the line's right end.</summary>
    private static Widget Line(string icon, string text, float left, float middle, Widget control, float wide = Wide) => new()
    {
        Box = Box.At(left, middle - 22, wide, 44),
        Children = { new Picture(icon).At(22, 22, 36), new Label("label", T(text)).At(52, 22, 0, 200), control },
    };

    private static Button Door(string icon, string text, Action open) => new("MenuTile", text[(text.IndexOf('_') + 1)..])
    {
        Do = open, Box = Box.At(0, 0, 256, 192),
        Children = { new Picture(icon).At(128, 78, 72), new Label("label", T(text)).At(128, 152, 0.5f, 236) },
    };
}
