/*
 * Lays out the delivery page: Jebi with her parcels on the left, and a panel on the right that
 * holds either the running delivery or the closing words. Build joins the parts of each state
 * under a common widget, contentsObject, parcels or closeEvent, so the refresh code can switch a
 * state with a few Active flags.
 */
namespace Emberwild.Game;

public sealed partial class UIMonthlyReward
{
    public static readonly Template Template = new(nameof(UIMonthlyReward), static () => new UIMonthlyReward().Build());

    private readonly SpineForUI jebi = new("Jebi") { Box = Box.At(232, 486) };
    private readonly Row deliveries = new("Deliveries") { Gap = 8, Scale = new(1.35f), Middle = default, Box = Box.At(40, 92, 0, 32) };
    private readonly Glow shadow = new Glow("#07152A", 0.8f).Around(232, 560, 130, 18);
    private readonly Label desc = new Label("body").At(408, 28, 0.5f, 770), rest = new Label("screenTitle").At(408, 384, 0.5f, 700);
    private readonly UILoginRewardBase days = new(6, new(123, 104)) { Box = Box.At(19, 50) };
    private readonly Widget contentsObject = new("Running"), parcels = new("Parcels"), closeEvent = new("Over");
    private readonly ActionButton shopBtn = new(Look.Gold, T("UI/MonthlyReward_Shop"), "IconMenuShop", "Shop");

    private ScreenGround Build()
    {
        jebi.SetScale(1.45f);
        shopBtn.Do = OnClickShop;
        // The button is disabled while a delivery runs, and this tells her why.
        shopBtn.Refuse = static () => GameUtils.Say("UI/MonthlyReward_StillComes");
        contentsObject.Children.Add([desc, days]);
        parcels.Children.Add(
        [
            new Rays("#FFE3B0", 0.25f).Around(226, 330, 260), Parcel(70, 508, 62, -12), Parcel(360, 486, 52, 10), Parcel(206, 536, 72, 4),
            new Label("hudSmall", T("UI/MonthlyReward_Note")) { Align = 0.5f, Box = Box.At(40, 592, 372, 24) },
        ]);
        closeEvent.Children.Add([new Picture("MailboxYawn").At(408, 206, 250), rest]);
        // shopBtn belongs to the page and not to the panel, because it moves between the left side
        // and the panel.
        return new(this, T("UI/MonthlyReward_Title"), new Page
        {
            Children =
            {
                new Glow("#FFD98A", 0.45f).Around(226, 330, 240, 220), parcels, shadow, jebi, deliveries,
                new Panel { Box = Box.At(440, 80, 816, 620), Children = { contentsObject, closeEvent } }, shopBtn,
            },
        });
    }

    /// <summary>
    /// Larger parcels float more slowly: size 52 takes 2.3 and size 72 takes 2.8, so they do not
    /// bob in step.
    /// </summary>
    private static Picture Parcel(float x, float y, float size, float angle) =>
        new Picture("IconGift") { Rotation = angle, Components = { new Floating { PosY = 8, Duration = 1 + size / 40 } } }.At(x, y, size);
}
