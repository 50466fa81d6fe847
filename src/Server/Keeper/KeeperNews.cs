/*
 * Holds the sentences that the server's window shows when it opens, when it closes and when
 * something happens in between. Opening yields its paragraphs one by one, each only if its
 * condition holds. The two methods called Of turn an exception or a notice into a sentence, and
 * both have special words for a full disk. Nothing is written or changed here: callers show what
 * they get.
 */
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>What whoever keeps a server reads in its window, in words that need no programmer.</summary>
internal static class KeeperNews
{
    /// <summary>
    /// Shared by the two notices after which the server holds older adventures than the games may
    /// have.
    /// </summary>
    private const string OpenGames = "Games that were open keep a backup of all they have, and offer it to their players when they begin anew.";

    /// <summary>Once it is open.</summary>
    /// <param name="kept">what needn't be typed at later starts, if that is new</param>
    public static IEnumerable<string> Opening(GameServer server, Options options, string kept)
    {
        // Runs only while somebody enumerates it, so the server must have its invitation by then.
        // With PostgreSQL just that word is shown, and nothing of the settings for it; otherwise
        // it is the folder in options.Data.
        yield return $"""
            Emberwild is open for friends. Send them this invitation. They copy it, open the game and press "I'm invited":

              --server {server.Invitation}

            Whoever plays already finds "I'm invited" behind "Sign out" in the settings.
            The invitation lets anybody in, so send it to friends only. For a new one delete word.txt and start again: those who play here stay.
            Everybody's adventures are kept in {(options.Postgres is null ? options.Data : "PostgreSQL")}
            Ctrl+C closes the server. Whoever plays then waits, and goes on when it opens again.
            "help" and Enter tell what else can be typed here: notices, presents, who has to leave.
            """;
        // A former address is worth telling only to a server that has had friends before, so a new
        // one skips it.
        if (!server.IsNew && server.Signpost.Former is { } former)
            yield return $"Until now friends found this server at {former.Host}:{former.Port}. Every one of them needs the new invitation.";
        if (server.Signpost.Limit is { } limit) yield return limit;
        // Empty where nothing new was remembered, and then nothing is said.
        if (kept.Length > 0) yield return $"{kept} needn't be typed again. To take it back, delete {options.KeptIn}";
        if (server.WasCut)
            yield return """
                Last time the server was ended before it could close. Everything that was saved is here.
                Have you laid back older adventures, and this window doesn't say that they count? Then close the server and lay them back once more.
                """;
        // Can't appear together with the former address above, which needs a server that isn't
        // new.
        if (server.IsNew) yield return "Nobody has an adventure here yet. If somebody should, \"Read me.txt\" tells how to bring them here.";
    }

    public static string Closing(bool hasSavedAll) =>
        hasSavedAll ? "Everything is saved." : "Not everything could be saved. Games that stay open do it when the server opens again.";

    /// <summary>Why it can't open.</summary>
    public static string Of(Exception e) => HasNoRoom(e)
        ? "The disk is full, and the server needs a little room to open. Nothing is lost: make room, then start it again."
        : e.Message;

    /// <summary>
    /// What Detail holds depends on the kind: for Moved it is the new invitation and stands on a
    /// line of its own, for others it is added in brackets, and the two about room leave it out. A
    /// kind without an arm ends in the last one, which says that nothing can be saved, so a new
    /// kind that means something else needs its own arm.
    /// </summary>
    public static string Of(Notice notice) => notice.Kind switch
    {
        NoticeKind.StorageFull => "The disk is full: nobody's adventure can be saved until there is room. What was saved before is safe.",
        NoticeKind.SavesAgain => "There is room again: everybody's adventure can be saved.",
        NoticeKind.Moved => $"""
            This computer has another number in the network now. Every friend needs this new invitation:

              --server {notice.Detail}

            """,
        NoticeKind.BackupRestored =>
            $"The adventures couldn't be read, and the fullest backup took their place. It lets in whoever was sent away later. {OpenGames} ({notice.Detail})",
        NoticeKind.OlderTakenBack =>
            $"Somebody has laid back older adventures. They count from now on, and whoever was sent away later may come in again. {OpenGames} ({notice.Detail})",
        NoticeKind.StartedEmpty => $"The adventures couldn't be read, and there is no backup. What there was is put aside, and all begin anew. ({notice.Detail})",
        NoticeKind.Crowded => $"More lines come than there is room for. One makes way for each, from where most of them come. ({notice.Detail})",
        NoticeKind.OtherCertificate =>
            $"server.pfx isn't the one by which friends knew this server. If they can't find in, close it and put back the former one. ({notice.Detail})",
        NoticeKind.NewServer =>
            $"This server is new beside others. To take the place of one, close it, delete server.pfx and start it with that one's --name. ({notice.Detail})",
        NoticeKind.ClockWentBack => $"This computer's clock went back, and the players' clock with it. ({notice.Detail})",
        _ => $"Nobody's adventure can be saved. ({notice.Detail})",
    };

    /// <summary>
    /// A full disk shows itself in two ways: as a ServiceException wrapped directly inside another
    /// exception, or as an IOException that PrivateFile recognizes.
    /// </summary>
    private static bool HasNoRoom(Exception e) =>
        e.InnerException is ServiceException { Error: ServiceError.StorageFull } || (e is IOException failure && PrivateFile.HasNoRoom(failure));
}
