namespace Emberwild.Game;

/// <summary>Colours for parts of a text.</summary>
public static class UIColors
{
    public const string GreenText = "#067802";

    /// <summary>Values on cream paper.</summary>
    public const string PaperValue = "#B4531B";
}
