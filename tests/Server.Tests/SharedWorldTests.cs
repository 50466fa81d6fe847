using System.Diagnostics;
using System.Net;
using System.Security.Cryptography;
using Emberwild.Backend;
using Emberwild.Backend.Tests;
using Emberwild.Services;
using Npgsql;

namespace Emberwild.Server.Tests;

/// <summary>Two servers of one world, as they would run on two machines.</summary>
public sealed class SharedWorldTests(Postgres postgres) : IClassFixture<Postgres>, IAsyncLifetime
{
    private readonly string[] folders = [.. new[] { "first", "second", "third" }.Select(static name => Directory.CreateTempSubdirectory(name).FullName)];
    private string source = "";
    private GameServer first = null!, second = null!;

    public async ValueTask InitializeAsync()
    {
        source = postgres.Create();
        var options = new Options { Only = IPAddress.Loopback, Port = 0, Postgres = source };
        first = await GameServer.StartAsync(options with { Data = folders[0], Name = "first" }, Village.Empty);
        File.Copy(Path.Combine(folders[0], "word.txt"), Path.Combine(folders[1], "word.txt"));
        second = await GameServer.StartAsync(options with { Data = folders[1], Name = "second", Holds = ["shard-100-2"] }, Village.Empty);
    }

    public async ValueTask DisposeAsync()
    {
        foreach (var server in (GameServer?[])[first, second])
            if (server is not null) await server.DisposeAsync();
        foreach (string folder in folders) Directory.Delete(folder, recursive: true);
    }

    /// <summary>As if the second server were reached by this way.</summary>
    private void Announce(Invitation way)
    {
        using var operators = PostgresRows.OpenBackend(source, "operators", new ComputerTime());
        var desk = new Player(operators);
        desk.Wait(Addresses.AnnounceAsync((LocalServices)desk.Services, "second", ["shard-100-2"], way));
    }

    [Fact(Timeout = 120_000)]
    public async Task What_is_typed_at_one_server_counts_at_all()
    {
        var ann = new Friend(new Player(post => new RemoteServices(first.Invitation, House.NewSecret(), post)), "Ann");
        using var services = ann.Player.Services;
        // Each server hears of what the others do a moment later.
        async Task AnnIsHere()
        {
            while (await second.Keeper.ObeyAsync("who") != "1 is here: 1 Ann.") await Task.Delay(100, TestContext.Current.CancellationToken);
        }
        await AnnIsHere();
        Assert.StartsWith("Ann is told to leave", await second.Keeper.ObeyAsync("send Ann away"));
        await Task.Delay(Doorkeeper.Grace + TimeSpan.FromSeconds(2), TestContext.Current.CancellationToken);
        Assert.Equal(ServiceError.Refused, ann.Player.Refusal(ann.Player.Root("shard-100-1").Child("stages", ann.Account.Id).SetAsync(1)));
        Assert.Equal("Nobody is here.\nHere earlier: 1 Ann.", await second.Keeper.ObeyAsync("who"));
        // A server that opens later has heard of it as well.
        await using (var third = await GameServer.StartAsync(new Options { Only = IPAddress.Loopback, Port = 0, Postgres = source, Data = folders[2], Name = "third" }, Village.Empty))
            Assert.StartsWith("Ann is away already.", await third.Keeper.ObeyAsync("send Ann away"));
        Assert.StartsWith("Ann may come in again", await first.Keeper.ObeyAsync("let Ann in"));
        await AnnIsHere();
        ann.Player.Write($"stages/{ann.Account.Id}", "1", "shard-100-1");
    }

    [Fact]
    public async Task A_database_at_another_address_is_written_and_heard_and_its_line_may_break()
    {
        using var cable = new Cable(second.Invitation.Port);
        Announce(cable.To(second.Invitation));
        var player = new Player(post => new RemoteServices(first.Invitation, House.NewSecret(), post));
        using var services = player.Services;
        // The line to the second is open before anybody is signed in.
        Assert.True(player.Read("stages/somebody", "shard-100-2").Failed);
        string account = player.Wait(player.Accounts.SignInAnonymouslyAsync()).Id;
        var chain = new Chain(player, player.Root("shard-100-2").Child("stages", account), player.Root("login-100").Child("LOGIN", account, "100"));
        var heard = new List<string>();
        services.Databases.ListenToChildren(new DatabaseQuery(player.Root("shard-100-2").Child("PUSH", "EVENT")), change => heard.Add($"{change.Change} {change.Key}"));

        using var operators = PostgresRows.OpenBackend(source, "operators", new ComputerTime());
        var desk = new Player(operators);
        for (int cut = 1; cut <= 8; cut++)
        {
            player.Wait(Task.WhenAll(chain.GoOn(2)));
            var under = chain.GoOn(20);
            await Task.Delay(RandomNumberGenerator.GetInt32(20), TestContext.Current.CancellationToken);
            cable.Cut();
            desk.Write($"PUSH/EVENT/{cut}", "1", "shard-100-2");
            var waiting = chain.GoOn();
            player.Write($"items/{account}", $"{cut}", "shard-100-1");
            Assert.False(waiting.IsCompleted);
            cable.Mend();
            player.Wait(Task.WhenAll([waiting, .. under]));
        }
        chain.Check();
        player.Until(() => heard.Count >= 8);
        Assert.Equal(Enumerable.Range(1, 8).Select(static cut => $"Added {cut}"), heard);
    }

