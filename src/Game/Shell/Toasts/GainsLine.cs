namespace Emberwild.Game;

/// <summary>How long a fight took, and what it brought.</summary>
public static class GainsLine
{
    /// <param name="size">of the pictures</param>
    /// <param name="find">a picture of what else fell</param>
    public static Row Make(string style, float size, float lapSeconds, int gold, string find = "") => new()
    {
        Gap = size * 0.7f, Along = 0.5f, Box = Box.Fill(12, 0, 12, 0),
        Children =
        {
            Fact("IconClock", size, new Label(style, LocalizeText.Format("UI/WaveReward_Seconds", lapSeconds.ToString("F2", Numbers.Culture)))),
            Fact("IconSmallGold01", size, new Label(style, Numbers.Whole(gold)) { Colour = "goldLight" }),
            new Picture(find) { Active = find.Length > 0, Box = Box.At(0, 0, size * 1.15f, size * 1.15f) },
        },
    };

    private static Row Fact(string sprite, float size, Label words) => new()
    {
        Gap = 5, Children = { new Picture(sprite) { Box = Box.At(0, 0, size, size) }, words },
    };
}
