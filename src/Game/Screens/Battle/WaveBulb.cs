namespace Emberwild.Game;

/// <summary>The lantern of one wave, with the string that leads to the next one.</summary>
public sealed class WaveBulb : Picture
{
    private const string On = "WaveBulbOn", Off = "WaveBulbOff";

    private readonly Panel line = new("WaveLine") { Box = Box.At(23, 12, 18, 7) };

    public WaveBulb() : base(Off) => Children.Add(line);

    /// <summary>Lights up with a little jump.</summary>
    public void Turn(bool lit, bool last)
    {
        line.Active = !last;
        string before = Sprite;
        Sprite = lit ? On : Off;
        if (lit && before == Off && Live) this.Punch(0.5f, 0.35f);
    }
}
