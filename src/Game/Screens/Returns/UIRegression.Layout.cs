/*
 * Builds the screen for going back to the first stages: the present stage and the new start on the
 * left, the rewards on the right, and at the foot either the buttons or the time to wait. Build
 * sets up the fixed tree and ties the buttons to their handlers. SetInfo later writes the numbers
 * and calls ShowRewards, which needs the reward field to be set. ShowRewards only adds children,
 * so a second call would show the rewards twice.
 */
namespace Emberwild.Game;

public sealed partial class UIRegression
{
    public static readonly Template Template = new(nameof(UIRegression), static () => new UIRegression().Build());

    private readonly Label curStage = BigNumber(176), newStage = BigNumber(320), rewardRate = new Label("heading").At(24, 30, 0, 320);
    private readonly Panel contentRewards = new("PanelGlass") { Box = Box.At(888, 92, 368, 392) };
    private readonly Label remainTime = new Label("numberBig") { Colour = "warn" }.At(118, 86, 0, 280);
    private readonly PayableButton boosted = new(T("UI/Regression_Boosted"), "Boosted", Look.Blue) { Box = Box.At(276, 6, 240, 66) };
    /// <summary>
    /// Shares the foot of the screen with infoImpossible; ShowWhetherReady keeps just one of the
    /// two active.
    /// </summary>
    private readonly Widget groupBtn = new() { Box = Box.At(392, 600, 516, 78) };
    private readonly Panel infoImpossible = new("Popup") { Box = Box.At(430, 560, 420, 132) };

    private ScreenGround Build()
    {
        // Tied here because a field initialiser can't refer to an instance method.
        boosted.Buy = HandleBtnRegressionDouble;
        contentRewards.Children.Add(rewardRate);
        groupBtn.Children.Add(
        [
            new ActionButton(Look.Gold, T("UI/Regression_Button"), "IconMenuRegression",
                "Regression") { Do = HandleBtnRegression, Box = Box.At(0, 0, 260, 78) }, boosted,
        ]);
        infoImpossible.Children.Add(
        [
            new Picture("IconClock").At(70, 66, 62), new Label("heading", T("UI/Regression_Wait")) { Colour = "creamSoft" }.At(118, 42, 0, 280), remainTime,
        ]);
        return new(this, T("UI/Regression_Title"), new Page
        {
            Children =
            {
                new Panel("PanelGlass")
                {
                    Box = Box.At(24, 92, 368, 392),
                    Children =
                    {
                        new Label("body", T("UI/Regression_Text")) { Colour = "cream", Align = 0.5f, Wraps = true, Box = Box.At(20, 14, 328, 66) },
                        new Picture("Divider") { Stretches = true, Box = Box.At(44, 92, 280, 12) },
                        new Label("heading", T("UI/Regression_Now")) { Colour = "creamSoft" }.At(184, 130, 0.5f, 320),
                        curStage, new Picture("IconArrowDown").At(184, 226, 30),
                        new Label("heading", T("UI/Regression_From")) { Colour = "creamSoft" }.At(184, 270, 0.5f, 320), newStage,
                    },
                },
                contentRewards, groupBtn, infoImpossible,
            },
        }, "Regression") { Help = EContents.Regression };
    }

    private static Label BigNumber(float y) => new Label("display") { Colour = "#EF6C0B", Zoom = 1.2f }.At(184, y, 0.5f, 330);

    /// <summary>Gold large and with its name; below it the stones, those of the land just travelled in a frame.</summary>
    private void ShowRewards()
    {
        // Without gold this block is left out, and the stones keep their places, which don't
        // depend on it.
        if (reward.Gold > 0) contentRewards.Children.Add(
        [
            new Glow("#FFC63C").Around(76, 104, 80, 70), Cell(ItemsData.ITEM_ID_GOLD, reward.Gold, 24, 54, 104, named: true),
            new Label("label", Named(ItemsData.Instance.FindItemInfo(ItemsData.ITEM_ID_GOLD)!.name)) { Colour = "creamSoft" }.At(146, 84, 0, 200),
            new Label("numberBig", Purse.Short(reward.Gold)).At(146, 120, 0, 200),
        ]);
        // The travelled land's amount decides for all stones: below 1, no cell is added for the
        // other lands either.
        if (reward.CurrentAttrStones < 1) return;
        // Counts through the enum, so the lands from Earth to Dark must have consecutive values.
        for (var attr = EAttr.Earth; attr <= EAttr.Dark; attr++)
        {
            bool travelled = attr == StagesData.Instance.CurrStageAttr;
            // The enum's number gives the place, three to a row: value 4 has column 1 and row 1,
            // so x 24 + 112 = 136 and y 172 + 104 = 276. A value of 6 would start a third row at
            // 380, and the panel is only 392 high.
            var cell = Cell(ItemsData.MakePowerStoneID(attr), travelled ? reward.CurrentAttrStones : reward.OtherAttrStones,
                24 + (int)attr % 3 * 112, 172 + (int)attr / 3 * 104, 96);
            cell.SetSelectItem(travelled);
            contentRewards.Children.Add(cell);
        }
    }

    private static UICommonItem Cell(int id, int count, float x, float y, float side, bool named = false)
    {
        var cell = new UICommonItem(new ItemAmount(id, count)) { Box = Box.At(x, y, side, side) };
        if (named) cell.SetItemName("");
        return cell;
    }
}
