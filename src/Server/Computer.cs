using Emberwild.Backend;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>A player's computer, which has proved itself, and the accounts that it was let into.</summary>
/// <param name="device">the hash of its secret</param>
internal sealed class Computer(LocalServices services, string device)
{
    private const string Database = LocalAccounts.Database;

    private readonly LocalAccounts accounts = (LocalAccounts)services.Accounts;

    public string Name => device;
    public Account? Current => accounts.Current;

    private string[] LastUsed => ["links", Credential.GamesProvider, device];
    private Place OwnLink => LocalAccounts.LinkOf(Credential.GamesProvider, device);
    private Place Others => new(Database, "others/" + device);

    /// <summary>Whether she has an account, signed in or out.</summary>
    public Task<bool> IsKnownAsync() => services.Session.ReadAsync(documents =>
        Documents.Exists(documents.Read(Database, "devices", device)) || KnownIds(documents).Any(), places: [accounts.Device, OwnLink, Others]);

    /// <summary>Then signing in makes no new one.</summary>
    public Task<bool> IsLinkedAsync() => services.Session.ReadAsync(documents => FindKnown(documents).Any(), places: [OwnLink, Others]);

    /// <summary>
    /// She may have signed in at another server. There was a time when a computer only remembered its first account.
    /// Whoever plays another since then is to find both.
    /// </summary>
    public async Task RecallAsync()
    {
        var (account, last) = await services.Session.ReadAsync(documents => (accounts.FindCurrent(documents), documents.Read(Database, LastUsed).AsText),
            found => accounts.SetCurrent(found.Item1), accounts.Device, OwnLink);
        if (account is { IsAnonymous: false } && account.Id != last)
            await services.Session.ServeAsync(documents => Remember(documents, account), static _ => { }, OwnLink, Others);
    }

    /// <summary>The accounts that this computer was let into, the one used last first. Some may be gone by now.</summary>
    public IEnumerable<Account> FindKnown(Documents documents) => KnownIds(documents).Select(id => LocalAccounts.Find(documents, id)).OfType<Account>();

    /// <summary>Goes on with the account used last, or begins one.</summary>
    public Task<Account> ReturnAsync() =>
        EnterAsync(documents => (FindKnown(documents).FirstOrDefault() ?? accounts.Create(documents, Credential.GamesProvider)).Id);

    /// <summary>Goes on with another of those that this computer was let into.</summary>
    public Task<Account> ReturnAsync(string id) => EnterAsync(documents => KnownIds(documents).Contains(id)
        ? id
        : throw new ServiceException(ServiceError.Refused, "This computer was never let into the account"));

    /// <summary>Whoever calls this knows that she may.</summary>
    /// <param name="find">the account</param>
    public Task<Account> EnterAsync(Func<Documents, string> find) => services.Session.WriteAsync(documents =>
    {
        var account = LocalAccounts.Find(documents, find(documents)) ?? throw new ServiceException(ServiceError.Damaged, "The account's record is missing");
        return accounts.SignIn(documents, Remember(documents, account));
    }, accounts.SetCurrent, places: [accounts.Device, OwnLink, Others]);

    /// <summary>After signing out she finds this account first. None before it is ever forgotten.</summary>
    private Account Remember(Documents documents, Account account)
    {
        if (documents.Read(Database, LastUsed).AsText == account.Id) return account;
        var others = Json.Array(KnownIds(documents).Where(id => id != account.Id).Select(static id => (Json)id));
        documents.Write(Database, ["others", device], others);
        documents.Write(Database, LastUsed, account.Id);
        return account;
    }

    private IEnumerable<string> KnownIds(Documents documents) => Computers.FindAccounts(documents, device);
}
