/*
 * Starts a real server process on a temporary folder and puts a Cable between it and a player, so
 * that the connection can break while the server is stopped and started again. One test lets a
 * background task cut and mend while its own thread keeps a chain of writes going. The other cuts
 * around a single write and compares what a listener heard. Both keep the current process in
 * `server`, which is ended before Dispose deletes the folder.
 */
using System.Diagnostics;
using System.Security.Cryptography;
using Emberwild.Backend;
using Emberwild.Backend.Tests;
using Emberwild.Services;

namespace Emberwild.Server.Tests;

public sealed class CutTests : IDisposable
{
    /// <summary>
    /// Cuts / Ends is 4, so the server is stopped at cuts 4, 8 and 12.
    /// </summary>
    private const int Writes = 400, Cuts = 12, Ends = 3;
    private readonly string folder = Directory.CreateTempSubdirectory("cut").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task No_write_is_lost_or_repeated_when_the_line_is_cut_and_the_server_killed_or_closed()
    {
        var (server, invitation) = RealServer.Start(folder);
        try
        {
            using var cable = new Cable(invitation.Port);
            string secret = House.NewSecret();
            var player = new Player(post => new RemoteServices(cable.To(invitation), secret, post));
            string account = player.Wait(player.Accounts.SignInAnonymouslyAsync()).Id;
            var chain = new Chain(player, player.Root("shard-100-1").Child("stages", account));
            var trouble = Task.Run(async () =>
            {
                for (int i = 1; i <= Cuts; i++)
                {
                    await Task.Delay(RandomNumberGenerator.GetInt32(20, 200));
                    // The last time it is closed in peace, with the player in it.
                    if (i < Cuts) cable.Cut();
                    if (i % (Cuts / Ends) == 0)
                    {
                        if (i < Cuts) server.Kill();
                        else RealServer.Close(server);
                        // The next process takes over the same folder and port, so this one has to
                        // be gone first. Assigning `server` anew lets the finally block end the
                        // latest process.
                        server.WaitForExit();
                        (server, _) = RealServer.Start(folder, invitation.Port);
                    }
                    cable.Mend();
                }
            }, TestContext.Current.CancellationToken);

            // Writing goes on until there are enough writes and the cutting is over. If the
            // background task failed, a timeout here is only its consequence, so the await below
            // reports the real cause.
            try
            {
                while (chain.Length < Writes || !trouble.IsCompleted) player.Wait(Task.WhenAll(chain.GoOn(5)));
            }
            catch (TimeoutException) when (trouble.IsFaulted) { }
            await trouble;
            chain.Check();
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
        var (server, invitation) = RealServer.Start(folder);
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
            // One more round trip gives a repeated change time to arrive before the list is
            // compared.
            player.Wait(at.ReadAsync());
            // b stays 2 and so isn't reported.
            Assert.Equal(["Removed a 1", "Changed c 4", "Added d 5"], heard);
            player.Services.Dispose();
        }
        finally
        {
            server.Kill();
            server.WaitForExit();
        }
    }

    [Fact]
    public void However_long_a_server_was_away_it_is_tried_again_soon() =>
        Assert.All(Enumerable.Range(0, 5000), static attempts => Assert.InRange(ServerLine.PauseAfter(attempts), TimeSpan.FromMilliseconds(100), TimeSpan.FromSeconds(4)));
}
