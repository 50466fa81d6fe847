/*
 * Runs the server until it closes and reports by exit code: 0 for help or when all is saved, 1 for
 * unsaved data or an IO or access error, 2 for a bad option.
 */
using Emberwild.Engine;
using Emberwild.Game;
using Emberwild.Server;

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
        // Not awaited yet: the opening news and the keeper's listening must come before the wait.
        var closed = server.WaitAsync(static notice => OwnWindow.Say(KeeperNews.Of(notice)));
        foreach (string news in KeeperNews.Opening(server, options, kept)) OwnWindow.Say(news);
        server.Keeper.Listen(OwnWindow.Say);
        await closed;
    }
    // Asked only after the block has disposed the server, so text and exit code reflect its final
    // state.
    OwnWindow.Say(KeeperNews.Closing(server.HasSavedAll));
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
    Console.Error.WriteLine(KeeperNews.Of(e));
    OwnWindow.WaitForReader();
    return 1;
}
