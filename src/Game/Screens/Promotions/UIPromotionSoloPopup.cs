namespace Emberwild.Game;

/// <summary>The one thing that has the whole popup to itself. Its ribbon bears its name.</summary>
public sealed class UIPromotionSoloPopup : PromotionPage
{
    public static readonly Template Template = new(nameof(UIPromotionSoloPopup), static () => new UIPromotionSoloPopup().Build());

    private PopupGround Build() => Build("", 568, 50);

    public override void OnPreStart()
    {
        if (Promotions.Solo is not { } promotion)
        {
            Close();
            return;
        }
        Frame.Title = Named(promotion.NameKey);
        RefreshPage(promotion);
    }

    protected override void KeepAway() => Screens.SetSoloPromotionSaveDay();
}
