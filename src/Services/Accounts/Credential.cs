namespace Emberwild.Services;

/// <summary>What a provider gave to prove who the player is. Only the provider's name ever shows in a text.</summary>
public sealed class Credential(string providerId, string token)
{
    public const string GamesProvider = "games", CodeProvider = "code", AdventureProvider = "adventure", AppleProvider = "apple";

    public string ProviderId { get; } = providerId;
    public string Token { get; } = token;

    /// <summary>Made from <see cref="IGamesService.ServerAuthCode"/>.</summary>
    public static Credential FromGames(string serverAuthCode) => new(GamesProvider, serverAuthCode);

    /// <summary>Made on another computer with <see cref="IAccounts.MakeCodeAsync"/>.</summary>
    public static Credential FromCode(string code) => new(CodeProvider, code);

    /// <summary>Found with <see cref="IAccounts.FindAdventuresAsync"/>. It proves nothing: the computer itself does.</summary>
    public static Credential FromAdventure(Adventure adventure) => new(AdventureProvider, adventure.Account);

    /// <summary>The raw nonce shows that the token was made for this attempt.</summary>
    public static Credential FromApple(string idToken, string rawNonce, string authCode) => new(AppleProvider, $"{idToken}\n{rawNonce}\n{authCode}");

    public override string ToString() => ProviderId;
}
