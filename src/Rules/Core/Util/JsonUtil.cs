namespace Emberwild.Game;

public static class JsonUtil
{
    /// <summary>Null for an empty text. Throws <see cref="FormatException"/> for one that is no JSON.</summary>
    public static Json? Parse(string? text) => string.IsNullOrEmpty(text) ? null : Json.Parse(text);
}
