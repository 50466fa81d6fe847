namespace Emberwild.Game;

public sealed partial class UIExpedition
{
    public static readonly Template Template = new(nameof(UIExpedition), static () => new UIExpedition().Build());

    private readonly Widget expeditionListObject = new("Offers"), expeditionEventObject = new("Away"), offers = new();
    private readonly PayableButton btnRefresh = new(T("UI/Expedition_Refresh"), "Refresh", Look.Blue) { Box = Box.At(24, 556, 262, 58) };

    private ScreenGround Build()
    {
        btnRefresh.Buy = OnClickRefresh;
        expeditionListObject.Children.Add(
        [
            new Speech(T("UI/Expedition_Choose")) { Box = Box.At(24, 92, 262, 84) }, new FigureView("juno") { Zoom = 0.84f, Box = Box.At(152, 522) },
            btnRefresh, GuideButton(Box.At(24, 628, 262, 58)), offers,
        ]);
        return new ScreenGround(this, T("UI/Expedition_Title"), new Page { Children = { expeditionListObject, expeditionEventObject } }, "ExpeditionMap")
        {
            Help = EContents.Expedition,
        };
    }

    private static ActionButton GuideButton(Box place) => new(Look.Blue, T("UI/Expedition_Guide"), "IconGlobe", "Guide") { Do = OnClickHelp, Box = place };

    private static UIExpeditionGridItem Offer(ExpeditionInfo row, int index, Action<ExpeditionInfo> send) =>
        new(row, send, $"Offer{index}") { Box = Box.At(304 + index * 320, 84, 308, 616) };
}