    [Fact]
    public void Friends_at_different_servers_see_how_far_each_other_is()
    {
        Friend ann = new(new Player(post => new RemoteServices(first.Invitation, House.NewSecret(), post)), "Ann"), bob = new(new Player(post => new RemoteServices(second.Invitation, House.NewSecret(), post)), "Bob");
        var score = Json.Object();
        foreach (int stage in (int[])[120, 130])
        {
            (score["ATTR"], score["SCORE"]) = (2, stage);
            ann.Save(stage);
            ann.Tell(CommunityPacketId.STAGE_SCORE, score);
            for (var waited = Stopwatch.StartNew(); !bob.Rankings().Any(one => one["USERNICKNAME"].AsText == "Ann" && one["RANKINFO"]["SCORE"].AsInt == stage);)
                Assert.True(waited.Elapsed < Player.Patience);
        }
        ann.Player.Services.Dispose();
        bob.Player.Services.Dispose();
    }

    [Fact]
    public void Another_server_stands_in_for_one_that_stays_away()
    {
        using Cable toFirst = new(first.Invitation.Port), toSecond = new(second.Invitation.Port);
        Announce(toSecond.To(second.Invitation));
        var ann = new Friend(new Player(post => new RemoteServices(toFirst.To(first.Invitation), House.NewSecret(), post)), "Ann");
        using var services = ann.Player.Services;
        var chain = new Chain(ann.Player, ann.Player.Root("shard-100-2").Child("stages", ann.Account.Id), ann.Player.Root("login-100").Child("LOGIN", ann.Account.Id, "100"));
        ann.Player.Wait(chain.GoOn());

        // Whoever comes meanwhile notices nothing.
        IReadOnlyCollection<Invitation> standIns = [];
        foreach (var cable in (Cable[])[toSecond, toFirst])
        {
            cable.Cut();
            var late = new Player(post => new RemoteServices(toFirst.To(first.Invitation), House.NewSecret(), post, standIns) { Learned = others => standIns = others });
            Assert.Equal(DatabaseOutcome.NoValue, late.Read("stages/" + late.Wait(late.Accounts.SignInAnonymouslyAsync()).Id, "shard-100-2").Outcome);
            late.Services.Dispose();
            cable.Mend();
        }

        foreach (var cable in (Cable[])[toSecond, toFirst])
        {
            var under = chain.GoOn(20);
            cable.Cut();
            ann.Player.Wait(Task.WhenAll([chain.GoOn(), .. under]));
            ann.Say("Is anybody there?", "", ann.Now);
            chain.Check();
            cable.Mend();
        }
    }

    [Fact]
    public void Of_two_games_with_one_secret_at_two_servers_the_newer_plays_in_peace()
    {
        string secret = House.NewSecret();
        Player Come(GameServer server) => new(post => new RemoteServices(server.Invitation, secret, post));
        var older = new Friend(Come(first), "Twin");
        var newer = Come(second);
        older.MakeWayFor(newer);
        older.Player.Services.Dispose();
        newer.Services.Dispose();
    }

