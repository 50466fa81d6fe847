namespace Emberwild.Game;

public static class StrConcat
{
    /// <summary>Joins texts without anything between them.</summary>
    public static string Join(params ReadOnlySpan<string?> parts) => string.Concat(parts);
}
