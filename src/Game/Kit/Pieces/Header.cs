namespace Emberwild.Game;

/// <summary>The upper edge of every full screen: the way back, its title, and the wallet at the right.</summary>
public sealed class Header : Widget
{
    private readonly Label title;
    private RoundIcon? help;

    /// <param name="wallet">From left to right.</param>
    public Header(Words title, Action back, params CurrencyChip[] wallet)
    {
        Box = Box.Across(0, Sizes.TopBar);
        Children.Add(new Picture("TopBar") { Box = Box.Fill(-2, 0, -2), Touchable = true });
        Children.Add(new Button("BtnBack", "Back") { Do = back, Sound = "back", Box = Box.Around(46, 33, 56, 56) });
        Children.Add(this.title = new Label("screenTitle", title).At(86, 31, 0, 400));
        Children.Add(new Row { Gap = Space.Base, Box = Box.Pinned(1, 0, -Space.Screen, 11), Children = { wallet } });
    }

    /// <summary>The feature that the professor explains here, behind a question mark beside the title.</summary>
    public EContents Help { set => AskHelp = () => UIManager.Instance.OpenContentsHelp(value); }
    public Action AskHelp { set => Children.Add(help = new RoundIcon("IconHelp", "BtnRound", "Help") { Do = value }); }

    protected override void Arrange()
    {
        base.Arrange();
        help?.Put(title.Box.Offset.X + Math.Min(title.Box.Size.X, title.Measure(0).X) + 14, 11, 44, 44);
    }

    public Words Title { set => title.Words = value; }
}
