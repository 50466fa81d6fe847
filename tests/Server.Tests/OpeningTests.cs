/*
 * Checks how a server starts, ends and starts again from what lies in its data folder, and what
 * its keeper is told about it. Many tests start a server in this process, dispose it, change or
 * delete files in the folder and start another there, so each server has to be closed before the
 * next may use the same folder. RealServer runs it as a separate process where a signal or a kill
 * is needed. Options, Whereabouts and Lookout are tested without a server, with a network list and
 * a clock that the test sets.
 */
using System.Net;
using System.Security.Cryptography.X509Certificates;
using Emberwild.Backend;
using Emberwild.Backend.Tests;
using Emberwild.Services;

namespace Emberwild.Server.Tests;

/// <summary>What whoever keeps a server is told, since no player could do anything about it.</summary>
public sealed class OpeningTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so no case finds the files of
    /// another.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("opening").FullName;

    /// <summary>
    /// Each read builds new options with the same data folder, which is how a later start finds
    /// what an earlier one left. Port 0 lets the system choose a free port, so the real one has to
    /// be read from the invitation.
    /// </summary>
    private Options Own => new() { Data = Path.Combine(folder, "own"), Only = IPAddress.Loopback, Port = 0 };

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// ThrowsAsync wants exactly IOException: a derived type fails the test, as does a server that
    /// opens.
    /// </summary>
    private static async Task<string> Refusal(Options options) => (await Assert.ThrowsAsync<IOException>(() => GameServer.StartAsync(options, Village.Empty))).Message;

    [Fact]
    public async Task A_server_that_cant_open_says_why()
    {
        // This server stays open to the end, because the first two refusals need its folder and
        // its port to be in use.
        await using var open = await GameServer.StartAsync(Own, Village.Empty);
        var other = Own with { Data = Path.Combine(folder, "other") };
        // Own asks for port 0, so the two can't clash over the port, only over the folder.
        Assert.StartsWith("Another server is open already", await Refusal(Own));
        // Here the folder differs and only the port is taken. This attempt also leaves the other
        // folder in place, which the writes of server.pfx below need.
        Assert.StartsWith($"Port {open.Invitation.Port} can't be opened", await Refusal(other with { Port = open.Invitation.Port }));
        string certificate = Path.Combine(other.Data, "server.pfx");
        using var whole = X509CertificateLoader.LoadPkcs12FromFile(Path.Combine(Own.Data, "server.pfx"), null);
        using var keyless = X509CertificateLoader.LoadCertificate(whole.RawData);
        // The first content is no certificate file at all. The second is a proper one without a
        // private key, since RawData holds only the public part.
        foreach (byte[] content in (byte[][])["torn"u8.ToArray(), keyless.Export(X509ContentType.Pfx)])
        {
            File.WriteAllBytes(certificate, content);
            Assert.StartsWith($"{certificate} can't be loaded: ", await Refusal(other));
        }
        // Nothing is expected to listen on port 1, so the connection to the database fails.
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
        var (server, _) = RealServer.Start(Own.Data);
        using (server)
        {
            // A process can be started so that it ignores a signal. Then the signal must leave it
            // running, for which it gets a second, and Terminate closes it instead, so the backup
            // is checked either way.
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
        // The first server has been closed by now, so the notice below can only speak of a backup
        // which that run left behind.
        File.WriteAllText(Path.Combine(Own.Data, "saves.db"), "torn");
        var server = await GameServer.StartAsync(Own, Village.Empty);
        var heard = new TaskCompletionSource<NoticeKind>();
        // The wait is not awaited, so the test can go on to the notice. TrySetResult keeps the
        // first one and ignores later ones, where SetResult would throw.
        _ = server.WaitAsync(notice => heard.TrySetResult(notice.Kind));
        Assert.Equal(NoticeKind.BackupRestored, await heard.Task.WaitAsync(Player.Patience, TestContext.Current.CancellationToken));
        await server.DisposeAsync();
    }

    /// <summary>Its log brings back all that was saved, also where somebody has just laid back its newest backup. The window tells how that is done.</summary>
    [Fact]
    public async Task A_backup_laid_beside_the_log_of_a_killed_server_counts_at_the_second_try()
    {
        string saves = Path.Combine(Own.Data, "saves.db"), copy = Path.Combine(folder, "copy.db");
        await using (await GameServer.StartAsync(Own, Village.Empty)) { }
        // Copied after a proper close, so this one file is whole without a log beside it.
        File.Copy(saves, copy);
        var (killed, _) = RealServer.Start(Own.Data, 0);
        using (killed)
        {
            // A kill gives the server no chance to tidy up, so its log stays beside saves.db.
            killed.Kill();
            killed.WaitForExit();
        }

        // The same copy is laid back twice. At the first start the log still counts, and the news
        // asks to lay the saves back once more. At the second that line is gone, and the notice
        // OlderTakenBack shows that the copy was accepted.
        foreach (bool cut in (bool[])[true, false])
        {
            File.Copy(copy, saves, overwrite: true);
            var server = await GameServer.StartAsync(Own, Village.Empty);
            Assert.Equal(cut, KeeperNews.Opening(server, Own, "").Any(static line => line.Contains("lay them back once more")));
            var heard = new TaskCompletionSource<NoticeKind>();
            _ = server.WaitAsync(notice => heard.TrySetResult(notice.Kind));
            if (!cut) Assert.Equal(NoticeKind.OlderTakenBack, await heard.Task.WaitAsync(Player.Patience, TestContext.Current.CancellationToken));
            await server.DisposeAsync();
        }
    }

    [Fact]
    public void What_friends_know_the_server_by_is_typed_once()
    {
        Directory.CreateDirectory(Own.Data);
        (string?, int) Start(params string[] words)
        {
            var options = Options.Read(["--data", Own.Data, .. words]);
            // Keep stores what was read, so a later Start without words gives the same address and
            // port.
            options.Keep();
            return (options.Address, options.Port);
        }
        Assert.Equal(("nest.example", 2022), Start("--address", "nest.example", "--port", "2022"));
        Assert.Equal(("nest.example", 2022), Start());
        // Only the port is typed, so the address stays as kept. 2021 is also what comes when
        // nothing is kept, as the last Start shows, yet it has to replace the kept 2022 because it
        // was typed.
        Assert.Equal(("nest.example", 2021), Start("--port", "2021"));
        Assert.Equal(("nest.example", 2021), Start());
        File.WriteAllText(Own.KeptIn, "--port many");
        // The message has to name the file, since the mistake is in there and not in what was
        // typed.
        Assert.Contains(Own.KeptIn, Assert.Throws<OptionException>(() => Start()).Message);
        File.Delete(Own.KeptIn);
        Assert.Equal((null, 2021), Start());
        // Such a number leads nowhere from another computer.
        Assert.Throws<OptionException>(() => Start("--address", "fe80::5"));
    }

    /// <summary>What the window shows after each change of the network.</summary>
    [Fact]
    public void The_invitation_follows_this_computer_through_its_network()
    {
        Whereabouts.Number Line(string number, bool router = true, bool house = true) => new(IPAddress.Parse(number), "line", router, house);
        // The lambda below reads this variable at each call, so assigning a new list is all it
        // takes to change the network.
        Whereabouts.Number[] now = [];
        var way = new Whereabouts(new Options(), "192.168.1.4", () => now);
        Assert.StartsWith("This computer is in no network now", way.Limit());
        var (wlan, inner, office) = (Line("192.168.1.5"), Line("172.17.0.1", router: false), Line("10.8.0.3", house: false));
        foreach (var (numbers, host, moves) in new (Whereabouts.Number[], string, bool)[]
        {
            ([], "192.168.1.4", false),
            ([inner], "172.17.0.1", true),
            ([inner, wlan], "192.168.1.5", true),
            ([office, Line("192.168.1.9"), wlan], "192.168.1.5", false),
            ([inner, Line("169.254.3.4", router: false)], "192.168.1.5", false), // the router starts anew
            ([inner, Line("192.168.1.7"), office], "192.168.1.7", true),
        })
        {
            now = numbers;
            // Tuple elements are evaluated from left to right, so Look has updated the host before
            // Host is read.
            Assert.Equal((moves, host), (way.Look(), way.Host));
        }
        string? Limit(string address) => new Whereabouts(new Options { Address = address }, null, () => now).Limit();
        Assert.Contains("from this house only", way.Limit());
        Assert.Contains("from this computer only", Limit("127.0.0.1"));
        Assert.Contains("only who is on that line", Limit("10.8.0.3"));
        Assert.Null(Limit("nest.example"));
        Assert.Null(Limit("2001:db8::5"));
    }

    [Fact]
    public async Task Friends_who_have_to_look_elsewhere_get_a_new_invitation()
    {
        await using (var first = await GameServer.StartAsync(Own, Village.Empty)) Assert.Null(first.Signpost.Former);
        // The same data folder now opens on the IPv6 loopback only, so the address that friends
        // know no longer leads here. The signpost names it from what the first start kept.
        await using var second = await GameServer.StartAsync(Own with { Only = IPAddress.IPv6Loopback }, Village.Empty);
        Assert.Equal("127.0.0.1", second.Signpost.Former?.Host);
        // It leads there, also through a letter.
        var invitation = Invitation.Read($"Come! {second.Invitation} Ann")!;
        var friend = new Player(post => new RemoteServices(invitation, House.NewSecret(), post));
        Assert.NotNull(friend.Wait(friend.Accounts.SignInAnonymouslyAsync()));
        friend.Services.Dispose();
    }

    [Fact]
    public void Whoever_keeps_the_server_hears_of_a_full_disk_once_and_once_when_there_is_room()
    {
        var time = new ManualTime(new DateTimeOffset(2026, 3, 1, 9, 0, 0, TimeSpan.Zero));
        using var backend = LocalBackend.InMemory(time);
        var (player, told) = (new Player(backend), new List<NoticeKind>());
        // The lookout finds no room as long as this folder is missing. Creating it further down is
        // what gives the disk room.
        string disk = Path.Combine(folder, "not there, so without room");
        var lookout = new Lookout(backend, new Doors(time, 1, 1, static _ => false), disk, notice => told.Add(notice.Kind));
        void Fail()
        {
            backend.Faults.FillDisk(attempts: 4);
            Assert.Equal(ServiceError.StorageFull, player.Refusal(player.Root().Child("a").SetAsync(1)));
            // Looking right after the refused save lets the lookout learn of that failure before
            // time moves on.
            lookout.Look();
        }
        Fail();
        time.Advance(TimeSpan.FromMinutes(1));
        lookout.Look();
        // A small save finds room, the next one doesn't.
        player.Write("a", "2");
        Fail();
        // Two failures with a small successful save between them give one notice, not two.
        Assert.Equal([NoticeKind.StorageFull], told);
        player.Write("a", "3");
        // Three looks at steps of 20 seconds make a full minute, on the manual clock and without
        // real waiting.
        void Wait()
        {
            for (int i = 0; i < 3; i++)
            {
                time.Advance(TimeSpan.FromSeconds(20));
                lookout.Look();
            }
        }
        // Whoever had a large one has left: what is saved now says nothing about the room.
        Wait();
        Assert.Equal([NoticeKind.StorageFull], told);
        Assert.True(lookout.IsFull);
        Directory.CreateDirectory(disk);
        Wait();
        Assert.False(lookout.IsFull);
        // After the same minute with the folder in place, the second notice comes, and the whole
        // list shows that each was told once.
        Assert.Equal([NoticeKind.StorageFull, NoticeKind.SavesAgain], told);
    }

    /// <summary>
    /// Starts a server, notes how friends would know it, and closes it again. Only the first notice
    /// is kept, and the result is built right after WaitAsync is called, so a notice has to come
    /// during that call to be seen.
    /// </summary>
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
        // Only saves.db was copied, so the fingerprint and the word must both have come out of the
        // saves.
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
        // Now both files are missing, and both come back as they last were: the word is the
        // renewed one, not the first. A new word is made only when word.txt alone is gone.
        Assert.Equal(renewed, await Visit(Own));
    }

    [Fact]
    public async Task Whoever_keeps_older_saves_without_their_certificate_hears_that_friends_know_another()
    {
        // These saves are made without a server, so they hold an account but no certificate.
        using (var before = LocalBackend.Open(Path.Combine(Own.Data, "saves.db")))
        {
            var friend = new Player(before);
            friend.Wait(friend.Accounts.SignInAnonymouslyAsync());
        }
        Assert.Equal(NoticeKind.OtherCertificate, (await Visit(Own)).Told?.Kind);
        // The first visit has settled on a certificate, so the second has nothing to tell.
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
        // The notice's detail is the path at which the replaced certificate was put aside. Moving
        // it back gives the server its first fingerprint again.
        File.Move(replaced.Told!.Detail, certificate, overwrite: true);
        Assert.Equal(first.Fingerprint, (await Visit(Own)).Fingerprint);
    }
}
