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
    await using var server = await GameServer.StartAsync(options, VillageTables.Read(GameFiles.Find()));
    var closed = server.WaitAsync(static notice => OwnWindow.Say($"{Explain(notice.Kind)} ({notice.Detail})"));
    Console.WriteLine($"""
        Emberwild is open for friends. Each of them copies this invitation and presses "I'm invited" at the sign-in:

          --server {server.Invitation}

        Whoever has it can come in, so pass it on to friends only. Delete word.txt for a new one: who plays here already stays.
        Everybody's adventures are kept in {(options.Postgres is null ? options.Data : "PostgreSQL")}
        Ctrl+C closes the server. Whoever plays then waits, and goes on when it opens again.
        """);
    if (Options.IsWithinHouse(server.Invitation.Host))
        Console.WriteLine($"{server.Invitation.Host} can be reached from this house only. For friends elsewhere see --help.");
    server.Keeper.Listen(OwnWindow.Say);
    await closed;
    return 0;
}
catch (OptionException e)
{
    Console.Error.WriteLine($"{e.Message}\n{Options.Help}");
    OwnWindow.WaitForReader();
    return 2;
}
catch (Exception e) when (e is IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(e.Message);
    OwnWindow.WaitForReader();
    return 1;
}

static string Explain(NoticeKind kind) => kind switch
{
    NoticeKind.StorageFull => "The disk is full: nobody's adventure can be saved until there is room.",
    NoticeKind.BackupRestored => "The adventures were damaged. They were put aside, and the fullest backup took their place.",
    NoticeKind.StartedEmpty => "The adventures couldn't be read, and there is no backup. They were put aside, and all begin anew.",
    NoticeKind.Crowded => "More lines come than there is room for. One makes way for each, from where most of them come.",
    NoticeKind.OtherCertificate => "server.pfx isn't the one by which friends knew this server. If they can't find in, close it and put back the former one.",
    NoticeKind.NewServer => "This server is new beside others. To take the place of one, close it, delete server.pfx and start it with that one's --name.",
    NoticeKind.ClockWentBack => "This computer's clock went back, and the players' clock with it.",
    _ => "Nobody's adventure can be saved.",
};
