using System.Diagnostics;
using System.Security.Cryptography;
using Emberwild.Backend;
using Emberwild.Backend.Tests;
using Emberwild.Services;

namespace Emberwild.Server.Tests;

public sealed class CutTests : IDisposable
{
    private const int Writes = 400, Cuts = 12, Kills = 3;
    private readonly string folder = Directory.CreateTempSubdirectory("cut").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>Each write is good only upon the one before it, so a lost one and one that comes twice both fail what follows.</summary>
    [Fact]
    public async Task No_write_is_lost_or_repeated_when_the_line_is_cut_and_the_server_killed()
    {
        var (server, invitation) = StartServer(0);
        try
        {
            using var cable = new Cable(invitation.Port);
            string secret = House.NewSecret();
            var player = new Player(post => new RemoteServices(cable.To(invitation), secret, post));
            string account = player.Wait(player.Accounts.SignInAnonymouslyAsync()).Id;
            var at = player.Root("shard-100-1").Child("stages", account);
            using var done = new CancellationTokenSource();
            var trouble = Task.Run(async () =>
            {
                for (int i = 1; i <= Cuts; i++)
                {
                    await Task.Delay(RandomNumberGenerator.GetInt32(20, 200));
                    cable.Cut();
                    if (i % (Cuts / Kills) == 0)
                    {
                        server.Kill();
                        server.WaitForExit();
                        (server, _) = StartServer(invitation.Port);
                    }
                    cable.Mend();
                }
                await done.CancelAsync();
            }, TestContext.Current.CancellationToken);

            var last = Json.Null;
            int number = 0;
            while (number < Writes || !done.IsCancellationRequested)
            {
                var under = new List<Task>();
                for (int i = 0; i < 5; i++)
                {
                    var batch = new WriteBatch { Durable = number % 7 == 0 };
                    batch.Require(at, last);
                    batch.Set(at, last = ++number);
                    under.Add(player.Services.Databases.WriteAsync(batch));
                }
                player.Wait(Task.WhenAll(under));
            }
            await trouble;
            Assert.Equal(number, player.Wait(at.ReadAsync()).Value.AsInt);
            player.Services.Dispose();
        }
        finally
        {
            server.Kill();
            server.WaitForExit();
        }
    }

    [Fact]
    public void Who_listens_hears_what_changed_while_the_line_was_cut_and_nothing_twice()
    {
        var (server, invitation) = StartServer(0);
        try
        {
            using var cable = new Cable(invitation.Port);
            string secret = House.NewSecret();
            var player = new Player(post => new RemoteServices(cable.To(invitation), secret, post));
            string account = player.Wait(player.Accounts.SignInAnonymouslyAsync()).Id;
            var at = player.Root("shard-100-1").Child("items", account);
            player.Wait(at.SetRawAsync("""{"a":1,"b":2,"c":3}"""));
            var heard = new List<string>();
            player.Services.Databases.ListenToChildren(new DatabaseQuery(at), change => heard.Add($"{change.Change} {change.Key} {change.Value}"));
            player.Until(() => heard.Count == 3);

            heard.Clear();
            cable.Cut();
            var written = at.SetRawAsync("""{"b":2,"c":4,"d":5}""");
            cable.Mend();
            player.Wait(written);
            player.Until(() => heard.Count >= 3);
            player.Wait(at.ReadAsync());
            Assert.Equal(["Removed a 1", "Changed c 4", "Added d 5"], heard);
            player.Services.Dispose();
        }
        finally
        {
            server.Kill();
            server.WaitForExit();
        }
    }

    private (Process Server, Invitation Invitation) StartServer(int port) => RealServer.Start(folder, port);
}
