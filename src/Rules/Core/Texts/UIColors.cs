namespace Emberwild.Game;

/// <summary>Colours for parts of a text.</summary>
public static class UIColors
{
    public const string GreenText = "#067802";

    /// <summary>Values on cream paper.</summary>
    public const string PaperValue = "#B4531B";
    public const string OrangeValue = "<color=#EF6C0B>{0}</color>";
    public const string OrangePercent = "<color=#EF6C0B>{0:P2}</color>";
    public const string OrangeNumber = "<color=#EF6C0B>{0:#,#0}</color>";
}
