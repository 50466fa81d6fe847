using System.Security.Cryptography;
using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>Stands in for the platform's games service: whoever sits at this computer is the player.</summary>
internal sealed class LocalGames(Mailbox mailbox, string player) : IGamesService
{
    private bool codeIsUsed;

    public bool IsAuthenticated => ServerAuthCode.Length > 0;
    public string ServerAuthCode { get; private set; } = "";

    public Task<bool> SignInAsync() => mailbox.AnswerAsync(() =>
    {
        ServerAuthCode = RandomNumberGenerator.GetHexString(32);
        codeIsUsed = false;
        return true;
    });

    public void SignOut() => ServerAuthCode = "";

    /// <summary>The player a credential stands for, once; null for any other credential.</summary>
    public string? Redeem(Credential credential)
    {
        if (codeIsUsed || !IsAuthenticated || credential.ProviderId != Credential.GamesProvider || credential.Token != ServerAuthCode) return null;
        codeIsUsed = true;
        return player;
    }
}
