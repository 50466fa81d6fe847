/*
 * Buys real products from the shop's table and compares the wallet, the goods received and the
 * purchase records before and after. MakeRich fills the wallet and Limited picks a product that
 * may be bought once per term. The player's clock is moved by hand to reach the next day, week or
 * month. Purchase calls its callback only when something was bought, so tests of a refusal pass a
 * callback that fails.
 */
using static Emberwild.Game.Tests.NewPlayer;

namespace Emberwild.Game.Tests;

public class ShopTests
{
    private static void MakeRich()
    {
        foreach (var currency in Enum.GetValues<ECurrency>()) Me.SetEdit(currency, 1e8);
    }

    /// <summary>
    /// Takes the first product with this term that may be bought once, brings goods and is paid
    /// from the wallet. It throws if the table has none, so each term used here needs such a row.
    /// </summary>
    private static ShopProductInfo Limited(EShopTerm term) =>
        Items.ItemShopProductInfoDic.Values.First(product => product.Term == term && product.TermLimit == 1 && product.Rewards.Length > 0 && ItemsData.CurrencyDic.ContainsKey(product.PriceType));

    [Fact]
    public void Every_product_costs_its_price_and_brings_its_goods_or_is_refused_unpaid()
    {
        using var player = new NewPlayer();
        foreach (var product in Items.ItemShopProductInfoDic.Values.Where(static product => ItemsData.CurrencyDic.ContainsKey(product.PriceType)))
        {
            // Filled again for each product, so that earlier purchases can't make a later one too
            // expensive.
            MakeRich();
            player.Gains.Clear();
            double spent = 0;
            // Watched only around the purchase, because filling the wallet changes it as well.
            Me.WalletChanged += Watch;
            bool done = false;
            Items.Purchase(product, () => done = true);
            Me.WalletChanged -= Watch;
            Assert.Equal(done ? product.PriceValue : 0, spent);
            // Passes and deliveries bring theirs later.
            bool goods = product.Rewards.Length > 0;
            // Whatever has goods or a custom key must be sold, and everything else refused. Goods
            // arrive at once exactly when the product lists some.
            Assert.True(done == (goods || product.CustomKey.Length > 0) && player.Gains.Count > 0 == goods, $"{product.id} was {(done ? "" : "not ")}bought and brought {player.Gains.Count} goods");

            // Counts losses only: a change of -50 adds 50 to what was spent, while one of +20 adds
            // nothing. Currency that comes as part of the goods therefore doesn't hide the price.
            void Watch(ECurrency currency, double change) => spent -= Math.Min(0, change);
        }
    }

    [Fact]
    public void Deliveries_say_in_both_languages_what_comes_in_all()
    {
        using var player = new NewPlayer();
        string[] texts = File.ReadAllLines(GameFiles.Find().Asset("texts/goods.csv"));
        foreach (var product in Items.ItemShopProductInfoDic.Values.Where(static product => product.Term == EShopTerm.loginreward))
        {
            // Adds up the parcels of all days, which is the number that the tooltip has to name.
            int all = RewardSystemsData.Instance.GetLoginRewardTemplate(product.CustomKey)!.GetRewardSet()!.RewardsByDay.Values.Sum(static parcel => parcel.Count);
            // Splitting at the number gives three parts only if it stands in the line exactly
            // twice, once for each language. The comma after the key keeps longer keys with the
            // same beginning out.
            Assert.Equal(3, texts.Single(line => line.StartsWith(product.CustomTooltipKey + ",")).Split(Numbers.Whole(all)).Length);
        }
    }

    [Fact]
    public void Without_consent_or_money_nothing_is_bought()
    {
        using var player = new NewPlayer { Agrees = false };
        MakeRich();
        var product = Limited(EShopTerm.Daily);
        Items.Purchase(product, Never);
        player.Agrees = true;
        // One less than the price is the closest that the money can come without being enough.
        Me.SetEdit(ItemsData.CurrencyDic[product.PriceType], product.PriceValue - 1);
        Assert.False(Items.Purchasable(product));
        Items.Purchase(product, Never);
        Assert.Equal((0, 0), (Items.PurchaseRecordDic.Count, player.Gains.Count));
        static void Never() => Assert.Fail("Nothing was bought");
    }

    /// <summary>Bought on Sunday the 31st of May 2026.</summary>
    [Theory]
    [InlineData(EShopTerm.Daily, "2026-05-31 23:59:59", "2026-06-01 00:00:00")]
    [InlineData(EShopTerm.Weekly, "2026-05-31 23:59:59", "2026-06-01 00:00:00")]
    [InlineData(EShopTerm.Monthly, "2026-05-31 23:59:59", "2026-06-01 00:00:00")]
    [InlineData(EShopTerm.Once, "2036-01-01 00:00:00", null)]
    public void A_limited_product_comes_back_with_its_day_week_or_month(EShopTerm term, string still, string? again)
    {
        // The day is a Sunday and also the last of its month, so the next midnight begins a new
        // day, a new week and a new month at once.
        using var player = new NewPlayer { Now = new DateTime(2026, 5, 31, 8, 0, 0) };
        MakeRich();
        var product = Limited(term);
        Items.Purchase(product, static () => { });
        // Reads its own document again, so the limit has to hold after a restart too.
        Items.LoadPermanentDataFromServer(Items.JsonStr);
        player.Now = DateTime.Parse(still);
        Assert.True(Items.OverLimit(product));
        Items.Purchase(product, static () => Assert.Fail("Bought too often"));
        if (again is null) return;
        player.Now = DateTime.Parse(again);
        Assert.True(Items.Purchasable(product));
    }

