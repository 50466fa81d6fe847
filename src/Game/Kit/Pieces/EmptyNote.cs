namespace Emberwild.Game;

/// <summary>Instead of an empty list: somebody says a friendly sentence, and a button leads to where the list gets filled. 440 x 330.</summary>
public sealed class EmptyNote : Widget
{
    /// <param name="figure">who says it</param>
    /// <param name="open">without it there is no button</param>
    public EmptyNote(string figure, Words sentence, Words button = default, Action? open = null, string name = "EmptyNote") : base(name)
    {
        Box = Box.Centre(440, 330);
        Children.Add([new Speech(sentence) { Box = Box.At(20, 0, 400, 76) }, new FigureView(figure) { Zoom = 0.42f, Box = Box.At(220, 256) }]);
        if (open is not null) Children.Add(new ActionButton(Look.Gold, button, name: "Fill") { Do = open, Box = Box.At(110, 270, 220, 56) });
    }
}
