namespace Emberwild.Game;

/// <summary>Penny's shop: a tab for each kind of goods that is on sale now.</summary>
public sealed partial class UIShop : ZelmarUI, IOpensOnTab
{
    private const int Few = 4, Many = 8;

    private DateTime today;
    private bool isOpen;

    public override ECurrency? DealsIn => ECurrency.Medal;

    /// <summary>The tab that opens first.</summary>
    public EProductType Force_Select { get; set; }

    public List<ShopListInfo> ShopLists { get; private set; } = [];

    /// <summary>What the open tab sells.</summary>
    public List<ShopProductInfo> ProductList { get; } = [];

    private EProductType Kind { get; set; }

    void IOpensOnTab.ForceSelect(int tab)
    {
        Force_Select = (EProductType)tab;
        if (isOpen) SelectTab();
    }

    public override void OnStart()
    {
        isOpen = true;
        SelectTab();
        Repeat(0.5f, FollowDay);
    }

    /// <summary>Free gifts have the first tab; whoever comes to buy begins at the second.</summary>
    private void SelectTab() =>
        tabs.Pages.ActiveTab(Force_Select != EProductType.None
            ? Math.Max(0, ShopLists.FindIndex(list => KindOf(list) == Force_Select))
            : Math.Min(1, ShopLists.Count - 1));

    public void RefreshListByProductType(EProductType kind)
    {
        Kind = kind;
        ListProducts();
        var shelf = ProductList.Count <= Few ? wide : narrow;
        (narrow.Active, wide.Active) = (shelf == narrow, shelf == wide);
        shelf.SetItems(ProductList, fromStart: true);
    }

    /// <summary>The next pack takes the place of one that was bought, and the player stays where she is.</summary>
    private void Refresh()
    {
        ListProducts();
        (wide.Active ? wide : narrow).Refresh();
    }

    private void ListProducts()
    {
        ProductList.Clear();
        ProductList.AddRange(ItemsData.Instance.TypeShopProductList(Kind));
        // She takes the place of one wide product or of two narrow ones.
        penny.Active = ProductList.Count is < Few or > Few and <= Many - 2;
        RefreshTabRedPoint();
    }

    private void RefreshTabRedPoint() => tabs.Mark(0, Features.Shop.Waits());

    private void OnBought(ShopProductInfo product)
    {
        if (product.ProductType == EProductType.FreeEvent) penny.Shake();
        Refresh();
    }

    /// <summary>What is sold by the day is there again while the player looks.</summary>
    private void FollowDay()
    {
        if (today != default && today != ServerTime.Now.Date) Refresh();
        today = ServerTime.Now.Date;
    }

    private static EProductType KindOf(ShopListInfo list) => Enum.TryParse<EProductType>(list.ProductTypeText, out var kind) ? kind : EProductType.None;
}
