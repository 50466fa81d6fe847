using System.Text.RegularExpressions;
using Emberwild.Backend;
using Emberwild.Game;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>
/// Everybody who has played here, by account: called as others see her or still read in the chat, and by a number. Names can be chosen
/// so that they are taken for somebody else's; numbers are given here, and stay.
/// </summary>
/// <param name="said">the names over what each has said</param>
internal sealed partial class People(LocalServices services, IReadOnlyDictionary<string, string> names, ILookup<string, string> said, Json numbers)
{
    /// <summary>Enough to tell apart those who haven't chosen a name yet.</summary>
    private const int NumberedLength = 10;

    private const string Numbers = "numbers";

    /// <summary>Before a number that isn't to be taken for a name.</summary>
    private const char Surely = '#';

    private static readonly string[] Everybody = ["all", "everybody", "everyone"];

    public static Task<People> MeetAsync(LocalServices services, LocalBackend backend)
    {
        string community = Endpoints.Community(Endpoints.Global);
        return services.Session.ReadAsync(documents => new People(services, backend.FindCommunity(community)!.NamesOf(documents),
            documents.Read(community, NoticeBoard.Path.Split('/')).Where(static line => line.Has("USER_ID"))
                .ToLookup(static line => line["USER_ID"].AsText, static line => line["SENDER"].AsText),
            documents.Read(Doorkeeper.Book, Numbers)));
    }

    /// <summary>What these are called, without those who haven't got so far.</summary>
    public static async Task<Dictionary<string, string>> FindNamesAsync(LocalServices services, LocalBackend backend, string[] accounts) => accounts is [] ? []
        : await services.Session.ReadAsync(documents => accounts.Select(account => (account, name: backend.FindCommunity(Endpoints.Community(Endpoints.Global))!.NameOf(documents, account)))
            .Where(static one => one.name is not null).ToDictionary(static one => one.account, static one => Introduce(one.name!)));

    public static bool AreAll(string name) => Everybody.Contains(Phrase.Bare(name).ToLowerInvariant());

    /// <summary>In quotes it is a name.</summary>
    public static bool IsNumber(string name) => name.TrimStart(Surely) is { Length: > 0 } digits && digits.All(char.IsAsciiDigit);

    public string NameOf(string account) => Show(names.GetValueOrDefault(account, "somebody new"));

    /// <summary>She may have another name now than over what she has said.</summary>
    public string Describe(string account)
    {
        string name = names.GetValueOrDefault(account, "somebody new");
        string[] before = [.. said[account].Where(one => one != name).Distinct()];
        return Introduce(name) + (before is [] ? "" : $" ({string.Join(", ", before.Select(Show))} in the chat)");
    }

    /// <summary>What leads to her, and to nobody else, when it is typed.</summary>
    public string CallOf(string account)
    {
        string name = NameOf(account);
        bool isClear = !AreAll(name) && !IsNumber(name) && Find(name) is [var only] && only == account;
        return isClear || !numbers.Has(account) ? name : numbers[account].AsText;
    }

    /// <summary>With their numbers. Whoever has none yet gets one.</summary>
    public async Task<string> IntroduceAsync(IEnumerable<string> accounts)
    {
        string[] all = [.. accounts.OrderBy(NameOf, StringComparer.CurrentCultureIgnoreCase)];
        await NumberAsync(all);
        return string.Join(", ", all.OrderBy(account => numbers[account].AsInt).Select(account => numbers.Has(account) ? $"{numbers[account].AsText} {Describe(account)}" : Describe(account)));
    }

    public bool Knows(string name) => IsNumber(name) ? FindNumbered(name) is not null : Find(Phrase.Bare(name)).Length > 0;

    /// <summary>The account of the only one who can be meant.</summary>
    /// <param name="harms">Whoever calls himself by another's number would have her sent away in his place.</param>
    /// <exception cref="Puzzled">Asks who is meant.</exception>
    public async Task<string> ChooseAsync(string typed, bool harms = false)
    {
        if (IsNumber(typed) && FindNumbered(typed) is { } numbered)
        {
            string[] called = harms && !typed.StartsWith(Surely) ? [.. Find(typed).Where(account => account != numbered)] : [];
            if (called is []) return numbered;
            throw new Puzzled($"{typed} is the number of {Describe(numbered)}, and this one is called {typed}: {await IntroduceAsync(called)}. Type {Surely}{typed} for {Describe(numbered)}, or the other number.");
        }
        string name = Phrase.Bare(typed);
        string[] found = Find(name);
        string? besides = AreAll(name) ? "That is everybody. \"close\" sends all of them out, and \"open\" lets them in again."
            : IsNumber(typed) ? $"Nobody has the number {name}. \"who\" tells everybody's." : null;
        if (found is []) throw besides is null ? Unknown(name) : new Puzzled(besides);
        if (found is [var only] && besides is null) return only;
        string whom = await IntroduceAsync(found);
        throw new Puzzled(besides is null
            ? $"{found.Length} are called {name}. Which one? {whom}\nType the number in place of the name."
            : $"{besides} Called {name}: {whom}.");
    }

    public static Puzzled Unknown(string name) => new(name.Length == 0 ? "Who?" : $"Nobody who has played here is called {Phrase.Bare(name)}.");

    private string? FindNumbered(string number) => numbers.Members.Where(one => one.Value.AsText == number.TrimStart(Surely)).Select(static one => one.Key).FirstOrDefault();

    /// <summary>On a full disk they are called by their names alone.</summary>
    private async Task NumberAsync(string[] accounts)
    {
        if (accounts.All(numbers.Has)) return;
        try
        {
            numbers = await services.Session.WriteAsync(documents =>
            {
                var all = documents.Read(Doorkeeper.Book, Numbers);
                int last = all.Select(static number => number.AsInt).DefaultIfEmpty().Max();
                foreach (string account in accounts.Where(account => !all.Has(account))) documents.Write(Doorkeeper.Book, [Numbers, account], ++last);
                return documents.Read(Doorkeeper.Book, Numbers);
            });
        }
        catch (ServiceException) { }
    }

    private string[] Find(string name)
    {
        var wanted = Split(name);
        return name.Length == 0 ? [] : [.. names.Keys.Union(said.Select(static one => one.Key)).Where(account => said[account].Append(names.GetValueOrDefault(account, "")).Any(IsMeant))];

        bool IsMeant(string one) => IsNumbered(one, name)
            || string.Equals(Split(one)[0], wanted[0], StringComparison.OrdinalIgnoreCase) && (!Number().IsMatch(name) || Split(one)[1] == wanted[1]);
    }

    /// <summary>Of several Anns the first has no number of her own.</summary>
    private static string[] Split(string name) => Number().Match(name) is { Success: true } number ? [name[..number.Index], number.Value.Trim()] : [name, "1"];

    private static bool IsNumbered(string one, string name) => name.Length >= NumberedLength && HasNoName(one) && one.StartsWith(name, StringComparison.OrdinalIgnoreCase);
    private static bool HasNoName(string name) => name.StartsWith(User.Numbered, StringComparison.Ordinal);
    private static string Show(string name) => HasNoName(name) && name.Length > NumberedLength ? name[..NumberedLength] : name;
    private static string Introduce(string name) => HasNoName(name) ? $"{Show(name)} (without a name yet)" : IsNumber(name) ? $"\"{name}\"" : name;

    [GeneratedRegex(" [0-9]+$")]
    private static partial Regex Number();
}
