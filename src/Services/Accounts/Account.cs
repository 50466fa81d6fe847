namespace Emberwild.Services;

/// <summary>Who is signed in. An anonymous account has no provider and is lost with its sign-out.</summary>
public sealed record Account(string Id, string ProviderId, string DisplayName)
{
    public bool IsAnonymous => ProviderId.Length == 0;

    /// <summary>Ids become keys of database paths, so they hold letters, digits, "-" and "_" only.</summary>
    public static bool IsValidId(string id) => id.Length is > 0 and <= 128 && id.All(c => char.IsAsciiLetterOrDigit(c) || c is '-' or '_');
}
