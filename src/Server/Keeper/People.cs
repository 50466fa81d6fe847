using System.Text.RegularExpressions;
using Emberwild.Backend;
using Emberwild.Game;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>Everybody who has played here, by account, called as others see her.</summary>
internal sealed partial class People(IReadOnlyDictionary<string, string> names)
{
    /// <summary>Enough to tell apart those who haven't chosen a name yet.</summary>
    private const int NumberedLength = 10;

    public static Task<People> MeetAsync(LocalServices services, LocalBackend backend) => services.Session.ReadAsync(documents =>
        new People(backend.FindCommunity(Endpoints.Community(Endpoints.Global))!.NamesOf(documents)));

    /// <summary>What these are called, without those who haven't got so far.</summary>
    public static async Task<Dictionary<string, string>> FindNamesAsync(LocalServices services, LocalBackend backend, string[] accounts) => accounts is [] ? []
        : await services.Session.ReadAsync(documents => accounts.Select(account => (account, name: backend.FindCommunity(Endpoints.Community(Endpoints.Global))!.NameOf(documents, account)))
            .Where(static one => one.name is not null).ToDictionary(static one => one.account, static one => Introduce(one.name!)));

    public string NameOf(string account) => Show(names.GetValueOrDefault(account, "somebody new"));
    public string Introduce(IEnumerable<string> accounts) => string.Join(", ", accounts.Select(account => Introduce(names.GetValueOrDefault(account, "somebody new"))).Order(StringComparer.CurrentCultureIgnoreCase));

    public bool Knows(string name) => Find(name).Length > 0;

    /// <summary>The account of the only one who can be meant.</summary>
    /// <exception cref="Puzzled">Asks who is meant.</exception>
    public string Choose(string name)
    {
        var found = Find(name);
        if (found.Length == 0) throw Unknown(name);
        if (found.Length == 1) return found[0].Key;
        bool areNumbered = found.Any(static one => Number().IsMatch(one.Value));
        throw new Puzzled($"{found.Length} are called {name}. Which one? "
            + string.Join(", ", found.Select(one => areNumbered ? string.Join(' ', Split(one.Value)) : Show(one.Value)).Order(StringComparer.Ordinal)));
    }

    public static Puzzled Unknown(string name) => new(name.Length == 0 ? "Who?" : $"Nobody who has played here is called {name}.");

    /// <summary>Capitals count only where two differ by nothing else.</summary>
    private KeyValuePair<string, string>[] Find(string name)
    {
        var wanted = Split(name);
        KeyValuePair<string, string>[] alike = [.. names.Where(one => Is(one.Value) || IsNumbered(one.Value, name))];
        return alike.Where(one => one.Value.StartsWith(wanted[0], StringComparison.Ordinal)).ToArray() is { Length: > 0 } same ? same : alike;

        bool Is(string one) => string.Equals(Split(one)[0], wanted[0], StringComparison.OrdinalIgnoreCase) && (!Number().IsMatch(name) || Split(one)[1] == wanted[1]);
    }

    /// <summary>Of several Anns the first has no number of her own.</summary>
    private static string[] Split(string name) => Number().Match(name) is { Success: true } number ? [name[..number.Index], number.Value.Trim()] : [name, "1"];

    private static bool IsNumbered(string one, string name) => name.Length >= NumberedLength && HasNoName(one) && one.StartsWith(name, StringComparison.OrdinalIgnoreCase);
    private static bool HasNoName(string name) => name.StartsWith(User.Numbered, StringComparison.Ordinal);
    private static string Show(string name) => HasNoName(name) && name.Length > NumberedLength ? name[..NumberedLength] : name;
    private static string Introduce(string name) => HasNoName(name) ? $"{Show(name)} (without a name yet)" : name;

    [GeneratedRegex(" [0-9]+$")]
    private static partial Regex Number();
}
