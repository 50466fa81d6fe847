/*
 * Presses the live prices on the pages of the leading features and gathers any toast that follows
 * as a refusal. Before a press, Open fills the purse, closes all screens and walks back to the
 * page, so one purchase can't spoil the next. The buttons are looked up anew on each pass, because
 * a press may replace them, and names already tried end the loop for a page.
 */
namespace Emberwild.Game.Tests;

/// <summary>Somebody who has all the money, and hardly anything else yet.</summary>
public sealed class PriceTests : IDisposable
{
    private readonly Visit visit = new();

    public void Dispose() => visit.Dispose();

    [Fact]
    public void No_price_invites_to_what_is_refused_then()
    {
        UserData.UserStat.UpdateHighestStage(EAttr.Water, 300);
        var refused = new List<string>();
        int pressed = 0;
        // Page 0 counts as present for any feature; the tabs end at the first number without a Tab
        // or Side button.
        foreach (var feature in Features.All.Where(static one => one.Leads))
            for (int tab = 0; Open(feature, tab); tab++)
                for (var tried = new HashSet<string>(); Prices.FirstOrDefault(one => tried.Add(one.Name)) is { } price;)
                {
                    // Toasts of an earlier press would otherwise be blamed on this one.
                    foreach (var old in UIManager.Instance.CanvasForToast.Children.ToArray()) old.Destroy();
                    price.Press();
                    visit.Player.Frames(3);
                    pressed++;
                    refused.AddRange(UIManager.Instance.CanvasForToast.Children.OfType<ToastMessage>()
                        .Select(said => $"{feature.Name}, page {tab}, {price.Name}: {said.Text}"));
                    Open(feature, tab);
                }
        Assert.Empty(refused);
        // Without this, a walk that found no buttons would pass.
        Assert.True(pressed > 15, $"{pressed} prices");
    }

    private IEnumerable<PriceButton> Prices =>
        visit.Player.World.Root.All<PriceButton>().Where(static one => one is { Live: true, Disabled: false } && one.IsOnTop());

    /// <summary>False when it has no such page.</summary>
    private bool Open(Feature feature, int tab)
    {
        foreach (var goods in Enum.GetValues<ECurrency>()) UserData.Instance.SetEdit(goods, 1e8);
        UIManager.CloseAll();
        visit.Player.Seconds(0.2f);
        feature.Open();
        visit.Player.Seconds(0.3f);
        if (tab == 0) return true;
        var page = visit.Player.World.Root.All<Button>().FirstOrDefault(one => one.Live && (one.Name == $"Tab{tab}" || one.Name == $"Side{tab}"));
        page?.Press();
        visit.Player.Seconds(0.3f);
        return page is not null;
    }
}
