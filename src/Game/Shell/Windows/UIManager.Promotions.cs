namespace Emberwild.Game;

/// <summary>Offers show themselves once a day, by the day of the month on the player's own calendar.</summary>
public sealed partial class UIManager
{
    private const string Promotion = "PROMOTION_SHOW", SoloPromotion = "SOLOPROMOTION_SHOW";

    private int Today => World.SystemTime().ToLocalTime().Day;
    private Preferences Preferences => World.Get<Preferences>();

    public bool SHOW_PROMOTION => Preferences.GetInt(Promotion) != Today;
    public bool SHOW_SOLO_PROMOTION => Preferences.GetInt(SoloPromotion) != Today;

    public void SetPromotionSaveDay() => Preferences.Set(Promotion, Today);
    public void SetSoloPromotionSaveDay() => Preferences.Set(SoloPromotion, Today);
}
