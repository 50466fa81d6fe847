namespace Emberwild.Game;

/// <summary>Words of the game for labels. They change with the language.</summary>
public static class Texts
{
    /// <summary>The text of a key that stands in the code.</summary>
    public static Words T(string key) => Words.From(() => LocalizeText.Translate(key));

    /// <summary>The same with values at its numbered places.</summary>
    public static Words T(string key, params object?[] values) => Words.From(() => LocalizeText.Format(key, values));

    /// <summary>The text of a key that stands in a table.</summary>
    public static Words Named(string key) => Words.From(() => LocalizeText.GetText(key));

    /// <summary>A part of a sentence in a colour of the theme, by its name.</summary>
    public static string Tinted(object value, string colour = "value") => $"<color={colour}>{value}</color>";
}
