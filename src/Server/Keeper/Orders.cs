/*
 * Carries out the keeper's commands by writing into the documents that games and servers read, and
 * returns the sentence to show. Limits are checked before the first write, so a refused order
 * changes nothing. Every write goes through WriteAsync, which returns only when this server has
 * taken notice. Closing, versions and those sent away stand in the configuration, notices in the
 * community's document, and presents in each shard. Since all of it is stored, it outlasts a
 * restart, and RecallAsync reads back what still holds.
 */
using System.Globalization;
using Emberwild.Backend;
using Emberwild.Game;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>Writes what the keeper says to where every game listens, and every server of this world.</summary>
internal sealed class Orders(LocalServices services, LocalBackend backend, Doorkeeper doorkeeper, Func<Invitation> invitation)
{
    /// <summary>
    /// Settings and Version are documents of the configuration. The two lists stand under Settings;
    /// Kicked stands under Version, beside DISCONNECT, MESSAGE and VER.
    /// </summary>
    private const string Settings = "TEST_VERSION", Version = "AOS_CLIENT_VERSION", Kicked = "USER_KICK", WhiteList = "WHITE_LIST", BlackList = "BLACK_LIST";
    private const int DaysForAll = 14, DaysForOne = 365, LongestReason = 150, LongestGreeting = 100, LongestInKorean = 70;

    /// <summary>An empty list would leave to games the one they know.</summary>
    private const string NobodyListed = ";";

    private static readonly string Community = Endpoints.Community(Endpoints.Global);
    /// <summary>
    /// Numbered from 1. A present has to be written to each of them, as PostAsync does.
    /// </summary>
    private static readonly string[] Shards = [.. Enumerable.Range(1, BackendClient.Shards).Select(static number => Endpoints.Shard(Endpoints.Global, number))];

    /// <summary>What still holds from earlier days, for whoever has forgotten.</summary>
    public async Task<string> RecallAsync(People people)
    {
        var (version, notice, away) = await services.Session.ReadAsync(static documents => (documents.Read(Endpoints.Configuration, Version),
            documents.Read(Community, "COMMUNITY", "INGAMENOTICE"), documents.Read(Doorkeeper.Book, Doorkeeper.Away)));
        // What doesn't hold leaves an empty string, which is dropped below. If nothing holds the
        // whole is empty, and the window shows no reminder.
        string[] all =
        [
            version["DISCONNECT"].AsInt > 0 ? "It is still closed. Type \"open\" to let everybody in." : "",
            notice["SHOW"].AsInt > 0 ? $"\"{notice["MESSAGE"].AsText}\" still runs across every game. Type \"say\" to take it back." : "",
            version["VER"].AsText is { Length: > 0 } oldest ? $"Games older than {oldest} stay out. Type \"version\" to let them in." : "",
            away.Count > 0 ? $"Sent away: {await people.IntroduceAsync(away.Keys)}." : "",
        ];
        return string.Join('\n', all.Where(static one => one.Length > 0));
    }

    public async Task<string> SayAsync(string text)
    {
        // An empty text takes the notice back: SHOW becomes 0 and both messages are emptied, so
        // there is no separate command for it.
        var (notice, line) = (Json.Object(), Json.Object());
        (notice["SHOW"], notice["MESSAGE"], line["NOTICE"]) = (text.Length > 0 ? 1 : 0, text, text);
        await WriteAsync(documents =>
        {
            documents.Write(Community, ["COMMUNITY", "INGAMENOTICE"], notice);
            documents.Write(Community, ["COMMUNITY", "CHATNOTICE"], line);
        });
        return text.Length > 0 ? $"\"{text}\" runs across every game now, until you type \"say\" alone." : "Nothing runs across the games any more.";
    }

    public async Task<string> GiveAllAsync(Present present)
    {
        // The empty account makes it a present for everybody.
        string until = await PostAsync(present, "", "", DaysForAll);
        return $"Everybody finds {Describe(present)} in the mailbox, and whoever comes until {until} does, too.";
    }

    public async Task<string> GiveAsync(People people, string account, Present present)
    {
        await PostAsync(present, account, people.NameOf(account), DaysForOne);
        return $"{people.Describe(account)} finds {Describe(present)} in the mailbox, now or at the next visit.";
    }

    private static string Describe(Present present) => string.Create(CultureInfo.InvariantCulture, $"{present.Name} × {present.Count:N0}");

