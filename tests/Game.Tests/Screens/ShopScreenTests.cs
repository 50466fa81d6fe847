/*
 * Buys in the shop with impatient taps and checks that goods are paid for and recorded only once.
 * Open selects a tab and waits for it; Shelf then lists the visible cells, and TapBuy presses the
 * button in one of them by its place. The tests rely on the cells standing in the same order as
 * the shop's product list.
 */
namespace Emberwild.Game.Tests;

public sealed class ShopScreenTests : IDisposable
{
    private readonly Visit visit = new();

    public void Dispose() => visit.Dispose();

    /// <summary>
    /// A cell can be active while the page around it is hidden, so the third parent is asked as
    /// well.
    /// </summary>
    private UIShopItem[] Shelf => [.. visit.Player.World.Root.All<UIShopItem>().Where(static cell => cell.Active && cell.Parent!.Parent!.Parent!.Active)];

    private void TapBuy(int place) => visit.Player.Tap(((Widget)Shelf[place].FindBelow("Buy")!).CentreOnScreen);

    private UIShop Open(EProductType tab)
    {
        var shop = UIManager.Open<UIShop>(UIShop.Template)!;
        shop.Force_Select = tab;
        visit.Player.Seconds(0.8f);
        return shop;
    }

    [Fact]
    public void Hasty_taps_buy_once_and_the_pack_is_gone_from_the_shelf()
    {
        UserData.Instance.SetEdit(ECurrency.Diamond, 5000);
        UserData.UserStat.UpdateHighestStage(EAttr.Water, 50);
        var shop = Open(EProductType.levelupPack);
        var product = shop.ProductList[0];
        for (int i = 0; i < 3; i++) TapBuy(0);
        visit.Player.Seconds(0.5f);
        var yes = (Widget)visit.Player.Await("Ok");
        Assert.Contains(yes.All<Label>(), label => label.Text == Numbers.Whole(product.PriceValue));
        // The position is kept because the popup may close after the first tap; the others then
        // strike whatever lies beneath, as hasty fingers do.
        var ok = yes.CentreOnScreen;
        for (int i = 0; i < 4; i++) visit.Player.Tap(ok);
        visit.Player.Seconds(2);
        Assert.Equal(5000 - product.PriceValue, UserData.Instance.Diamond);
        Assert.Equal(1, ItemsData.Instance.CountPurchaseCnt(product.Term, product.id));
        // The place where the pack stood must no longer lead to a purchase.
        TapBuy(0);
        visit.Player.Seconds(0.5f);
        Assert.Equal(0, visit.Popups);
    }

    [Fact]
    public void The_purse_leads_to_its_goods_also_within_the_shop()
    {
        var shop = Open(EProductType.None);
        Assert.Equal(EProductType.DailyPack, shop.ProductList[0].ProductType);
        UserData.UserStat.UpdateHighestStage(EAttr.Water, 50);
        // The shop is already open, so the shortcut has to change the tab of this same screen.
        ShortcutManager.Instance.GotoShop(ShortcutManager.GoldTab);
        visit.Player.Seconds(0.5f);
        Assert.All(shop.ProductList, static product => Assert.Equal(EProductType.Gold, product.ProductType));
    }

    [Fact]
    public void A_free_gift_comes_once_after_its_film_and_the_dot_goes_with_the_last()
    {
        ZelmarAdmob.Instance.Initialize();
        var shop = Open(EProductType.FreeEvent);
        for (int gift = 0; gift < shop.ProductList.Count; gift++)
        {
            Assert.True(Features.Shop.Waits());
            // Three quick taps may start only one film, and the 40 seconds below let it run out.
            for (int tap = 0; tap < 3; tap++) TapBuy(gift);
            visit.Player.Seconds(40);
            Assert.Equal(gift + 1, ItemsData.Instance.PurchaseRecordDic.Values.Sum(static day => day.Count));
            // A gift already taken must not start the film again.
            TapBuy(gift);
            visit.Player.Seconds(0.5f);
            Assert.False(visit.IsOpen(UIVillageNews.Template));
        }
        // The dot was lit before each gift and goes out only after the third, with three films
        // counted.
        Assert.Equal((3, false), (QuestsData.Instance.BehaviourDic[QuestBehaviour.watch_adv], Features.Shop.Waits()));
    }
}
