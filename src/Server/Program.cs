using Emberwild.Engine;
using Emberwild.Game;
using Emberwild.Server;
using Emberwild.Services;

if (args.Contains("--help"))
{
    Console.WriteLine(Options.Help);
    return 0;
}
try
{
    var options = Options.Read(args);
    var server = await GameServer.StartAsync(options, VillageTables.Read(GameFiles.Find()));
    await using (server)
    {
        string kept = options.Keep();
        var closed = server.WaitAsync(static notice => OwnWindow.Say(Explain(notice)));
        OwnWindow.Say($"""
            Emberwild is open for friends. Each of them copies this invitation and presses "I'm invited" at the sign-in:

              --server {server.Invitation}

            Whoever is playing already comes to the sign-in by "Sign out" in the settings.
            Whoever has it can come in, so pass it on to friends only. For a new one delete word.txt and start again: who plays here already stays.
            Everybody's adventures are kept in {(options.Postgres is null ? options.Data : "PostgreSQL")}
            Ctrl+C closes the server. Whoever plays then waits, and goes on when it opens again.
            "help" and Enter tell what else can be typed here: notices, presents, who has to leave.
            """);
        if (server.Former is { } former)
            OwnWindow.Say($"Until now friends found this server at {former.Host}:{former.Port}. Every one of them needs the new invitation.");
        if (server.Limit is { } limit) OwnWindow.Say(limit);
        if (kept.Length > 0) OwnWindow.Say($"{kept} needn't be typed again. To take it back, delete {options.KeptIn}");
        if (server.IsNew && options.Postgres is null)
            OwnWindow.Say($"Nobody has an adventure here yet. If there are some elsewhere, \"Read me.txt\" tells how they come to {options.Data}");
        server.Keeper.Listen(OwnWindow.Say);
        await closed;
    }
    OwnWindow.Say(server.HasSavedAll ? "Everything is saved." : "Not everything could be saved. Games that stay open do it when the server opens again.");
    return server.HasSavedAll ? 0 : 1;
}
catch (OptionException e)
{
    Console.Error.WriteLine($"{e.Message} --help tells all options.");
    OwnWindow.WaitForReader();
    return 2;
}
catch (Exception e) when (e is IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(HasNoRoom(e) ? "The disk is full, and the server needs a little room to open. Nothing is lost: make room, then start it again." : e.Message);
    OwnWindow.WaitForReader();
    return 1;
}

static bool HasNoRoom(Exception e) => e.InnerException is ServiceException { Error: ServiceError.StorageFull } || (e is IOException failure && PrivateFile.HasNoRoom(failure));

static string Explain(Notice notice) => notice.Kind switch
{
    NoticeKind.StorageFull => "The disk is full: nobody's adventure can be saved until there is room. What was saved before is safe.",
    NoticeKind.SavesAgain => "There is room again, and everybody's adventure is saved.",
    NoticeKind.Moved => $"""
        This computer has another number in the network now. Every friend needs this new invitation:

          --server {notice.Detail}

        """,
    NoticeKind.BackupRestored => $"The adventures were damaged. They were put aside, and the fullest backup took their place. ({notice.Detail})",
    NoticeKind.OlderTakenBack => $"Somebody has laid back older adventures. They count from now on. ({notice.Detail})",
    NoticeKind.StartedEmpty => $"The adventures couldn't be read, and there is no backup. What there was is put aside, and all begin anew. ({notice.Detail})",
    NoticeKind.Crowded => $"More lines come than there is room for. One makes way for each, from where most of them come. ({notice.Detail})",
    NoticeKind.OtherCertificate =>
        $"server.pfx isn't the one by which friends knew this server. If they can't find in, close it and put back the former one. ({notice.Detail})",
    NoticeKind.NewServer =>
        $"This server is new beside others. To take the place of one, close it, delete server.pfx and start it with that one's --name. ({notice.Detail})",
    NoticeKind.ClockWentBack => $"This computer's clock went back, and the players' clock with it. ({notice.Detail})",
    _ => $"Nobody's adventure can be saved. ({notice.Detail})",
};
