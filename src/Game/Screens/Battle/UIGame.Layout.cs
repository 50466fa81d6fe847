namespace Emberwild.Game;

public sealed partial class UIGame
{
    /// <summary>Stretched this far, the shades grow faint at their ends, so these lie outside.</summary>
    private const float ShadeEnds = 80;

    public static readonly Template Template = new(nameof(UIGame), Build);

    private Canvas view = null!;
    private readonly Label tmpStage = new Label("hudTitle").At(210, 24, 0.5f, 380), tmpBestStage = new Label("hudSmall") { Colour = "goldLight" }.At(210, 48, 0.5f);
    private readonly WaveBulbBracket refWaveBulbBracket = new() { Box = Box.At(0, 60, 420, 30) };
    private readonly TotalStatusUI refTotalStatusUI = new() { Active = false, Box = Box.At(50, 62, 340, 26) };
    private readonly StageLimitTimeUI refStageLimitTimeUI = new() { Box = Box.At(400, 60, 84, 30) };
    private readonly SkillCastInfoUI dragonSkillInfo = new() { Box = Box.Pinned(0.5f, 1, 0, -134, 480, 52) };
    private readonly ToastTipRegression refToastTipRegression = new();
    private readonly ToastNotiIncubation refToastNotiIncubation = new();
    private readonly ToastTipLevelUp tipLevelUp = new();
    private readonly ToastTipDeck tipDeck = new();
    private readonly HudMedal[] medals =
    [
        new(EContents.LoginReward, "IconMenuAttend", "UI/Game_LoginReward", OnClickMedal), new(EContents.TotalEvent, "IconMenuEvent", "UI/Game_Event", OnClickMedal),
    ];
    private readonly PackageBuffUI gameSpeedBuffUI = new("IconSpeed", "GameSpeed"), autoAttackBuffUI = new("IconAuto", "AutoAttack"), stageJumpBuffUI = new("IconWarp", "StageJump");

    public SelectDragonInfoUI RefSelectDragonInfoUI { get; } = new() { Box = Box.Pinned(0, 1, 20, -18, 280, 118) };
    public LordSkillPlate RefLordSkillPlate { get; private set; } = null!;

    private static Node Build()
    {
        var ui = new UIGame();
        Widget plate = LordSkillPlate.Build();
        plate.Box = Box.Pinned(0.5f, 1, 0, -12, 496, 102);
        ui.RefLordSkillPlate = plate.Get<LordSkillPlate>()!;
        ui.gameSpeedBuffUI.Pressed += ui.HandleBtnGameSpeed;
        ui.autoAttackBuffUI.Pressed += ui.HandleAutoAttack;
        ui.stageJumpBuffUI.Pressed += ui.OnClickWarpInfo;
        ObjectSlider top = new() { PositionOffset = new(0, -130), Speed = 6 }, bottom = new() { PositionOffset = new(0, 160), Speed = 8 };
        ui.SliderArray = [top, bottom];
        return new Node
        {
            Components = { ui },
            Children =
            {
                (ui.view = new Canvas(nameof(UIGame), DrawOrder.Overlay)
                {
                    Active = false,
                    Children =
                    {
                        new Panel("ShadeTop") { Opacity = 0.8f, Box = Box.Across(0, 124, -ShadeEnds, -ShadeEnds) },
                        new Panel("ShadeBottom") { Opacity = 0.85f, Box = new Box(new(0, 1), new(1, 1), new(0, 1), new(-ShadeEnds, 0), new(2 * ShadeEnds, 130)) },
                        new Widget("Top")
                        {
                            Components = { top },
                            Children =
                            {
                                new Row { Gap = 6, Box = Box.At(98, 61, 0, 32), Children = { ui.gameSpeedBuffUI, ui.autoAttackBuffUI, ui.stageJumpBuffUI } },
                                new Column { Gap = 6, Box = Box.At(20, 104, 280), Children = { ui.refToastNotiIncubation, ui.refToastTipRegression, ui.tipDeck, ui.tipLevelUp } },
                                new Row { Gap = 14, Box = Box.Pinned(1, 0, -19, 11, 0, 84), Children = { ui.medals } },
                                new Widget("Stage")
                                {
                                    Box = Box.Pinned(0.5f, 0, 0, 0, 420, 96),
                                    Children = { ui.tmpStage, ui.tmpBestStage, ui.refWaveBulbBracket, ui.refTotalStatusUI, ui.refStageLimitTimeUI },
                                },
                            },
                        },
                        new Widget("Bottom") { Components = { bottom }, Children = { ui.RefSelectDragonInfoUI, plate, ui.dragonSkillInfo } },
                    },
                }),
            },
        };
    }
}