    [Fact]
    public void Purchases_are_remembered_for_as_long_as_somebody_counts_them()
    {
        using var player = new NewPlayer { Now = new DateTime(2026, 6, 30, 8, 0, 0) };
        MakeRich();
        ShopProductInfo daily = Limited(EShopTerm.Daily), weekly = Limited(EShopTerm.Weekly), once = Limited(EShopTerm.Once);
        foreach (var product in (ShopProductInfo[])[daily, weekly, once]) Items.Purchase(product, static () => { });
        // A Wednesday in another month, but in the same week.
        player.Now = player.Now.AddDays(1);
        Items.Purchase(daily, static () => { });
        Assert.Equal((true, true), (Items.OverLimit(weekly), Items.OverLimit(once)));
        // A month later only two records are left of the three products. The one bought under Once
        // has to be among them, since its limit still holds.
        player.Now = player.Now.AddMonths(1);
        Items.Purchase(daily, static () => { });
        Assert.Equal((2, true), (Items.PurchaseRecordDic.Count, Items.OverLimit(once)));
    }

    [Fact]
    public void A_pack_takes_the_place_of_the_one_before_it_once_that_was_bought()
    {
        using var player = new NewPlayer();
        MakeRich();
        // Prior is the id of the product that has to be bought first.
        var next = Items.ItemShopProductInfoDic.Values.First(static product => product.Prior > 0);
        var before = Shown();
        int place = before.IndexOf(next.Prior);
        Assert.DoesNotContain(next.id, before);
        Items.Purchase(Items.GetItemShopProduct(next.Prior)!, static () => { });
        // The new pack stands at the very index of the old one, and the rest of the list keeps its
        // order.
        Assert.Equal([.. before[..place], next.id, .. before[(place + 1)..]], Shown());
        List<int> Shown() => [.. Items.TypeShopProductList(next.ProductType).Select(static product => product.id)];
    }

    [Fact]
    public void Free_packs_need_no_money_and_nothing_else_is_free()
    {
        using var player = new NewPlayer();
        var free = Items.TypeShopProductList(EProductType.FreeEvent);
        bool done = false;
        Assert.True(Items.HasFreeAdItem(free));
        Items.ShowFreePackAds(free[0], () => done = true);
        Assert.True(done && player.Gains.Count > 0);
        // A product with a price must not slip through the way meant for free ones.
        Items.ShowFreePackAds(Limited(EShopTerm.Daily), static () => Assert.Fail("It was not free"));
    }

    [Fact]
    public void Tabs_and_promotions_show_what_goes_on_now()
    {
        using var player = new NewPlayer();
        // Goes through two years month by month, so that offers bound to a time come and go. At
        // each point no two tabs share a priority, no tab is empty, and solo promotions stay out
        // of the common list.
        for (int month = 0; month < 24; month++)
        {
            player.Now = player.Now.AddMonths(1);
            var tabs = Items.GetCurrentShopList();
            Assert.Equal(tabs.Count, tabs.DistinctBy(static tab => tab.TabPriority).Count());
            Assert.All(tabs, static tab => Assert.NotEmpty(Items.TypeShopProductList(Enum.Parse<EProductType>(tab.ProductTypeText))));
            Assert.DoesNotContain(Items.GetPromotionList(), static promotion => promotion.Solo == 1);
            Assert.True(Items.GetSoloPromotion() is null or { Solo: 1 });
        }
    }

    [Fact]
    public void What_costs_real_money_is_refused_though_the_wallet_always_has_enough_of_it()
    {
        using var player = new NewPlayer();
        var row = Limited(EShopTerm.Daily);
        // A table of one row, sold for a price type that Purchase must refuse. The name is
        // borrowed from a real product, and only the first of the ten content columns is filled,
        // so there is something that could be given away.
        var sold = new ShopProductInfo(CsvReader.Parse($"""
            id,loc_name,loc_desc,product_type,price_type,price_value,sku,customkey,loc_customtooltip,prior,term,term_limit,bonus_rate,icon,hot,best,recommend,user_condition,{string.Join(',', Enumerable.Range(0, 10).Select(static i => $"content_{i}"))}
            1,{row.name},,Diamond,700004,5,sku,,,0,None,0,,,0,0,0,0,700003;50,,,,,,,,,
            """)[0]);
        Items.Purchase(sold, static () => Assert.Fail("It was given away"));
        Assert.Equal(("UI/Shop_NoMoney", 0, 0), (Assert.Single(player.Toasts), player.Popups.Count, player.Gains.Count));
    }

    [Theory]
    [InlineData(100, 400)]
    [InlineData(10_000_000, int.MaxValue)]
    public void Sacks_of_gold_grow_with_the_player_and_never_hold_less_than_nothing(int stageGold, int least)
    {
        using var player = new NewPlayer();
        var sack = Items.TypeShopProductList(EProductType.Gold)[^1];
        Me.ThisUser.Lv = 3;
        // Level 3 goes with the gold of stage 30.
        int worth = StagesData.Instance.StageManaGem(30);
        // With a price of 100 this is worth * 100 * 0.5 * 1.2, or 60 times the stage's gold.
        Assert.Equal((int)(worth * sack.PriceValue * 0.5f * (1 + sack.PriceValue * 0.002f)), Items.Contents(sack)[0].Count);
        // For a stage gold of 10,000,000 only int.MaxValue itself passes, so the amount has to
        // stop there instead of overflowing into a negative number.
        Assert.True(ItemsData.GoldFor(stageGold, sack.PriceValue) >= least);
    }

    [Fact]
    public void A_free_pack_comes_once_however_often_its_film_ends()
    {
        using var player = new NewPlayer();
        var free = Items.TypeShopProductList(EProductType.FreeEvent)[0];
        int came = 0;
        for (int i = 0; i < 3; i++) Items.ShowFreePackAds(free, () => came++);
        Assert.Equal((1, 1), (came, player.Gains.Count));
    }
}
