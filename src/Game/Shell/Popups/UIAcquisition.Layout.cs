namespace Emberwild.Game;

public sealed partial class UIAcquisition
{
    public static readonly Template Template = new(nameof(UIAcquisition), static () => new UIAcquisition().Build());

    private readonly Grid rewardGrid = new() { Columns = 6, Cell = new(84, 84), Gap = new(8, 10), Box = Box.Pinned(0.5f, 0, 0, 0) };
    private ScrollArea list = null!;

    private PopupGround Build() => new(this, new PopupFrame(T("UI/Acquisition_Title"), 620, 330, Close)
    {
        Children =
        {
            new Glow("#FFC63C").Around(310, 150, 280, 130),
            (list = new ScrollArea { Box = Box.Fill(30, 48, 30, 92), Content = rewardGrid }),
            new ActionButton(Look.Gold, T("UI/Common_Ok"), name: "Ok") { Do = Close, Box = Box.Pinned(0.5f, 1, 0, -22, 200, 56) },
        },
    });
}