    /// <summary>Each game puts it into its player's mailbox and remembers that. Days that are over are taken away.</summary>
    /// <param name="account">empty for everybody</param>
    /// <returns>the last day</returns>
    private async Task<string> PostAsync(Present present, string account, string name, int days)
    {
        // Korean letters are wider.
        int most = present.Greeting.Any(static letter => letter is >= '가' and <= '힣') ? LongestInKorean : LongestGreeting;
        // A single Korean syllable is enough for the lower limit: a greeting of 80 letters fits in
        // English, but not with one such letter in it.
        if (present.Greeting.Length > most) throw new Puzzled($"{most} letters fit beside a present, and these are {present.Greeting.Length}.");
        // The backend's clock counts here, cut to the day. A present for 14 days that is given on
        // the 1st can be had until the 15th at 23:59.
        var today = new DateTime(backend.ReadClock().Ticks).Date;
        static string Write(DateTime day) => day.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
        var mail = Json.Object();
        (mail["START_DATE"], mail["END_DATE"]) = (Write(today), Write(today.AddDays(days)));
        (mail["START_TIME"], mail["END_TIME"]) = ("00:00", "23:59");
        (mail["EVENT_TYPE"], mail["ITEM_TKEY"], mail["ITEM_COUNT"]) = ((int)EDeliveryItemType.DEFAULT, present.Id.ToString(CultureInfo.InvariantCulture), present.Count);
        (mail["POSTBOX_TITLE"], mail["POSTBOX_DESC"]) = ("UI/Post_Present", present.Greeting.Length > 0 ? present.Greeting : "UI/Post_PresentFrom");
        // Without these two fields the mail names nobody, and that makes it one for everybody.
        if (account.Length > 0) (mail["USER_ID"], mail["USER_LIST"]) = (account, name);
        // Made once, outside the loop, so that the present has the same key in every shard.
        string key = backend.NewKey();
        await WriteAsync(documents =>
        {
            foreach (string shard in Shards)
            {
                // Strictly less, so a present whose last day is today stays. One whose date can't
                // be read gives no number above zero and stays, too. Writing Json.Null takes an
                // entry away.
                foreach (var (old, earlier) in documents.Read(shard, "PUSH", "EVENT").Members)
                    if (GameUtils.ParseDate(earlier["END_DATE"].AsText) is > 0 and var end && end < today.Ticks) documents.Write(shard, ["PUSH", "EVENT", old], Json.Null);
                documents.Write(shard, ["PUSH", "EVENT", key], mail);
            }
        });
        return mail["END_DATE"].AsText;
    }

    public async Task<string> SendAwayAsync(People people, string account)
    {
        string name = people.NameOf(account);
        // Leaves before anything is written; otherwise a second "send" would make the present
        // invitation worthless for nothing.
        if (doorkeeper.IsSentAway(account)) return $"{name} is away already. \"let {people.CallOf(account)} in\" opens the door again.";
        // Taken before the write, for this is the word that is to be retired. The new invitation
        // is asked for only afterwards.
        string word = doorkeeper.Word;
        string[] others = [];
        await WriteAsync(documents =>
        {
            var (record, entry) = (Json.Object(), Json.Object());
            (string[] computers, others) = Computers.Return(documents, account);
            (record["NAME"], record["COMPUTERS"]) = (name, Json.Array(computers.Select(static one => (Json)one)));
            (entry["USER_ID"], entry["MESSAGE"], entry["START_TIME"], entry["END_TIME"]) = (account, "", "2000-01-01", "9999-12-31");
            // The keeper's own record, with the name and the computers. RecallAsync lists these
            // accounts, and LetInAsync removes them.
            documents.Write(Doorkeeper.Book, [Doorkeeper.Away, account], record);
            // Only the hash of the word is kept. LetInAsync doesn't undo this, so the old
            // invitation stays worthless even when the account may return.
            documents.Write(Doorkeeper.Book, [Doorkeeper.OldWords, Doorkeeper.Hash(word)], true);
            documents.Write(Endpoints.Configuration, [Settings, BlackList, account], entry);
            // A single field that holds only the last account sent away. Those before it are still
            // kept out by the entries above.
            documents.Write(Endpoints.Configuration, [Version, Kicked], account);
            Codes.Forget(documents, account);
        });
        return $"{people.Describe(account)} is told to leave, and stays out. Nothing that {name} has played is lost: \"let {people.CallOf(account)} in\" brings it back.\n"
            + (others.Length > 0 ? $"On the same computers others play as well, and still may: {string.Join(", ", others.Select(people.NameOf))}.\n" : "")
            + $"The old invitation lets nobody new in any more. For new friends there is this one:\n\n  --server {invitation()}\n";
    }

