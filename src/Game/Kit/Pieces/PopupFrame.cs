namespace Emberwild.Game;

/// <summary>The frame of every popup with its ribbon. What is put on it is placed from its upper left corner.</summary>
public sealed class PopupFrame : Picture
{
    private const float Ribbon = 64, Above = 34;

    private readonly Picture ribbon;
    private readonly Label title;

    /// <param name="close">What the red button at the corner does; without it there is none.</param>
    public PopupFrame(Words title, float width = 540, float height = 360, Action? close = null, string name = "") : base("Popup", name)
    {
        Box = Box.Centre(width, height, 0, 12);
        Touchable = true;
        Children.Add(ribbon = new Picture("TitleRibbon"));
        Children.Add(this.title = new Label("ribbon", title) { Align = 0.5f });
        if (close is not null) Children.Add(new CloseBtn(close) { Box = Box.AroundPin(1, 0, -10, 8, 54, 54) });
    }

    public Words Title { set => title.Words = value; }

    protected override void Arrange()
    {
        base.Arrange();
        float width = Math.Clamp(title.Measure(0).X + 130, 260, Width - 60);
        ribbon.Put((Width - width) / 2, -Above, width, Ribbon);
        title.Put((Width - width) / 2 + 45, -Above + 8, width - 90, 40);
    }
}
