namespace Emberwild.Game;

public sealed partial class UIShop
{
    public static readonly Template Template = new(nameof(UIShop), static () => new UIShop().Build());

    private readonly PennysCoat penny = new() { Active = false, Box = Box.At(760, 396, 494, 298) };
    private InfinityScrollView<ShopProductInfo> narrow = null!, wide = null!;
    private SideTabs tabs = null!;

    private ScreenGround Build()
    {
        ShopLists = ItemsData.Instance.GetCurrentShopList();
        tabs = new SideTabs([.. ShopLists.Select(static list => (TabIcon(KindOf(list)), Named(list.NameKey), (Node?)null))]);
        tabs.Box = DownFrom(12, 72, 240);
        tabs.Pages.Selected += index => RefreshListByProductType(KindOf(ShopLists[index]));
        narrow = Shelf(isWide: false, 4);
        wide = Shelf(isWide: true, 2);
        var ground = new ScreenGround(this, T("UI/Shop_Title"), new Page { IsLong = true, Children = { penny, narrow, wide, tabs } }, "Shop");
        ground.Land.Children.Add(new Fill("#07152A66") { Box = Box.Fill(-100, -100, -100, -100) });
        return ground;
    }

    /// <summary>Badges and ribbons reach beyond the products.</summary>
    private InfinityScrollView<ShopProductInfo> Shelf(bool isWide, int across) =>
        new(() => new UIShopItem(isWide) { Bought = OnBought }, name: isWide ? "WideShelf" : "Shelf")
        {
            Active = false, CellSize = isWide ? UIShopItem.Wide : UIShopItem.Narrow,
            Spacing = new(14, isWide ? 16 : 12), Margin = new(10, 16), LineCount = across,
            EmptyNotice = T("UI/Shop_Empty"), Box = DownFrom(242, 66, 1032),
        };

    private static Box DownFrom(float x, float y, float width) => new(default, new(0, 1), default, new(x, y), new(width, -y));

    private static string TabIcon(EProductType kind) => kind switch
    {
        EProductType.FreeEvent => "ShopFreeDia",
        EProductType.DailyPack => "ShopPackDaily",
        EProductType.WeeklyPack => "ShopPackWeekly",
        EProductType.MonthlyPack => "ShopPackMonthly",
        EProductType.levelupPack => "ShopPackLevel",
        EProductType.DailySpecial => "PortraitPenny",
        EProductType.AutoSpecial => "ShopAuto",
        EProductType.GameHelper => "ShopHelper",
        EProductType.Gold => "ShopGold2",
        EProductType.Diamond => "ShopDiamond2",
        EProductType.MedalShop => "ShopMedal",
        _ => "ShopPackEvent",
    };
}
