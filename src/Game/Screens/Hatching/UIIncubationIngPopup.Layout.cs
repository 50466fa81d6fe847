namespace Emberwild.Game;

public sealed partial class UIIncubationIngPopup
{
    public static readonly Template Template = new(nameof(UIIncubationIngPopup), static () => new UIIncubationIngPopup().Build());

    private readonly Panel egg = new("PanelDeep") { Box = Box.At(28, 50, 268, 420) };
    private readonly Picture icon = new Picture().At(134, 96, 164);
    private readonly EffectView glad = new("EggLaid") { Waits = true, Silent = true, Zoom = 1.4f, Box = Box.At(134, 96) };
    private readonly RankedName name = new("heading") { Align = 0.5f, Box = Box.At(12, 190, 244, 32) };
    private readonly Label remain = new Label("display") { Colour = "goldLight" }.At(134, 276, 0.5f);
    private readonly Column list = new() { Gap = 10, Box = Box.At(316, 92, 496) };
    private PayableButton finish = null!;
    private ActionButton hatch = null!;
    private UIEggBoostItem[] helpers = [];

    private PopupGround Build()
    {
        finish = new PayableButton(name: "Finish") { Buy = OnClickDecreaseRemainStage, Box = Box.At(18, 344, 232, 60) };
        hatch = new ActionButton(Look.Gold, T("UI/Incubation_Hatch"), "IconMenuIncubation", "HatchNow")
        {
            Do = Hatch, Active = false, Box = Box.At(18, 344, 232, 60),
        };
        egg.Children.Add(
        [
            new Glow("#FFE3A0", 0.6f).Around(134, 100, 120, 110), icon, glad, name,
            new Label("caption", T("UI/Incubation_Remaining")) { Colour = "muted" }.At(134, 240, 0.5f, 240), remain,
            new Label("labelSmall", T("UI/IncubationIng_Finish")).At(134, 324, 0.5f, 220), finish, hatch,
        ]);
        list.Children.Add(helpers = [.. ItemsData.Instance.ItemEggBoostInfoDic.Values.Select(row => new UIEggBoostItem(row, Use))]);
        return new(this, new PopupFrame(T("UI/IncubationIng_Title"), 840, 500, Close)
        {
            Box = Box.Centre(840, 500, 0, 32),
            Children =
            {
                egg, new Label("heading", T("UI/IncubationIng_Boosts")).At(320, 68, 0, 300),
                list,
            },
        });
    }
}
