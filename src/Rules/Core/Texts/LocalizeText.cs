namespace Emberwild.Game;

/// <summary>Visible texts by key, in the language of the running world.</summary>
public static class LocalizeText
{
    /// <summary>The world's texts. A world that was given none shows keys.</summary>
    public static Localization Texts
    {
        get
        {
            var world = World.Current;
            if (world.Find<Localization>() is { } texts) return texts;
            world.Provide(texts = new Localization(world));
            return texts;
        }
    }

    /// <summary>Does nothing for a language that the game doesn't have.</summary>
    public static void SetLanguage(string language) => Texts.SetLanguage(language);

    /// <summary>For keys written in the code. A key without a category belongs to Script; without a text, the full key shows.</summary>
    public static string Translate(string key)
    {
        if (key.Length == 0 || key.Contains('/')) return Texts.Find(key) ?? key;
        return Texts.FindScript(key) ?? Localization.Script + key;
    }

    /// <summary>One of the wordings of a text that is heard often. A bar divides them.</summary>
    public static string OneOf(string key) => World.Current.Looks.Pick(Translate(key).Split('|'));

    /// <summary>For keys that stand in tables. Without a text, the key itself shows.</summary>
    public static string GetText(string key)
    {
        if (Texts.Find(key) is not { } text) return key;
        return key.Contains('/') ? text : Texts.FindScript(key) ?? text;
    }

    public static string Format(string key, params ReadOnlySpan<object?> values) => Fill(Translate(key), values);
    public static string GetTextFormat(string key, params ReadOnlySpan<object?> values) => Fill(GetText(key), values);

    /// <summary>Puts values into the numbered places of a text. A text that doesn't fit them shows as it is.</summary>
    public static string Fill(string text, params ReadOnlySpan<object?> values)
    {
        try { return string.Format(Numbers.Culture, text, values); }
        catch (FormatException) { return text; }
    }
}