    [Fact]
    public async Task A_newer_game_at_another_server_ends_the_older_one_and_finds_all_it_wrote()
    {
        string secret = House.NewSecret();
        using var older = await BareLine.GreetAsync(first.Invitation, secret, "older");
        string account = (await older.AskAsync("""{"do":"guest","id":1}"""))["ok"][0].AsText;
        string Write(int number) => $$"""{"do":"write","id":{{number}},"writes":[["shard-100-1","stages/{{account}}","{{number}}"]]}""";
        await older.AskAsync(Write(2));

        // The first server can't go on until the row is let go.
        await using var row = new NpgsqlConnection(source + ";Pooling=false");
        await row.OpenAsync(TestContext.Current.CancellationToken);
        await using var held = await row.BeginTransactionAsync(TestContext.Current.CancellationToken);
        await using (var hold = new NpgsqlCommand("SELECT * FROM document WHERE database = 'shard-100-1' FOR UPDATE", row, held)) await hold.ExecuteNonQueryAsync(TestContext.Current.CancellationToken);
        for (int number = 3; number < 200; number++) older.Say(Write(number));
        Assert.True((await older.AskAsync("""{"do":"nothing","id":200}""")).Has("error"));

        var coming = Task.Run(() => new Player(post => new RemoteServices(second.Invitation, secret, post)), TestContext.Current.CancellationToken);
        await Task.Delay(500, TestContext.Current.CancellationToken);
        Assert.False(coming.IsCompleted);
        await held.CommitAsync(TestContext.Current.CancellationToken);
        var newer = await coming;
        using var services = newer.Services;
        Assert.Equal((account, "199"), (newer.Accounts.Current!.Id, newer.Read($"stages/{account}", "shard-100-1").Text));
        try
        {
            while (await older.HearAsync() is not null) { }
        }
        catch (Exception e) when (Messages.IsCut(e)) { }
    }

    [Fact]
    public void A_code_opens_its_account_to_one_computer_and_in_time_whoever_is_asked()
    {
        var time = new ManualTime(DateTimeOffset.UnixEpoch.AddYears(60));
        using LocalBackend one = PostgresRows.OpenBackend(source, "one", time), two = PostgresRows.OpenBackend(source, "two", time);
        Codes[] codes = [new(one), new(two)];
        var owner = new Player(one, "owner");
        string account = owner.Wait(owner.Accounts.SignInAnonymouslyAsync()).Id;
        string Make() => owner.Wait(codes[0].MakeAsync((LocalServices)owner.Services))[0].AsText;
        Player[] others = [.. Enumerable.Range(0, 8).Select(number => new Player(number % 2 == 0 ? two : one, $"other{number}"))];
        int[] FindLetIn(string code) => [.. others.AsParallel().WithDegreeOfParallelism(others.Length).Select((other, number) =>
        {
            try { return other.Wait(codes[(number + 1) % 2].UseAsync((LocalServices)other.Services, code, $"other{number}")).Id == account ? number : -1; }
            catch (ServiceException e) when (e.Error == ServiceError.Refused) { return -1; }
        }).Where(static number => number >= 0)];

        for (int round = 0; round < 5; round++)
        {
            string code = Make();
            time.Advance(TimeSpan.FromMinutes(9));
            // Whoever was let in may not have heard of it, and asks again.
            int first = Assert.Single(FindLetIn(code));
            Assert.Equal([first], FindLetIn(code));
        }
        string earlier = Make(), late = Make();
        Assert.Empty(FindLetIn(earlier));
        time.Advance(TimeSpan.FromMinutes(11));
        Assert.Empty(FindLetIn(late));
    }

    [Fact]
    public async Task Each_server_gets_back_its_own_certificate_and_only_with_the_password()
    {
        string[] known = [first.Invitation.Fingerprint, second.Invitation.Fingerprint];
        string empty = Path.Combine(folders[0], "empty");
        async Task<(string Fingerprint, NoticeKind? Told)> Start(string name, string password)
        {
            await using var server = await GameServer.StartAsync(new Options { Only = IPAddress.Loopback, Port = 0, Postgres = $"{source};Password={password}", Data = empty, Name = name }, Village.Empty);
            NoticeKind? told = null;
            _ = server.WaitAsync(notice => told ??= notice.Kind);
            return (server.Invitation.Fingerprint, told);
        }

        // A new one never takes what belongs to another, whether that runs or not.
        await second.DisposeAsync();
        var third = await Start("third", "");
        Assert.Equal(NoticeKind.NewServer, third.Told);
        Assert.DoesNotContain(third.Fingerprint, known);
        Directory.Delete(empty, recursive: true);
        Assert.Equal((known[1], null), await Start("second", ""));
        Assert.Equal((known[1], null), await Start("second", "HONEYPOT"));
        Directory.Delete(empty, recursive: true);
        Assert.Contains("an earlier password", (await Assert.ThrowsAsync<IOException>(() => Start("second", ""))).Message);
        Assert.Equal((known[1], null), await Start("second", "HONEYPOT"));
    }
}
