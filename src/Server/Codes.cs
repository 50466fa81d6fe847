using System.Security.Cryptography;
using System.Text;
using Emberwild.Backend;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>
/// Codes that bring one more computer to an account, whichever server either of them reaches. Only a hash is stored, and a slow
/// one: so few letters could soon be found by trying.
/// </summary>
internal sealed class Codes(LocalBackend backend)
{
    private const string Database = "*codes", Open = "open";
    private const int Rounds = 10_000, HashBytes = 32;
    private static readonly TimeSpan Lifetime = TimeSpan.FromMinutes(10);

    /// <summary>An earlier one of the account counts no more.</summary>
    public async Task<Json> MakeAsync(LocalServices services)
    {
        string account = services.Accounts.Current?.Id ?? throw new ServiceException(ServiceError.Refused, "Nobody is signed in");
        string letters = RandomNumberGenerator.GetString(OneTimeCode.Alphabet, OneTimeCode.Length);
        var code = Json.Object();
        (code["hash"], code["until"]) = (Hash(letters), backend.ReadClock().Ticks + Lifetime.Ticks);
        await services.Session.WriteAsync(documents =>
        {
            documents.Write(Database, [Open, account], code);
            Rights.NoteCode(documents, account);
            return true;
        }, places: new Place(Database, $"{Open}/{account}"));
        return Json.Array([letters, (long)Lifetime.TotalSeconds]);
    }

    /// <summary>Signs this computer in to the account that the code opens. It may ask again, for its answer may be lost with the line.</summary>
    public Task<Account> UseAsync(LocalServices services, string letters, string device)
    {
        var query = services.Databases.Root(Database).Child(Open).Where("hash", Hash(letters));
        return new Computer(services, device).EnterAsync(documents => Take(documents, query, device));
    }

    /// <summary>The account, for one computer. Whoever guesses is slowed down long before she could find one.</summary>
    private string Take(Documents documents, DatabaseQuery query, string device)
    {
        foreach (var (account, code) in documents.Find(query).Value.Members)
        {
            if (code["until"].AsLong < backend.ReadClock().Ticks || code.Has("by") && code["by"].AsText != device) continue;
            code["by"] = device;
            documents.Write(Database, [Open, account], code);
            return account;
        }
        throw new ServiceException(ServiceError.Refused, "This code opens nothing");
    }

    /// <summary>The one that is open opens the account no more.</summary>
    public static void Forget(Documents documents, string account) => documents.Write(Database, [Open, account], Json.Null);

    private static string Hash(string letters) =>
        Convert.ToHexStringLower(Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(letters), "Emberwild"u8, Rounds, HashAlgorithmName.SHA256, HashBytes));
}
