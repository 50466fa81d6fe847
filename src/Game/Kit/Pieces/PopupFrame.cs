namespace Emberwild.Game;

/// <summary>The frame of every popup with its ribbon. What is put on it is placed from its upper left corner.</summary>
public sealed class PopupFrame : Picture
{
    private readonly Ribbon ribbon;

    /// <param name="close">What the red button at the corner does; without it there is none.</param>
    public PopupFrame(Words title, float width = 540, float height = 360, Action? close = null, string name = "") : base("Popup", name)
    {
        Box = Box.Centre(width, height, 0, 12);
        Touchable = true;
        Children.Add(ribbon = new Ribbon(title) { Box = Box.Pinned(0.5f, 0, 0, -34, 0, 64) });
        if (close is not null) Children.Add(new CloseBtn(close) { Box = Box.AroundPin(1, 0, -10, 8, 54, 54) });
    }

    public Words Title { set => ribbon.Title = value; }
}
