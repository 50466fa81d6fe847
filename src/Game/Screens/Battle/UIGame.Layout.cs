namespace Emberwild.Game;

public sealed partial class UIGame
{
    /// <summary>Stretched this far, the shades grow faint at their ends, so these lie outside.</summary>
    private const float ShadeEnds = 80;

    /// <summary>Room for two lines of the chat.</summary>
    private const float WordsWide = 294, WordsHigh = 38;

    public static readonly Template Template = new(nameof(UIGame), static () => new UIGame().Build());

    private Canvas view = null!;
    private readonly Label tmpStage = new Label("hudTitle").At(210, 24, 0.5f, 380),
        tmpBestStage = new Label("hudSmall") { Colour = "goldLight" }.At(210, 48, 0.5f);
    private readonly WaveBulbBracket refWaveBulbBracket = new() { Box = Box.At(0, 60, 420, 30) };
    private readonly TotalStatusUI refTotalStatusUI = new() { Active = false, Box = Box.At(50, 62, 340, 26) };
    private readonly StageLimitTimeUI refStageLimitTimeUI = new() { Box = Box.At(400, 60, 84, 30) };
    private readonly SkillCastInfoUI dragonSkillInfo = new() { Box = Box.Pinned(0.5f, 1, 0, -134, 480, 52) };
    private readonly ToastTipRegression refToastTipRegression = new();
    private readonly ToastNotiIncubation refToastNotiIncubation = new();
    private readonly ToastTipCloudSave refToastTipCloudSave = new();
    private readonly Widget refRegressionInfo = new("RegressionInfo") { Active = false, Box = Box.Centre(400, 200) };
    private readonly Label tmpJumpStage = new("display") { Align = 0.5f };
    private readonly HudMedal[] medals = [.. Features.Medals.Select(static one => new HudMedal(one))];
    private readonly Row monthlyRewardGrid = new("MonthlyRewards") { Gap = 4, Box = Box.Pinned(1, 0, -18, 108, 0, 32) };
    private readonly Picture dropEventIcon = new Picture().At(22, 15, 30);
    private readonly Label tmpDropEventName = new Label("hudSmall") { Colour = "goldLight" }.At(42, 16, 0, 300);
    private readonly Button dropEvent = new("", "DropEvent") { Active = false, Box = Box.At(0, 0, 352, 30) };
    private readonly Label chatSender = new Label("labelSmall") { Plain = true, Colour = "#FF7032" }.At(48, 15, 0, 290);
    private readonly Label tmpChat = new("caption")
    {
        Plain = true, Wraps = true, LineHeight = WordsHigh / 2, AlignDown = 0, Colour = "cream", Box = Box.At(48, 26, WordsWide, WordsHigh),
    };
    private readonly Panel chatLine = new("SubTab") { Active = false, Box = Box.At(0, 0, 352, 68) };
    private readonly PackageBuffUI gameSpeedBuffUI = new("IconSpeed", "GameSpeed"), autoAttackBuffUI = new("IconAuto", "AutoAttack");
    private readonly PackageBuffUI stageJumpBuffUI = new("IconWarp", "StageJump");
    private readonly Button sleep = new("SubTab", "Sleep")
    {
        Stretches = true, Box = Box.At(0, 0, 42, 32), Children = { new Picture("IconMoonSleep").At(21, 16, 25) },
    };

    /// <summary>What is to be done next: the guide's mission and the story's.</summary>
    public Column Missions { get; } = new() { Gap = 6, Across = 0, Components = { new OneMissionOpen() } };

    public SelectDragonInfoUI RefSelectDragonInfo { get; } = new();
    public LordSkillPlate RefLordSkillPlate { get; } = new();
    public IncubationInfoUI RefIncubationInfo { get; } = new();

    private Node Build()
    {
        BindButtons();
        Missions.Children.Add([refToastTipRegression, refToastNotiIncubation, refToastTipCloudSave]);
        dropEvent.Children.Add([dropEventIcon, tmpDropEventName]);
        chatLine.Children.Add(
        [
            new Picture("IconMenuChat").At(24, 34, 28), chatSender, tmpChat, new Button(name: "Chat") { Do = UIChatMain.Switch, Box = Box.Fill() },
        ]);
        refRegressionInfo.Children.Add([new Label("hudTitle", T("UI/RegressionJump_Stage")).At(200, 40, 0.5f), tmpJumpStage]);
        ObjectSlider top = new() { PositionOffset = new(0, -130), Speed = 6 }, bottom = new() { PositionOffset = new(0, 160), Speed = 8 };
        SliderArray = [top, bottom];
        return new Node
        {
            Components = { this },
            Children =
            {
                (view = new Canvas(nameof(UIGame), DrawOrder.Overlay)
                {
                    Active = false,
                    Children =
                    {
                        new Panel("ShadeTop") { Opacity = 0.8f, Box = Box.Across(0, 124, -ShadeEnds, -ShadeEnds) },
                        new Panel("ShadeBottom") { Opacity = 0.85f, Box = Box.AcrossFoot(0, 130, -ShadeEnds, -ShadeEnds) },
                        BuildTop(top), BuildBottom(bottom), refRegressionInfo,
                    },
                }),
            },
        };
    }

    private void BindButtons()
    {
        gameSpeedBuffUI.Do = HandleBtnGameSpeed;
        autoAttackBuffUI.Do = HandleAutoAttack;
        stageJumpBuffUI.Do = OnClickWarpInfo;
        dropEvent.Do = HandleDropEvent;
        sleep.Do = static () => SleepMode.Instance.Lock();
        sleep.Explain(static () => new Explanation(T("UI/SleepMode_Title")));
    }

    private Widget BuildTop(ObjectSlider slider) => new("Top")
    {
        Components = { slider },
        Children =
        {
            new Row { Gap = 6, Box = Box.At(98, 61, 0, 32), Children = { gameSpeedBuffUI, autoAttackBuffUI, stageJumpBuffUI, sleep } },
            new Column { Gap = 6, Box = Box.At(20, 98, 280), Children = { RefIncubationInfo, Missions } },
            new Row { Gap = 14, Box = Box.Pinned(1, 0, -19, 11, 0, 84), Children = { medals } },
            monthlyRewardGrid,
            new Widget("Stage")
            {
                Box = Box.Pinned(0.5f, 0, 0, 0, 420, 96),
                Children = { tmpStage, tmpBestStage, refWaveBulbBracket, refTotalStatusUI, refStageLimitTimeUI },
            },
        },
    };

    private Widget BuildBottom(ObjectSlider slider) => new("Bottom")
    {
        Components = { slider },
        Children =
        {
            new Column { Gap = Space.Small, Across = 0, Box = Box.Pinned(0, 1, 20, -18, 352), Children = { RefSelectDragonInfo, dropEvent, chatLine } },
            RefLordSkillPlate.Build(), dragonSkillInfo,
        },
    };
}
