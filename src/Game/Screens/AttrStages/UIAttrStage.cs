namespace Emberwild.Game;

/// <summary>The doors of the attribute dungeons. Half of them rest today, except on Sundays.</summary>
public sealed class UIAttrStage : ZelmarUI
{
    public static readonly Template Template = new(nameof(UIAttrStage), static () => new UIAttrStage().Build());

    private const int InLine = 3;

    private static readonly EAttr[] AttrOrder = [EAttr.Light, EAttr.Fire, EAttr.Water, EAttr.Wind, EAttr.Earth, EAttr.Dark];

    private ScreenGround Build() => new(this, T("UI/AttrStage_Title"), new Page
    {
        Children = { AttrOrder.Select(static (attr, i) => new UIAttrStageItem(attr, UIAttrStageDetail.Open) { Box = Box.At(28 + i % InLine * 412, 84 + i / InLine * 310, 400, 298) }) },
    });
}
