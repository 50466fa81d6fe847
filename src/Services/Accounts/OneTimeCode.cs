namespace Emberwild.Services;

/// <summary>Opens an account to whoever types it first.</summary>
public sealed record OneTimeCode(string Letters, TimeSpan LastsFor)
{
    public const int Length = 8;

    /// <summary>None that look alike.</summary>
    public const string Alphabet = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";
}
