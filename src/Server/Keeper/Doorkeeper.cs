using System.Collections.Frozen;
using System.Security.Cryptography;
using System.Text;
using Emberwild.Backend;
using Emberwild.Game;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>
/// Holds every line to what the keeper has said, whether its game listens or not: who was sent away, who may stay while it is closed,
/// how old a game may be. All servers of a world hear it at once.
/// </summary>
internal sealed class Doorkeeper : IDisposable
{
    /// <summary>No game may open it, but other servers are told what changes there.</summary>
    public const string Book = "keeper";
    public const string Away = "away", OldWords = "words";

    /// <summary>In which a game that was told to leave saves all.</summary>
    public static readonly TimeSpan Grace = TimeSpan.FromSeconds(10);

    private static readonly FrozenDictionary<string, long> Nobody = FrozenDictionary<string, long>.Empty;

    private readonly TimeProvider time;
    private readonly LocalServices services;
    private readonly Identity identity;
    private volatile string word;
    private volatile FrozenDictionary<string, long> away = Nobody;
    private volatile FrozenSet<string> computers = [], mayStay = [];
    private long closedSince, oldSince;
    private volatile bool isClosed, isOpen;
    private volatile string oldestVersion = "";

    public Doorkeeper(LocalBackend backend, Identity identity)
    {
        (time, this.identity, word) = (backend.Time, identity, identity.Word);
        services = (LocalServices)backend.Connect(static answer => answer(), "doorkeeper");
    }

    /// <summary>Games that are still there were told to leave a while ago.</summary>
    public Action GraceIsOver { private get; set; } = static () => { };

    /// <summary>Lets newcomers in. Whoever was sent away knows an older one.</summary>
    public string Word => word;

    public async Task OpenAsync()
    {
        var configuration = services.Databases.Root(Endpoints.Configuration);
        services.Databases.Root(Book).Child(Away).Listen(TakeAway);
        services.Databases.Root(Book).Child(OldWords).Listen(answer => word = answer.Failed ? word : NewestOf(answer.Value));
        configuration.Child("TEST_VERSION", "WHITE_LIST").Listen(TakeWhiteList);
        configuration.Child("AOS_CLIENT_VERSION").Listen(TakeOrders);
        // Work is done in its order, so all that was said before counts for the first who comes.
        await services.Session.ReadAsync(static _ => true);
        isOpen = true;
    }

    /// <summary>When what is heard was said. What held already when the server opened leaves nobody time.</summary>
    private long Now => time.GetTimestamp() - (isOpen ? 0 : (long)(Grace.TotalSeconds * time.TimestampFrequency));

    /// <summary>Under which a word is noted that lets nobody in any more.</summary>
    public static string Hash(string word) => Convert.ToHexStringLower(SHA256.HashData(Encoding.ASCII.GetBytes(word)));

    public bool IsSentAway(string account) => away.ContainsKey(account);

    /// <summary>Somebody who was sent away has played at this computer.</summary>
    public bool Distrusts(string computer) => computers.Contains(computer);

    public bool MayPlay(Pass pass, string account) =>
        ReasonAgainst(pass, account) is not { } since || WasHere(pass, since) && time.GetElapsedTime(since) < Grace;

    /// <summary>Whoever comes later only reads why she can't play.</summary>
    public bool HasToGo(Pass pass, string account) =>
        ReasonAgainst(pass, account) is { } since && WasHere(pass, since) && time.GetElapsedTime(since) >= Grace;

    /// <summary>Or her line was down just then, and she still has to save what she has played.</summary>
    private bool WasHere(Pass pass, long since) => pass.Came < since || pass.IsBack && time.GetElapsedTime(since, pass.Came) < Grace;

    /// <returns>since when there is one</returns>
    private long? ReasonAgainst(Pass pass, string account)
    {
        if (away.TryGetValue(account, out long sentAway)) return sentAway;
        if (isClosed && !mayStay.Contains(account)) return Interlocked.Read(ref closedSince);
        return RemoteConfiguration.IsUpdateRequired(oldestVersion, pass.Game) ? Interlocked.Read(ref oldSince) : null;
    }

    private void TakeAway(DatabaseAnswer answer)
    {
        if (answer.Failed) return;
        long now = Now;
        var before = away;
        away = answer.Value.Members.ToFrozenDictionary(static one => one.Key, one => before.GetValueOrDefault(one.Key, now));
        computers = answer.Value.Members.SelectMany(static one => one.Value["COMPUTERS"]).Select(static one => one.AsText).ToFrozenSet();
        Wait();
    }

    private void TakeWhiteList(DatabaseAnswer answer)
    {
        if (answer.Failed) return;
        mayStay = answer.Value.AsText.Split(';', StringSplitOptions.RemoveEmptyEntries).ToFrozenSet();
        Interlocked.Exchange(ref closedSince, Now);
        Wait();
    }

    private void TakeOrders(DatabaseAnswer answer)
    {
        if (answer.Failed) return;
        var (closes, version) = (answer.Value["DISCONNECT"].AsInt > 0, answer.Value["VER"].AsText);
        if (closes && !isClosed) Interlocked.Exchange(ref closedSince, Now);
        if (version != oldestVersion) Interlocked.Exchange(ref oldSince, Now);
        (isClosed, oldestVersion) = (closes, version);
        Wait();
    }

    private void Wait() => Task.Delay(Grace + TimeSpan.FromMilliseconds(100)).ContinueWith(_ => GraceIsOver(), TaskScheduler.Default);

    /// <summary>Each word that is given up has one that follows it, and every server finds the same.</summary>
    private string NewestOf(Json givenUp)
    {
        string newest = identity.Word;
        while (givenUp.Has(Hash(newest)))
            newest = string.Concat(HMACSHA256.HashData(identity.Seed, Encoding.ASCII.GetBytes(newest)).Take(SecretWord.Length)
                .Select(static one => OneTimeCode.Alphabet[one % OneTimeCode.Alphabet.Length]));
        return newest;
    }

    public void Dispose() => services.Dispose();
}

/// <summary>What one line may ask. Whoever can't stay still signs in and reads why.</summary>
/// <param name="Computer">the hash of its secret</param>
/// <param name="Word">from its invitation</param>
/// <param name="Game">its version, empty for those that never said</param>
/// <param name="Came">when the line began</param>
internal sealed record Pass(Doorkeeper Doorkeeper, string Computer, string Word, string Game, long Came)
{
    /// <summary>The same start of the game has played here before: only its line was cut.</summary>
    public bool IsBack { get; set; }

    /// <summary>Words change when somebody is sent away, also for those who stand at the door.</summary>
    public bool IsInvited => SecretWord.Is(Doorkeeper.Word, Word);

    /// <summary>Somebody who was sent away has played at her computer.</summary>
    public bool IsDistrusted => Doorkeeper.Distrusts(Computer);

    public bool MayPlay(string account) => account.Length > 0 && Doorkeeper.MayPlay(this, account);
    public bool HasToGo(string account) => Doorkeeper.HasToGo(this, account);

    /// <summary>Whoever isn't signed in may be somebody who was sent away.</summary>
    public void Check(string account, Json question)
    {
        if (!IsForAll(question) && !MayPlay(account)) throw new ServiceException(ServiceError.Refused, "Nobody plays here now without the keeper's leave");
    }

    public static bool IsForAll(Json question) => question["do"].AsText switch
    {
        "guest" or "signIn" or "useCode" or "return" or "signOut" or "again" or "adventures" or "clock" or "unlisten" or "close" => true,
        "read" or "listen" => question["at"][0].AsText == Endpoints.Configuration,
        _ => false,
    };
}
