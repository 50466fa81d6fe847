using System.Numerics;

namespace Emberwild.Game;

public sealed partial class UISummonResult
{
    public static readonly Template Template = new(nameof(UISummonResult), static () => new UISummonResult().Build());

    private readonly Ribbon ribbon = new() { Box = Box.Pinned(0.5f, 0, 0, 30, 0, 64) };
    private readonly Glow light = new Glow("#FFC63C", 0.95f).Around(640, 330, 480, 430);
    private readonly EffectView effect = new("") { Waits = true, Silent = true, Zoom = 1.8f, Box = Box.At(640, 360) };
    private readonly SpineForUI spineDragon = new() { Opacity = 0, Room = new(300, 380), Box = Box.At(0, 142) };
    private readonly Speech firstWords = new(LocalizeText.OneOf("UI/SummonResult_Grown")) { Opacity = 0, Scale = new(1.2f), Box = Box.At(800, 150, 0, 52) };
    private readonly Picture itemRelic = new Picture { Opacity = 0 }.At(0, -50, 250);

    /// <summary>The ages before, the last one first. Until the new one comes that one stands in the middle.</summary>
    private readonly SpineForUI[] younger =
    [
        new() { TakesInput = false, FadesAsOne = true, High = 200, Position = new(330, 0), Scale = new(1.5f), Box = Box.At(110, 200, 400, 300) },
        new() { TakesInput = false, FadesAsOne = true, High = 130, Opacity = 0, Box = Box.At(-10, 246, 300, 250) },
    ];

    private readonly Picture iconRank = new() { Box = Box.At(0, 0, 0, 50) };
    private readonly Label name = new("display") { Zoom = 0.86f };
    private readonly UISummonResultSubInfo subInfo = new() { Opacity = 0, Box = Box.At(360, 578, 560, 110) };
    private readonly Label spares = new Label("hud") { Opacity = 0 }.At(640, 705, 0.5f, 900);
    private readonly CloseBtn btnClose;
    private readonly Row title;

    private UISummonResult()
    {
        btnClose = new(Close) { Active = false, Box = Box.AroundPin(1, 0, -44, 58, 56, 56) };
        title = new Row { Opacity = 0, Gap = Space.Small, Along = 0.5f, Box = Box.At(40, 514, 1200, 52), Children = { iconRank, name } };
        effect.Children.Add([new Glow("#07152A", 0.85f).Around(0, 134, 230, 34), itemRelic, spineDragon]);
    }

    private Widget Build() => new()
    {
        Components = { this }, Touchable = true,
        Children =
        {
            new Place("Calm"), new Fill("#1A1446A0"), Skipper,
            new Page { Children = { light, new Rays("#FFE9A6", 0.5f).Around(640, 330, 760), younger, effect, firstWords, title, subInfo, spares } },
            ribbon, btnClose,
        },
    };
}
