namespace Emberwild.Game;

/// <summary>How many time stones the player has kept from earlier journeys.</summary>
public sealed class UIMemoryRestoration : ZelmarUI
{
    public static readonly Template Template = new(nameof(UIMemoryRestoration), static () => new UIMemoryRestoration().Build());

    private readonly Label timeStones = new Label("numberBig").At(162, 188, 0.5f);

    private PopupGround Build() => new(this, new PopupFrame(T("UI/Memory_Title"), 324, 252, Close)
    {
        Children =
        {
            new Picture("IconTimeStoneBig").At(162, 96, 92), timeStones,
            new Label("labelSmall", T("UI/Memory_TimeStones")) { Colour = "muted" }.At(162, 156, 0.5f, 240),
        },
    });

    public override void OnPush() => timeStones.Text = Numbers.Whole(UserData.Instance.Currency(ECurrency.TimeStone));
}
