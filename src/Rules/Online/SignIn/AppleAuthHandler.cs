using System.Security.Cryptography;
using System.Text;

namespace Emberwild.Game;

/// <summary>Signs the player in with an Apple ID and keeps what proves it. Where the system knows no Apple IDs it fails at once.</summary>
public sealed class AppleAuthHandler : MonoSingleton<AppleAuthHandler>
{
    public const string APPLE_USER_ID_KEY = "AppleUserId";

    private const string Letters = "0123456789ABCDEFGHIJKLMNOPQRSTUVXYZabcdefghijklmnopqrstuvwxyz-._";
    private const int NonceLength = 32;

    private IAppleIds? client;

    private Preferences Preferences => World.Get<Preferences>();

    public bool InitializeDone => client is not null;

    /// <summary>Drawn for each attempt. Apple only gets to see its hash, <see cref="Nonce"/>.</summary>
    public string RawNonce { get; private set; } = "";
    public string Nonce { get; private set; } = "";

    // Of the last attempt that succeeded.
    public string IdToken { get; private set; } = "";
    public string AuthCode { get; private set; } = "";

    /// <summary>The step under way has been answered.</summary>
    public bool AppleLoginWait { get; private set; }
    public bool AppleLoginSuccess { get; private set; }

    protected override void Init()
    {
        client = World.Find<IAppleIds>();
        if (client is not null) client.Revoked += _ => Preferences.Delete(APPLE_USER_ID_KEY);
    }

    /// <param name="tryQuickLogin">first without a question, if she has signed in on this device before</param>
    public Steps SignInWithApple(bool tryQuickLogin)
    {
        AppleLoginWait = AppleLoginSuccess = false;
        if (client is null)
        {
            AppleLoginWait = true;
            yield break;
        }
        RawNonce = GenerateRandomNonce(NonceLength);
        Nonce = Sha256Hex(RawNonce);
        if (tryQuickLogin && Preferences.Has(APPLE_USER_ID_KEY))
        {
            yield return Wait.For(Take(client.QuickLoginAsync(Nonce)));
            if (AppleLoginSuccess) yield break;
        }
        yield return Wait.For(Take(client.LoginAsync(Nonce)));
    }

    private Steps Take(Task<AppleId> login)
    {
        AppleLoginWait = false;
        yield return login;
        AppleLoginSuccess = login is { IsCompletedSuccessfully: true, Result: { AuthorizationCode: not null, IdentityToken: not null } };
        if (login.IsCompletedSuccessfully) Preferences.Set(APPLE_USER_ID_KEY, login.Result.User);
        if (AppleLoginSuccess)
            (AuthCode, IdToken) = (Encoding.UTF8.GetString(login.Result.AuthorizationCode!), Encoding.UTF8.GetString(login.Result.IdentityToken!));
        else World.Log.Warn($"No Apple ID: {login.Exception?.InnerException?.Message}");
        AppleLoginWait = true;
    }

    public static string GenerateRandomNonce(int length) =>
        length > 0 ? RandomNumberGenerator.GetString(Letters, length) : throw new ArgumentException("Expected nonce to have positive length");

    public static string Sha256Hex(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
}
