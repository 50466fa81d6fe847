namespace Emberwild.Game;

/// <summary>
/// Who the player is and what she owns. Over a full screen only the purses stay, at its right end;
/// screens ask for the further ones that they deal in.
/// </summary>
public sealed partial class UITopBar : Component
{
    /// <summary>Once, when the player's data is there.</summary>
    public void Initialize()
    {
        gold.Show(ECurrency.Gold);
        diamond.Show(ECurrency.Diamond);
        foreach (var purse in further) purse.Active = false;
        UserData.Instance.WalletChanged += (_, _) => Refresh();
        UserData.Instance.LevelChanged += RefreshPortrait;
        RefreshPortrait();
        bar.Active = true;
        SetActiveUserInfo(true);
    }

    public void Refresh()
    {
        gold.Refresh();
        diamond.Refresh();
        foreach (var purse in further) if (purse.Active) purse.Refresh();
    }

    /// <summary>Where gold flies to.</summary>
    public Widget? GoldSign => gold.Sign;

    public void RefreshPortrait()
    {
        var user = UserData.Instance.ThisUser;
        if (PortraitsData.Instance.GetPortraitInfo(user.PortraitID) is { } row) portrait.Icon = row.icon_img;
        level.Text = $"{user.Lv}";
    }

    /// <summary>The currency that a screen deals in.</summary>
    public void ActiveCustomCurrency(bool show, ECurrency currency)
    {
        further[0].Active = show;
        if (show) further[0].Show(currency);
    }

    public void ActiveTimeStone(bool show) => ActiveCustomCurrency(show, ECurrency.TimeStone);

    public void ActivePowerStone(bool show, int itemId) => ActiveItems(show, itemId);

    /// <summary>Up to three goods; 0 for none.</summary>
    public void ActiveEvolStone(bool show, int first, int second, int third) => ActiveItems(show, first, second, third);

    /// <summary>Off while a full screen is open.</summary>
    public void SetActiveUserInfo(bool show)
    {
        userInfo.Active = show;
        purses.Box = show ? Box.At(100, 14) : Box.Pinned(1, 0, -Space.Screen, 11);
    }

    /// <summary>Behind a popup all is dark but the purses.</summary>
    public void ShadeUserInfo(bool shade) => userInfo.Opacity = shade ? 0.35f : 1;

    private static void GotoStatistics() => ShortcutManager.Instance.GotoContents(EContents.Statistics);
    public void GotoGoldShop() => ShortcutManager.Instance.GotoShop(ShortcutManager.GoldTab);
    public void GotoDiaShop() => ShortcutManager.Instance.GotoShop(ShortcutManager.DiamondTab);

    private void ActiveItems(bool show, params ReadOnlySpan<int> items)
    {
        for (int i = 0; i < items.Length; i++)
        {
            further[i + 1].Active = show && items[i] != 0;
            if (further[i + 1].Active) further[i + 1].Show(items[i]);
        }
    }
}
