/*
 * Shows the lord in flight before a rushing land, with the stage and the gold beside him and a
 * white sheet over everything. It keeps no time of its own: whoever opens it drives lord, stage,
 * gold and whiteness through the public setters. Open gives null when there is no UIManager, so
 * callers have to allow for that.
 */
namespace Emberwild.Game;

/// <summary>Stages rush by behind the lord, until all is white.</summary>
public sealed class UIRegressionJump : ZelmarUI
{
    private static readonly Template Template = new(nameof(UIRegressionJump), static () => new UIRegressionJump().Build());

    private const float Rush = 14;

    /// <summary>
    /// Reads the land when the screen is made, so a later change of CurrStageAttr doesn't alter a
    /// jump under way.
    /// </summary>
    private readonly Place land = new($"AttrStage{StagesData.Instance.CurrStageAttr}") { Speed = Rush };
    private readonly SpineForUI lordSpine = new("Lord") { High = 470, Rotation = -5, Touchable = false, Box = Box.At(470, 590) };
    /// <summary>
    /// Three ghosts, each further left, lower and fainter than the last: the first at x 396 with
    /// opacity 0.165, the third at x 248 with 0.095.
    /// </summary>
    private readonly FigureView[] trail = [.. Enumerable.Range(1, 3)
        .Select(static i => new FigureView { Animation = "fly_fast", Opacity = 0.2f - i * 0.035f, Box = Box.At(470 - i * 74, 590 + i * 5) })];
    private readonly Label jumpStage = new Label("display") { Colour = "goldLight", Zoom = 3.3f }.At(960, 304, 0.5f, 600),
        getGold = new("number") { Colour = "goldLight", Zoom = 1.2f };
    private readonly Panel goldObject = new("PanelGlass") { Active = false, Box = Box.At(824, 414, 272, 92) };
    /// <summary>
    /// Comes last among the children, so that it covers land, lord and numbers as it whitens.
    /// </summary>
    private readonly Fill backGround = new("#FFFFFF") { Opacity = 0 };

    private Widget Build()
    {
        // Subscribed while building, before a caller can hand over a lord, so that the arrival
        // isn't missed.
        lordSpine.Arrived += ShowTrail;
        goldObject.Children.Add(
        [
            new Label("labelSmall", T("UI/RegressionJump_Gold")).At(136, 22, 0.5f, 240),
            new Row
            {
                Gap = 10, Along = 0.5f, Box = Box.At(0, 40, 272, 40), Children = { new Picture("IconSmallGold01") { Box = Box.At(0, 0, 0, 40) }, getGold },
            },
        ]);
        return new()
        {
            Components = { this }, Touchable = true,
            Children =
            {
                land, new Streaks(),
                new Page
                {
                    Children =
                    {
                        new Glow("#FFF6D8", 0.8f).Around(470, 380, 460, 320), trail, lordSpine, new Rays("#FFFFFF", 0.55f).Around(960, 300, 300),
                        new Label("hudTitle", T("UI/RegressionJump_Stage")) { Zoom = 1.15f }.At(960, 200, 0.5f, 300), jumpStage, goldObject,
                    },
                },
                backGround,
            },
        };
    }

    /// <summary>None without screens.</summary>
    public static UIRegressionJump? Open() => UIManager.InstanceOrNone is null ? null : UIManager.Open<UIRegressionJump>(Template, onStack: false);

    public void SetDragonInfo(DragonLord? lord)
    {
        // Without a lord no figure is asked for here.
        if (lord is not null) lordSpine.ChangeCommonSpineAsset(lord.Code, "fly_fast");
    }

    private void ShowTrail()
    {
        // The ghosts have no figure of their own; they take the lord's, and his zoom so that the
        // sizes agree.
        foreach (var ghost in trail) (ghost.Zoom, ghost.Figure) = (lordSpine.Zoom, lordSpine.Shown);
    }

    public void SetGold(bool show, int gold)
    {
        goldObject.Active = show;
        getGold.Text = Numbers.Whole(gold);
    }

    /// <summary>
    /// At least three digits: 7 becomes 007, while 1234 stays as it is.
    /// </summary>
    public void SetRegressionText(int stage) => jumpStage.Text = stage.ToString("D3", Numbers.Culture);

    /// <param name="blend">how white it is</param>
    public void SetBackColor(float blend) => backGround.Opacity = Math.Clamp(blend, 0, 1);
}
