namespace Emberwild.Game;

public sealed partial class UISynergyItem
{
    private const int MostConditions = 7;

    private readonly Fill rankStrip = new("") { Box = new(new(0, 0), new(0, 1), default, new(5, 10), new(5, -20)) };
    private readonly Picture target = new Picture().At(38, 32, 40), rank = new Picture().At(232, 25, 30), mark = new Picture().At(266, 26, 32);
    private readonly Label title = new("label"), level = new("labelSmall");
    private readonly Label userCondition = new("caption") { Colour = "warn", Wraps = true, LineHeight = 19, AlignDown = 0, Box = Box.At(18, 58, 258, 42) };
    private readonly PayableButton buy = new(T("UI/SynergyList_Open"), "Buy") { Box = Box.At(112, 100, 166, 44) };
    private readonly PayableButton upgrade = new(name: "Upgrade") { Box = Box.At(128, 100, 150, 44) };
    private readonly UIActiveConditionItem[] conditions =
        [.. Enumerable.Range(0, MostConditions).Select(static i => new UIActiveConditionItem { Box = Box.At(5 + i * 36, 2, 34, 34) })];
    private readonly Label conditionCount = new("labelSmall") { Align = 1, Box = Box.Fill(0, 0, 12) };
    private readonly Label rate = new Label("labelSmall").At(18, 131, 0, 110);
    private readonly EffectView raised = new("SynergyUp") { Waits = true, Box = Box.At(145, 75) };
    private readonly Panel needs = new("PanelDeep") { Box = Box.At(16, 60, 262, 38) };
    private readonly Widget chance, highest;

    public UISynergyItem(string name = "") : base("ListRow", name)
    {
        needs.Children.Add([.. conditions, conditionCount]);
        chance = new Widget { Children = { new Label("caption", T("UI/SynergyList_Chance")) { Colour = "muted" }.At(18, 111, 0, 110), rate, upgrade } };
        highest = new Widget
        {
            Children = { new Picture("IconStar").At(34, 122, 28), new Label("label", T("MAX_LV_WORD")) { Colour = "goldLight" }.At(54, 123, 0, 200) },
        };
        buy.Buy = OnClickBuyBtn;
        upgrade.Buy = OnClickLevelUpBtn;
        Children.Add([rankStrip, target, title, level, rank, mark, userCondition, buy, needs, chance, highest, raised]);
    }
}
