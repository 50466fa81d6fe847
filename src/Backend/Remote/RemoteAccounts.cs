using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>Accounts of a server. This computer's secret, which opened the line, proves whose they are.</summary>
internal sealed class RemoteAccounts(ServerLines lines, LocalGames games) : IAccounts
{
    private readonly ServerLine line = lines.First;

    public Account? Current { get; private set; }
    public bool GivesCodes => true;

    /// <summary>Whom the first server knows. The others are to know her as well.</summary>
    public Account? Take(Account? account)
    {
        lines.Reintroduce();
        return Current = account;
    }

    public Task<Account> SignInAnonymouslyAsync() => SignInAsync(Wire.Ask("guest"));

    public Task<Account> SignInAsync(Credential credential) => credential.ProviderId switch
    {
        Credential.CodeProvider => SignInAsync("useCode", "code", credential),
        Credential.AdventureProvider => SignInAsync("return", "to", credential),
        _ => games.Redeem(credential) is null ? LocalAccounts.Refuse(credential) : SignInAsync(Wire.Ask("signIn")),
    };

    public Task<Adventure[]> FindAdventuresAsync() => line.AskAsync(Wire.Ask("adventures"), Wire.ReadAdventures, waits: true);

    public Task<Account> LinkAsync(Credential credential) =>
        games.Redeem(credential) is null ? LocalAccounts.Refuse(credential) : SignInAsync(Wire.Ask("link"));

    public Task<OneTimeCode> MakeCodeAsync() =>
        line.AskAsync(Wire.Ask("makeCode"), static code => new OneTimeCode(code[0].AsText, TimeSpan.FromSeconds(code[1].AsLong)));

    public Task SignOutAsync()
    {
        Current = null;
        return line.AskAsync(Wire.Ask("signOut"), _ => Take(null));
    }

    private Task<Account> SignInAsync(string what, string member, Credential credential)
    {
        var question = Wire.Ask(what);
        question[member] = credential.Token;
        return SignInAsync(question);
    }

    private Task<Account> SignInAsync(Json question) => line.AskAsync(question, account => Take(Wire.ReadAccount(account))!);
}
