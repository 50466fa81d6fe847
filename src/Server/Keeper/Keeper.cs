/*
 * Reads the lines typed into the server's window and answers each with text. Listen starts two
 * loops in the background: one reads lines and hands them to ObeyAsync, the other lets the guest
 * book tell who comes and goes. ObeyAsync picks a command by its first word; names are looked up
 * in a People that is fetched anew for each command, and Orders then does the writing. What goes
 * wrong in expected ways is thrown, often as Puzzled, and AnswerAsync makes it the answer.
 */
using System.Text.RegularExpressions;
using Emberwild.Backend;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>Does what whoever keeps the server types into its window: a line, and an answer that says what has happened.</summary>
internal sealed partial class Keeper : IDisposable
{
    public const string Words = """
          say The snow is deep tonight    runs across every game and stands above the chat. "say" alone takes it back
          give Ben 100 diamonds           a present by mail; "give all 5 fire eggs Happy New Year!" is for everybody
          send Ben away                   Ben stays out, with all that was played kept. "let Ben in" opens the door again
          close Back at eight             everybody saves and leaves. "close except Ann: Back at eight" lets Ann stay
          open                            everybody may come again
          version 1.2.0                   games that are older have to be renewed. "version" alone lets them in
          who                             is here, each with a number that does for the name: "send 3 away"
        """;

    private const string Ending = """
        Nobody was sent out. Ctrl+C closes the server: whoever plays then waits, and goes on when it opens again.
        To send everybody out while it stays open, type "close" alone.
        """;

    private readonly LocalBackend backend;
    private readonly LocalServices services;
    private readonly Orders orders;
    private readonly Roll roll;
    private readonly GuestBook book;
    /// <summary>
    /// The tables are read when the first present needs them, so the start doesn't wait for that.
    /// </summary>
    private readonly Lazy<Goods> goods = new(Goods.Read);
    private readonly CancellationTokenSource closing = new();

    public Keeper(LocalBackend backend, Doorkeeper doorkeeper, Guests guests, Func<Invitation> invitation)
    {
        this.backend = backend;
        // The keeper has a connection of its own, whose answers are handed to the thread pool.
        // Orders, roll and guest book all share it, and Dispose ends it.
        services = (LocalServices)backend.Connect(static answer => Task.Run(answer), "keeper");
        orders = new Orders(services, backend, doorkeeper, invitation);
        roll = new Roll(services, backend, guests);
        book = new GuestBook(services, backend, guests);
    }

    /// <summary>Goes on until the server closes, also where nobody can type.</summary>
    /// <param name="say">shows a line in the window</param>
    public void Listen(Action<string> say)
    {
        // Nobody waits for this task, so Listen returns at once. The reminder comes before the
        // first line is read, and each line is answered before the next one is taken.
        _ = Task.Run(async () =>
        {
            if (await AnswerAsync(async () => await orders.RecallAsync(await MeetAsync())) is { Length: > 0 } reminder) say(reminder);
            await foreach (string line in Typing.ReadAsync())
                if (await ObeyAsync(line) is { Length: > 0 } answer) say(answer);
        });
        // Apart from the typing, so that it goes on where there is no input or the input has
        // ended.
        _ = Task.Run(() => book.KeepAsync(say, closing.Token));
    }

    public Task<string> ObeyAsync(string line) => AnswerAsync(async () =>
    {
        var (word, rest) = Phrase.Read(line);
        // The order of the arms matters: "close server" must be caught before "close" takes its
        // rest for a reason. A command whose condition fails, such as "send Ben" without "away",
        // falls through to the list of words.
        return word switch
        {
            "" => "",
            "say" => await orders.SayAsync(Phrase.Bare(rest)),
            "give" => await GiveAsync(rest),
            "send" when Phrase.Without("away", rest) is { } name => await DoAsync(orders.SendAwayAsync, name, harms: true),
            "let" when Phrase.Without("in", rest) is { } name => await DoAsync(orders.LetInAsync, name),
            "exit" or "quit" => Ending,
            "close" when Program().IsMatch(rest) => Ending,
            "close" => await CloseAsync(rest),
            "open" when rest.Length == 0 => await orders.OpenAsync(),
            "version" when VersionIn(rest) is { } version => await orders.AskForVersionAsync(version),
            "who" => await TellWhoAsync(),
            _ => $"{(word is "help" or "?" ? "This window understands:" : "That isn't understood here. What is:")}\n{Words}",
        };
    });

