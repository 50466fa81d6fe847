namespace Emberwild.Services;

/// <summary>
/// Signs in with an Apple ID. A program for macOS or iOS would provide it, with the sign-in of that system; all others have none.
/// Failures fault.
/// </summary>
public interface IAppleIds
{
    /// <summary>The player doesn't want the game to know her any more.</summary>
    event Action<string>? Revoked;

    /// <summary>Without a question, for somebody who has signed in on this device before.</summary>
    Task<AppleId> QuickLoginAsync(string nonce);

    /// <summary>Asks the player, also for her address.</summary>
    Task<AppleId> LoginAsync(string nonce);
}

/// <param name="AuthorizationCode">as UTF-8; null, like the token, when it is no Apple ID that signed in</param>
public sealed record AppleId(string User, byte[]? AuthorizationCode, byte[]? IdentityToken);
