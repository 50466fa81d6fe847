using System.Text.Json;

namespace Emberwild.Game;

/// <summary>What a backup holds: the documents about the adventure, and the text of every domain as it is stored.</summary>
public sealed class SavedAdventure
{
    private const int Remembered = 20;
    private static readonly TimeSpan NextToNothing = TimeSpan.FromMinutes(10);

    private readonly string version;
    private readonly Dictionary<string, string> texts;

    /// <summary>The record of whoever made it.</summary>
    private readonly Json keeper;

    private SavedAdventure(Json content)
    {
        version = content["Version"].AsText;
        texts = content["Domains"].Members.ToDictionary(static one => one.Key, static one => one.Value.AsText);
        Json.TryParse(texts.GetValueOrDefault(UserData.Instance.SaveKey), out keeper);
        Receipts = content["Receipts"];
        Summary = CloudSaveSummary.Read(content["Documents"][UserData.Instance.SaveKey]);
    }

    public CloudSaveSummary Summary { get; }

    /// <summary>Of the mail from the operators that it has had.</summary>
    public Json Receipts { get; }

    /// <summary>The stores that it has no text of: they couldn't be read when it was made, or didn't exist yet. With it they begin anew.</summary>
    public IReadOnlyList<string> Lacking => [.. BackendClient.Stores.Select(static store => store.SaveKey).Where(key => !texts.ContainsKey(key))];

    public long PlayTime => keeper["UserStat"]["TotalPlayTime"].AsLong;
    private long Begun => keeper["UserStat"]["CreateDate"].AsLong;
    private (string, string) Id => IdOf(keeper);

    /// <summary>It began as what she plays now. From there somebody else may have gone another way.</summary>
    private bool BeganAlike => Begun != 0 && Begun == UserData.UserStat.CreateDate;

    /// <summary>The player is in the middle of it: it is a state of what she plays now, and she has made it herself.</summary>
    public bool IsUnderWay => UserData.Instance.ThisUser is var me && Id == (me.UserUid, me.AdventureId) && Begun == me.UserStat.CreateDate;

    /// <summary>What she plays now has come from it by way of another account. Next to nothing had been played here since.</summary>
    public bool IsOutgrown => BeganAlike && UserData.Instance.ThisUser.Past.Any(before => IdOf(before) == Id
        && PlayTime - before["TotalPlayTime"].AsLong < NextToNothing.Ticks);

    private static (string, string) IdOf(Json record) => (record["UserUid"].AsText, record["AdventureId"].AsText);

    /// <summary>From here on the adventure goes another way than at the account from which it comes.</summary>
    /// <param name="user">the record of that account</param>
    public static void Branch(Json user)
    {
        var before = Json.Object();
        (before["UserUid"], before["AdventureId"], before["TotalPlayTime"]) = (user["UserUid"], user["AdventureId"], user["UserStat"]["TotalPlayTime"]);
        user["Past"] = Json.Array(user["Past"].Append(before).TakeLast(Remembered));
        user["AdventureId"] = Guid.NewGuid().ToString("N");
    }

    private static string Version => World.Current.Get<SystemInfo>().Version;

    /// <summary>How the player stands now, as the text of a backup. What can't be read isn't in it.</summary>
    public static string Write()
    {
        var (content, documents, domains) = (Json.Object(), FirestoreDataBase.All(), Json.Object());
        foreach (var store in BackendClient.Stores)
            if (store.Unreadable) documents.Remove(store.SaveKey);
            else domains[store.SaveKey] = store.JsonStr;
        domains[UserData.Instance.SaveKey] = JustSaved().ToString();
        (content["Version"], content["Documents"], content["Domains"]) = (Version, documents, domains);
        content["Receipts"] = EventSystemManager.Instance.GetReceipts(Json.Null);
        return content.ToString();
    }

    /// <summary>Nothing would be missing if this one took the place of the other.</summary>
    public bool Covers(SavedAdventure other) => other.PlayTime <= PlayTime && other.texts.Keys.All(texts.ContainsKey);

    /// <summary>Whoever comes back to the backup was last saved when it was made.</summary>
    private static Json JustSaved()
    {
        var user = UserData.Instance.ThisUser.ToJson();
        user["LastCloudSaveTime"] = Stored.Text(ServerTime.Now.Ticks);
        return user;
    }

    /// <summary>None when it is no backup.</summary>
    public static SavedAdventure? Read(string? text)
    {
        try { return Json.TryParse(text, out var content) ? new(content) : null; }
        catch (JsonException) { return null; }
    }

    /// <summary>
    /// Reads all of it in a world of its own, where damage does no harm, and returns the texts of all domains.
    /// Those that the backup doesn't know yet are as somebody new has them. What runs goes by the clock that is followed here.
    /// </summary>
    /// <exception cref="ServiceException">Something can't be read, or only by a newer game.</exception>
    public Dictionary<string, string> Check()
    {
        if (RemoteConfiguration.IsUpdateRequired(version, Version)) throw new ServiceException(ServiceError.Newer, $"The backup is of version {version}");
        var ahead = ClockAhead();
        using var trial = MakeTrial(ahead);
        using var entered = trial.Enter();
        foreach (var domain in PlayerDomains.All)
            if (domain().InitializeAsync() is { IsCompletedSuccessfully: false } late)
                throw new InvalidOperationException("The tables aren't loaded yet", late.Exception);

        var read = new Dictionary<string, string>();
        foreach (var store in BackendClient.Stores.OrderByDescending(static store => store is UserData))
        {
            if (texts.TryGetValue(store.SaveKey, out string? text)) store.LoadPermanentDataFromServer(text);
            else if (store is UserData) throw new ServiceException(ServiceError.Damaged, "The backup is nobody's");
            if (store.Unreadable) throw new ServiceException(ServiceError.Damaged, $"The backup's {store.SaveKey} can't be read");
            read[store.SaveKey] = text ?? store.JsonStr;
        }
        if (!read.Keys.All(texts.ContainsKey))
        {
            DeckData.Instance.LetLostGo();
            read[DeckData.Instance.SaveKey] = DeckData.Instance.JsonStr;
        }
        if (ahead == default) return read;
        RunningTimes.Move(-ahead);
        return BackendClient.Stores.ToDictionary(static store => store.SaveKey, static store => store.JsonStr);
    }

    /// <summary>Servers have clocks of their own, nine hours apart. By how much the one of the backup is ahead of this one.</summary>
    private TimeSpan ClockAhead()
    {
        if (!keeper.Has("LastCloudSaveTime")) return default;
        var there = Stored.Time(keeper["LastCloudSaveTime"]) - Summary.SaveAt.UtcDateTime;
        var here = ServerTime.Now - World.Current.SystemTime().UtcDateTime;
        return TimeSpan.FromMinutes(Math.Round((there - here).TotalMinutes));
    }

    /// <param name="ahead">of the clock here</param>
    private static World MakeTrial(TimeSpan ahead)
    {
        var (here, now) = (World.Current, ServerTime.Now + ahead);
        var trial = new World { SystemTime = here.SystemTime };
        using var entered = trial.Enter();
        trial.Provide(here.Get<TableShelf>());
        trial.Provide(new Preferences());
        ServerTime.Follow(() => now);
        return trial;
    }
}
