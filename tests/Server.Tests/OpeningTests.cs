using System.Net;
using System.Security.Cryptography.X509Certificates;
using Emberwild.Backend;
using Emberwild.Backend.Tests;
using Emberwild.Services;

namespace Emberwild.Server.Tests;

/// <summary>What whoever keeps a server is told, since no player could do anything about it.</summary>
public sealed class OpeningTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("opening").FullName;

    private Options Own => new() { Data = Path.Combine(folder, "own"), Only = IPAddress.Loopback, Port = 0 };

    public void Dispose() => Directory.Delete(folder, recursive: true);

    private static async Task<string> Refusal(Options options) => (await Assert.ThrowsAsync<IOException>(() => GameServer.StartAsync(options, Village.Empty))).Message;

    [Fact]
    public async Task A_server_that_cant_open_says_why()
    {
        await using var open = await GameServer.StartAsync(Own, Village.Empty);
        var other = Own with { Data = Path.Combine(folder, "other") };
        Assert.StartsWith("Another server is open already", await Refusal(Own));
        Assert.StartsWith($"Port {open.Invitation.Port} can't be opened", await Refusal(other with { Port = open.Invitation.Port }));
        string certificate = Path.Combine(other.Data, "server.pfx");
        using var whole = X509CertificateLoader.LoadPkcs12FromFile(Path.Combine(Own.Data, "server.pfx"), null);
        using var keyless = X509CertificateLoader.LoadCertificate(whole.RawData);
        foreach (byte[] content in (byte[][])["torn"u8.ToArray(), keyless.Export(X509ContentType.Pfx)])
        {
            File.WriteAllBytes(certificate, content);
            Assert.StartsWith($"{certificate} can't be loaded: ", await Refusal(other));
        }
        Assert.StartsWith("The adventures can't be opened", await Refusal(Own with { Data = Path.Combine(folder, "far"), Postgres = "Host=127.0.0.1;Port=1" }));
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute, File.GetUnixFileMode(other.Data));
    }

    /// <summary>Somebody ends it, or closes the window in which it runs.</summary>
    [Theory]
    [InlineData(Signals.Terminate)]
    [InlineData(Signals.HangUp)]
    public void A_server_that_is_closed_leaves_a_backup(int signal)
    {
        if (OperatingSystem.IsWindows()) Assert.Skip("Nothing can close another program's console there.");
        var (server, _) = RealServer.Start(Own.Data, 0);
        using (server)
        {
            if (Signals.IsDeaf(server, signal))
            {
                Signals.Send(server, signal);
                Assert.False(server.WaitForExit(1000));
                signal = Signals.Terminate;
            }
            RealServer.Close(server, signal);
        }
        Assert.Single(Directory.GetFiles(Path.Combine(Own.Data, "backups"), "*.db"));
    }

    [Fact]
    public async Task A_loss_isnt_kept_from_whoever_keeps_the_server()
    {
        await using (await GameServer.StartAsync(Own, Village.Empty)) { }
        File.WriteAllText(Path.Combine(Own.Data, "saves.db"), "torn");
        var server = await GameServer.StartAsync(Own, Village.Empty);
        var heard = new TaskCompletionSource<NoticeKind>();
        _ = server.WaitAsync(notice => heard.TrySetResult(notice.Kind));
        Assert.Equal(NoticeKind.BackupRestored, await heard.Task.WaitAsync(Player.Patience, TestContext.Current.CancellationToken));
        await server.DisposeAsync();
    }

    private static async Task<(string Fingerprint, string Word, Notice? Told)> Visit(Options options)
    {
        await using var server = await GameServer.StartAsync(options, Village.Empty);
        Notice? told = null;
        _ = server.WaitAsync(notice => told ??= notice);
        return (server.Invitation.Fingerprint, server.Invitation.Word, told);
    }

    [Fact]
    public async Task A_server_that_is_started_from_its_saves_alone_is_the_one_that_friends_know()
    {
        string certificate = Path.Combine(Own.Data, "server.pfx"), word = Path.Combine(Own.Data, "word.txt");
        var first = await Visit(Own);
        var moved = Own with { Data = Path.Combine(folder, "moved") };
        Directory.CreateDirectory(moved.Data);
        File.Copy(Path.Combine(Own.Data, "saves.db"), Path.Combine(moved.Data, "saves.db"));
        Assert.Equal(first, await Visit(moved));

        // Whoever deletes the word alone wants a new one, and it is kept like the first.
        File.Delete(word);
        var renewed = await Visit(Own);
        Assert.Equal((first.Fingerprint, null), (renewed.Fingerprint, renewed.Told));
        Assert.NotEqual(first.Word, renewed.Word);
        File.Delete(word);
        File.WriteAllText(certificate, "torn");
        Assert.EndsWith("delete it: there is a copy with the adventures.", await Refusal(Own));
        File.Delete(certificate);
        Assert.Equal(renewed, await Visit(Own));
    }

    [Fact]
    public async Task Whoever_keeps_older_saves_without_their_certificate_hears_that_friends_know_another()
    {
        using (var before = LocalBackend.Open(Path.Combine(Own.Data, "saves.db")))
        {
            var friend = new Player(before);
            friend.Wait(friend.Accounts.SignInAnonymouslyAsync());
        }
        Assert.Equal(NoticeKind.OtherCertificate, (await Visit(Own)).Told?.Kind);
        Assert.Null((await Visit(Own)).Told);
    }

    [Fact]
    public async Task Another_certificate_beside_the_saves_counts_and_the_one_that_friends_know_isnt_lost()
    {
        string certificate = Path.Combine(Own.Data, "server.pfx");
        var other = Own with { Data = Path.Combine(folder, "other") };
        var (first, second) = (await Visit(Own), await Visit(other));
        File.Copy(Path.Combine(other.Data, "server.pfx"), certificate, overwrite: true);
        var replaced = await Visit(Own);
        Assert.Equal((second.Fingerprint, NoticeKind.OtherCertificate), (replaced.Fingerprint, replaced.Told?.Kind));
        Assert.Null((await Visit(Own)).Told);
        File.Move(replaced.Told!.Detail, certificate, overwrite: true);
        Assert.Equal(first.Fingerprint, (await Visit(Own)).Fingerprint);
    }
}
