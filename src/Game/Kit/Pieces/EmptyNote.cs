namespace Emberwild.Game;

/// <summary>Instead of an empty list: Clover says a friendly sentence, and a button may lead to where the list gets filled.</summary>
public sealed class EmptyNote : Widget
{
    private const float High = 420, Wide = 300, Said = 320;

    private readonly Speech speech;

    /// <param name="zoom">of Clover; the words keep their size</param>
    public EmptyNote(Words sentence, float zoom = 0.9f, ActionButton? fill = null, string name = "EmptyNote") : base(name)
    {
        float high = High * zoom, wide = Wide * zoom, top = high * 0.08f;
        Box = Box.Centre(wide + Said, high);
        Children.Add(
        [
            new Glow("#FFE3A0", 0.45f).Around(wide / 2, high / 2, wide * 0.7f, high / 2),
            new Glow("#07152A", 0.8f).Around(wide / 2, high - 4, wide * 0.42f, 20 * zoom),
            new FigureView("clover") { Zoom = zoom, Box = Box.At(wide / 2, high) }, speech = new Speech(sentence) { Box = Box.At(wide, top, Said, 84) },
        ]);
        if (fill is null) return;
        fill.Box = Box.At(wide + 40, top + 84 + high * 0.14f, Said - 80, 58);
        Children.Add(fill);
    }

    public Words Sentence { set => speech.Text = value; }
}
