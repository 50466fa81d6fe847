namespace Emberwild.Game;

/// <summary>A window of the map, and what lies behind it once it is open. 436 high.</summary>
public sealed class UIExpeditionHelpGridItem : Button
{
    public const float Wide = 330;
    private const float Narrow = 110, High = 436, Step = 125, PictureWide = 1254, Widening = 0.2f;

    private readonly FramedPicture window;
    private readonly UIExpeditionHelpInfo selectInfo;
    private readonly Widget closed = new();

    public UIExpeditionHelpGridItem(ExpeditionInfo row, int index, Action<UIExpeditionHelpGridItem> clicked) : base(name: $"Place{index}")
    {
        Box = Box.At(0, 0, Narrow, High);
        Do = () => clicked(this);
        var conditions = UserConditionData.Instance;
        bool locked = !conditions.CheckCondition(row.UserConditionId);
        window = new(row.Background) { Focus = new(index * Step / (PictureWide - Narrow), 0.5f), IsNight = locked };
        var words = locked ? Words.From(() => conditions.GetUserConditionDesc(row.UserConditionId)) : Named(row.NameKey);
        closed.Children.Add(
        [
            new Panel("ShadeBottom") { Box = Box.AcrossFoot(0, 170) }, new Picture("IconLock") { Active = locked }.At(Narrow / 2, 150, 56),
            new Label("hudSmall", words)
            {
                Wraps = true, Align = 0.5f, AlignDown = 1, LineHeight = 20, Colour = locked ? "warn" : null, Box = Box.Fill(5, 0, 5, 14),
            },
        ]);
        Children.Add([window, closed, selectInfo = new(row, locked ? words : (Words?)null) { Active = false }]);
    }

    public void SetSelectItem(bool on)
    {
        selectInfo.Active = on;
        closed.Active = !on;
        window.Frame = on ? "gold" : "rim";
        float from = Width, to = on ? Wide : Narrow;
        this.Animate(Widening, u => Box = Box.At(0, 0, from + (to - from) * u, High));
    }
}
