/*
 * Gives each running promotion a tab of the same index, and switching to a tab refreshes the page
 * with the promotion at that place.
 */
namespace Emberwild.Game;

/// <summary>All that is new, a tab for each.</summary>
public sealed class UIPromotionPopup : PromotionPage
{
    public static readonly Template Template = new(nameof(UIPromotionPopup), static () => new UIPromotionPopup().Build());

    /// <summary>
    /// Taken once, because tabs and promotions must keep the same order, while Running may sort
    /// differently after a purchase.
    /// </summary>
    private readonly List<PromotionInfo> promotionList = Promotions.Running;

    private PopupGround Build()
    {
        var tabs = new RadioButton([.. promotionList.Select(static promotion => Named(promotion.NameKey))]) { Box = Box.Across(42, 46, 28, 28) };
        tabs.Switched += index => RefreshPage(promotionList[index]);
        return Build(T("UI/Promotion_Title"), 590, 100, tabs);
    }

    public override void OnPreStart()
    {
        if (promotionList.Count == 0) Close();
        else RefreshPage(promotionList[0]);
    }

    protected override void KeepAway() => Screens.SetPromotionSaveDay();
}
