using Emberwild.Engine;
using Emberwild.Game;
using Emberwild.Server;

if (args is ["--help"])
{
    Console.WriteLine(Options.Help);
    return 0;
}
try
{
    var options = Options.Read(args);
    await using var server = await GameServer.StartAsync(options, VillageTables.Read(GameFiles.Find()));
    Console.WriteLine($"""
        Emberwild is open for friends. Each of them starts the game once with this invitation:

          --server {server.Invitation}

        Everybody's adventures are kept in {options.Data}
        """);
    await server.WaitAsync();
    return 0;
}
catch (OptionException e)
{
    Console.Error.WriteLine($"{e.Message}\n{Options.Help}");
    return 2;
}
catch (IOException e)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