    public async Task<string> LetInAsync(People people, string account)
    {
        string name = people.NameOf(account);
        // Asked before the write, which changes the answer.
        bool wasAway = doorkeeper.IsSentAway(account), isClosed = false;
        await WriteAsync(documents =>
        {
            documents.Write(Doorkeeper.Book, [Doorkeeper.Away, account], Json.Null);
            documents.Write(Endpoints.Configuration, [Settings, BlackList, account], Json.Null);
            var version = documents.Read(Endpoints.Configuration, Version);
            // Emptied only if it names this account, or letting one in would take back the order
            // for another.
            if (version[Kicked].AsText == account) documents.Write(Endpoints.Configuration, [Version, Kicked], "");
            // The white list counts only while it is closed, so an open server is done here. The
            // value is kept for the answer below.
            if (!(isClosed = version["DISCONNECT"].AsInt > 0)) return;
            string listed = documents.Read(Endpoints.Configuration, Settings, WhiteList).AsText;
            // Added at the end: ";a;b" becomes ";a;b;c". Whoever is listed already isn't added
            // again.
            if (!listed.Split(';').Contains(account)) documents.Write(Endpoints.Configuration, [Settings, WhiteList], $"{listed};{account}");
        });
        return isClosed ? $"{name} may come in, although it is closed." : wasAway ? $"{name} may come in again, and goes on with all that was there." : $"{name} was never sent away.";
    }

    public async Task<string> CloseAsync(People people, string[] mayStay, string why)
    {
        if (why.Length > LongestReason) throw new Puzzled($"{LongestReason} letters fit on everybody's screen, and these are {why.Length}.");
        // First the list: whoever is on it isn't to be sent out for a moment.
        await WriteAsync(documents => documents.Write(Endpoints.Configuration, [Settings, WhiteList], NobodyListed + string.Join(';', mayStay)));
        // Reason and closing go out in one write, so that no game is told to leave without the
        // reason.
        await WriteAsync(documents =>
        {
            documents.Write(Endpoints.Configuration, [Version, "MESSAGE"], why);
            documents.Write(Endpoints.Configuration, [Version, "DISCONNECT"], 1);
        });
        return $"It is closed{(why.Length > 0 ? $" (\"{why}\")" : "")}. Everybody saves and leaves"
            + (mayStay.Length > 0 ? $" except {string.Join(", ", mayStay.Select(people.NameOf))}" : "")
            + ". It stays closed until you type \"open\", also when the server starts anew.";
    }

    public async Task<string> OpenAsync()
    {
        bool wasClosed = false;
        await WriteAsync(documents =>
        {
            // Read before it is overwritten, since the answer depends on it.
            wasClosed = documents.Read(Endpoints.Configuration, Version, "DISCONNECT").AsInt > 0;
            documents.Write(Endpoints.Configuration, [Version, "DISCONNECT"], 0);
            documents.Write(Endpoints.Configuration, [Version, "MESSAGE"], "");
            // Whoever was let in while it was closed loses that exception, so the next closing
            // begins with its own list. Those sent away and games that are too old stay out all
            // the same.
            documents.Write(Endpoints.Configuration, [Settings, WhiteList], NobodyListed);
        });
        return wasClosed ? "It is open. Everybody may come again." : "It was open already.";
    }

    public async Task<string> AskForVersionAsync(string version)
    {
        // Expects three numbers such as "1.2.0", or an empty text, which RecallAsync takes for no
        // limit.
        await WriteAsync(documents => documents.Write(Endpoints.Configuration, [Version, "VER"], version));
        return version.Length > 0
            ? $"Games older than {version} are told to get the new one, and stay out until then. \"version\" alone lets them in again."
            : "Games of any age may come in.";
    }

    /// <summary>Once that is answered this server holds to it: whoever listens hears of it before anything else is done.</summary>
    private async Task WriteAsync(Action<Documents> write)
    {
        await services.Session.WriteAsync(documents =>
        {
            write(documents);
            return true;
        });
        // The result doesn't matter, only the waiting does. SendAwayAsync relies on it when it
        // asks for the new invitation right after its write.
        await services.Session.ReadAsync(static _ => true);
    }
}