    /// <summary>
    /// StorageFull has to stand before the general ServiceException to get its own words.
    /// Exceptions of other kinds pass through to the caller.
    /// </summary>
    private static async Task<string> AnswerAsync(Func<Task<string>> ask)
    {
        try { return await ask(); }
        catch (Puzzled e) { return e.Message; }
        catch (ServiceException e) when (e.Error == ServiceError.StorageFull) { return "The disk is full, and nothing has changed. Make room, then type it again."; }
        catch (ServiceException e) { return $"That couldn't be done, and nothing has changed: {e.Message}"; }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return e.Message; }
    }

    private Task<People> MeetAsync() => People.MeetAsync(services, backend);

    private async Task<string> DoAsync(Func<People, string, Task<string>> order, string name, bool harms = false)
    {
        var people = await MeetAsync();
        return await order(people, await people.ChooseAsync(name, harms));
    }

    /// <summary>
    /// Tries the name in front first, then behind "to". Phrase.Divide offers several ways to cut
    /// the text into name and rest, and the first one that has both a possible receiver and a known
    /// thing wins.
    /// </summary>
    private async Task<string> GiveAsync(string text)
    {
        var people = await MeetAsync();
        string? understood = null;
        // "Ann 1 egg" is an egg for Ann, and not for the first of all Anns.
        foreach (var (name, wish) in Phrase.Divide(text).OrderByDescending(static one => Goods.BeginsWithAmount(one.After)))
        {
            // "100 diamonds" are a present that lacks a name, and not one diamond for whoever has that number.
            if (People.IsNumber(name) ? !Goods.BeginsWithAmount(wish) : !People.AreAll(name) && !people.Knows(name)) continue;
            // Keeps the first wish behind an accepted name. If no way leads to a present, the
            // trouble lies in the thing and not in the name.
            understood ??= wish;
            if (goods.Value.Find(wish) is { } present) return await GiveAsync(people, name, present);
        }
        // "100 diamonds to Ben", and behind the name what is written beside them.
        foreach (Match to in To().Matches(text))
        {
            // What stands before "to" must be a present and nothing more. Words left over show up
            // as a greeting, and then the next "to" is tried.
            if (goods.Value.Find(text[..to.Index]) is not { Greeting: "" } present) continue;
            var ways = Phrase.Divide(text[(to.Index + to.Length)..]).ToArray();
            // If nobody known is among the ways, the last one goes on, and looking up its name in
            // GiveAsync decides what is answered.
            var (name, greeting) = ways.FirstOrDefault(one => People.AreAll(one.Name) || people.Knows(one.Name), ways[^1]);
            return await GiveAsync(people, name, present with { Greeting = Phrase.Bare(greeting) });
        }
        // From the surest guess to the vaguest: "Ben 5 flurbs" lacks a thing, a text that doesn't
        // begin with an amount lacks a known name, "5 flurbs to Ben" lacks a thing again, and "100
        // diamonds" lacks somebody to have them.
        if (understood is not null) throw goods.Value.Unknown(understood);
        if (text.Length > 0 && !Goods.BeginsWithAmount(text)) throw People.Unknown(Phrase.Divide(text).Last().Name);
        throw To().Match(text) is { Success: true } end
            ? goods.Value.Unknown(text[..end.Index])
            : new Puzzled("Who shall have it? First comes the name, then the present: give Ben 100 diamonds");
    }

    private async Task<string> GiveAsync(People people, string name, Present present) =>
        People.AreAll(name) ? await orders.GiveAllAsync(present) : await orders.GiveAsync(people, await people.ChooseAsync(name), present);

    /// <summary>Names may stand before the reason or behind it.</summary>
    private async Task<string> CloseAsync(string text)
    {
        var people = await MeetAsync();
        if (Exception().Match(text) is not { Success: true } exception) return await orders.CloseAsync(people, [], Phrase.Bare(text));
        // "except Ann: Back at eight" gives an empty why, the name Ann and the rest as more. "Back
        // at eight except Ann and Ben" gives the reason first and two names.
        string why = exception.Groups["why"].Value.Trim(' ', ',', '.'), more = exception.Groups["more"].Value.Trim();
        string[] names = [.. exception.Groups["names"].Value.Split([",", " and ", "&"], StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)];
        // "Every day except Sunday" is a reason.
        if (why.Length > 0 && !names.Any(people.Knows)) return await orders.CloseAsync(people, [], Phrase.Bare(text));
        // All names are looked up before anything is closed, so a name that fails leaves the
        // server as it was. The set keeps somebody who is named twice from being listed twice.
        var mayStay = new HashSet<string>();
        foreach (string name in names) mayStay.Add(await people.ChooseAsync(name));
        return await orders.CloseAsync(people, [.. mayStay], Phrase.Bare($"{why} {more}"));
    }

    /// <summary>With three numbers; empty for none, null for anything else.</summary>
    private static string? VersionIn(string text) =>
        text.Length == 0 ? "" : Version().Match(text) is { Success: true } found ? string.Join('.', found.Groups["number"].Captures.Select(static one => one.Value).Concat(["0", "0"]).Take(3)) : null;

    private async Task<string> TellWhoAsync()
    {
        string[] here = await roll.CallAsync(), gone = await book.FindGoneAsync(here);
        var people = await MeetAsync();
        // Noted now, so that a later "who" can still name them under "Here earlier" once they have
        // left.
        await book.NoteAsync(here);
        return (here is [] ? "Nobody is here." : $"{here.Length} {(here.Length == 1 ? "is" : "are")} here: {await people.IntroduceAsync(here)}.")
            + (gone is [] ? "" : $"\nHere earlier: {await people.IntroduceAsync(gone)}.");
    }

    public void Dispose()
    {
        // The guest book is told to stop before the services it reads through are gone.
        closing.Cancel();
        services.Dispose();
    }

    /// <summary>
    /// Only where nothing else is said: "close the server" is answered with advice, while "close
    /// the server needs a rest" closes with that as the reason.
    /// </summary>
    [GeneratedRegex("^(the |this )?(server|window|program)$", RegexOptions.IgnoreCase)]
    private static partial Regex Program();

    [GeneratedRegex(@"\s+to\s+", RegexOptions.IgnoreCase)]
    private static partial Regex To();

    [GeneratedRegex(@"^(?<why>.*?)\bexcept(?: for)?\s+(?<names>[^:]+)(?::(?<more>.*))?$", RegexOptions.IgnoreCase)]
    private static partial Regex Exception();

    [GeneratedRegex(@"^v?(?<number>[0-9]{1,6})(?:\.(?<number>[0-9]{1,6})){0,2}$", RegexOptions.IgnoreCase)]
    private static partial Regex Version();
}
