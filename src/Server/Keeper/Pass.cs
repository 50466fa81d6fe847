using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>What one line may ask. Whoever can't stay still signs in and reads why.</summary>
/// <param name="Computer">the hash of its secret</param>
/// <param name="Game">its version, empty for those that never said</param>
/// <param name="Came">when the line began</param>
internal sealed record Pass(Doorkeeper Doorkeeper, string Computer, string Game, long Came)
{
    public bool MayPlay(string account) => Doorkeeper.MayPlay(this, account);
    public bool HasToGo(string account) => Doorkeeper.HasToGo(this, account);

    /// <summary>Somebody who was sent away has played at her computer.</summary>
    public bool IsDistrusted => Doorkeeper.Distrusts(Computer);

    public void Check(string account, Json question)
    {
        if (!IsForAll(question) && !MayPlay(account)) throw new ServiceException(ServiceError.Refused, "Nobody plays here now without the keeper's leave");
    }

    private static bool IsForAll(Json question) => question["do"].AsText switch
    {
        "guest" or "signIn" or "useCode" or "return" or "signOut" or "again" or "adventures" or "clock" or "unlisten" or "close" => true,
        "read" or "listen" => question["at"][0].AsText == Endpoints.Configuration,
        _ => false,
    };
}
