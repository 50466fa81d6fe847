namespace Emberwild.Game;

public sealed partial class UIIncubationResult
{
    public static readonly Template Template = new(nameof(UIIncubationResult), static () => new UIIncubationResult().Build());

    private readonly Picture eggIcon = new() { Middle = new(0.5f, 0.94f), Box = Box.Around(640, 400, 330, 330) };
    private readonly EffectView crack = new("EggCrack") { Waits = true, Silent = true, Zoom = 2.4f, Box = Box.At(640, 400) },
        hatch = new("") { Waits = true, Zoom = 2.2f, Box = Box.At(640, 470) };
    private readonly Widget egg = new(), light = new() { Opacity = 0 }, lastResult = new() { Active = false };
    private readonly SpineForUI dragon = new("Newborn") { High = 350, Room = new(340, 420), Opacity = 0, Box = Box.At(0, 90) };
    private readonly Ribbon ribbon = new(T("UI/IncubationResult_Title")) { Box = Box.Pinned(0.5f, 0, 0, 28, 0, 64) };
    private readonly Picture origin = new Picture().At(38, 30, 46);
    private readonly Label originName = new Label("label").At(68, 30, 0, 196),
        hint = new Label("hud", T("UI/IncubationResult_Close")) { Active = false }.At(640, 650, 0.5f, 500);
    private readonly DragonNameCard card = new() { Box = Box.At(908, 218, 330) };
    private readonly CloseBtn btnClose;

    private UIIncubationResult() => btnClose = new CloseBtn(Close) { Active = false, Box = Box.AroundPin(1, 0, -58, 56, 56, 56) };

    private Widget Build()
    {
        egg.Children.Add([new Glow("#FFE3A0", 0.8f).Around(640, 380, 260, 250), eggIcon, crack]);
        light.Children.Add(
        [
            new Glow("#FFD27A", 0.85f).Around(640, 400, 460, 420),
            new Rays("#FFF0C0", 0.42f).Around(640, 400, 720), new Glow("#3A1408", 0.8f).Around(640, 556, 210, 34),
        ]);
        hatch.Children.Add(dragon);
        lastResult.Children.Add([ribbon, new Panel("ToastPill") { Box = Box.At(24, 26, 280, 60), Children = { origin, originName } }, card]);
        return new Widget
        {
            Components = { this }, Touchable = true,
            Children =
            {
                new Place("Incubator"), new Fill("#2A0F2270"),
                new Button(name: "Skip") { Do = Back, Sound = "" },
                new Page { Children = { light, egg, hatch, lastResult, hint } }, btnClose,
            },
        };
    }
}
