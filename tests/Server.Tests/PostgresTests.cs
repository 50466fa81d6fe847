using System.Collections.Concurrent;
using System.Diagnostics;
using System.Security.Cryptography;
using Emberwild.Backend;
using Emberwild.Backend.Tests;
using Emberwild.Services;

namespace Emberwild.Server.Tests;

public sealed class PostgresTests(Postgres postgres) : IClassFixture<Postgres>
{
    private const string Shard = "shard";

    private void CutLines() => postgres.Do("SELECT pg_terminate_backend(pid) FROM pg_stat_activity WHERE application_name LIKE 'emberwild-%'");

    private static LocalBackend Open(string source, string name) => PostgresRows.OpenBackend(source, name, new ComputerTime());

    [Fact]
    public void It_answers_like_the_file_whatever_is_written_where()
    {
        using var shared = Open(postgres.Create(), "one");
        using var own = LocalBackend.InMemory();
        Player[] players = [new(shared), new(own)];
        string[] keys = ["a", "b", "b-c", "bc", "1"], values = ["null", "1", "{\"a\":1,\"b\":{\"Name\":\"불씨\"}}", "{\"Name\":\"불씨\"}", "[\"x\",{\"a\":2}]", "{\"1.0\":1.50,\"\\u0000\":\"\\u0000'\"}"];
        string Path() => string.Join('/', Enumerable.Range(0, RandomNumberGenerator.GetInt32(1, 4)).Select(_ => keys[RandomNumberGenerator.GetInt32(keys.Length)]));
        for (int round = 0; round < 250; round++)
        {
            (string Path, string Json)[] writes = [.. Enumerable.Range(0, RandomNumberGenerator.GetInt32(1, 4)).Select(_ => (Path(), RandomNumberGenerator.GetInt32(12) == 0 ? "{torn" : values[RandomNumberGenerator.GetInt32(values.Length)]))];
            string read = Path();
            var answers = players.Select(player =>
            {
                var batch = new WriteBatch();
                foreach (var (path, json) in writes) batch.SetRaw(player.Root().Child(path.Split('/')), json);
                var saved = player.Services.Databases.WriteAsync(batch);
                try { player.Wait(saved); }
                catch (ServiceException) { }
                var at = player.Root().Child(read.Split('/'));
                string[] found = [player.Read(read).Text, player.Wait(player.Root().ReadAsync()).Text,
                    .. new[] { at.Where("Name", "불씨"), at.Last(2) }.Select(query => player.Wait(player.Services.Databases.ReadAsync(query)).Text)];
                return $"{string.Join(' ', writes)}: {saved.IsCompletedSuccessfully} {string.Join(" | ", found)}";
            }).ToArray();
            Assert.Equal(answers[1], answers[0]);
        }
    }

    [Fact]
    public void Servers_tell_each_other_what_changes_and_miss_nothing_when_a_line_was_cut()
    {
        string source = postgres.Create();
        using LocalBackend first = Open(source, "first"), second = Open(source, "second");
        Player ann = new(first), bob = new(second);
        var heard = new ConcurrentQueue<string>();
        using var listener = bob.Services.Databases.ListenToChildren(bob.Root().Child("chat").Last(3), child => heard.Enqueue($"{child.Change} {child.Value}"));
        ann.Write("chat/1", "1");
        bob.Until(() => !heard.IsEmpty);
        for (int i = 2; i < 12; i++)
        {
            if (i % 3 == 0) postgres.Do("SELECT pg_terminate_backend(pid) FROM pg_stat_activity WHERE query LIKE 'LISTEN%'");
            ann.Write($"chat/{i:D2}", $"{i}");
        }
        bob.Until(() => heard.Contains("Added 11"));
        Assert.Equal(heard.Distinct(), heard);
        Assert.Equal(ServiceError.InUse, Assert.Throws<ServiceException>(() => new Player(Open(source, "first"))).Error);
    }

    /// <summary>Each adds one to what she has read, to her own and to everybody's, and tries again when somebody was quicker.</summary>
    [Fact]
    public void Several_servers_change_the_same_places_and_no_change_is_lost()
    {
        const int Servers = 3, Each = 60;
        string source = postgres.Create();
        int counted = 0;
        Parallel.For(0, Servers, new ParallelOptions { MaxDegreeOfParallelism = Servers }, number =>
        {
            using var backend = Open(source, $"server{number}");
            var player = new Player(backend);
            for (int done = 0; done < Each;)
            {
                var (all, own) = (player.Read("counts/all/number"), player.Read($"counts/own{number}/number"));
                var batch = new WriteBatch();
                batch.Require(player.Root().Child("counts", "all", "number"), all.Value);
                batch.Set(player.Root().Child("counts", "all", "number"), all.Value.AsInt + 1);
                batch.Set(player.Root().Child("counts", $"own{number}", "number"), own.Value.AsInt + 1);
                var saved = player.Services.Databases.WriteAsync(batch);
                try { player.Wait(saved); }
                catch (ServiceException e) when (e.Error == ServiceError.Outdated) { continue; }
                done++;
                Interlocked.Increment(ref counted);
            }
        });
        using var after = Open(source, "after");
        var reader = new Player(after);
        Assert.Equal(Servers * Each, counted);
        Assert.Equal(counted, reader.Read("counts/all/number").Value.AsInt);
        for (int i = 0; i < Servers; i++) Assert.Equal(Each, reader.Read($"counts/own{i}/number").Value.AsInt);
    }

    [Fact]
    public async Task A_server_opens_although_its_line_is_cut_again_and_again()
    {
        string source = postgres.Create();
        for (int pause = 10; pause < 25; pause++)
        {
            using var backend = Open(source, "one");
            var player = Task.Run(() => new Player(backend), TestContext.Current.CancellationToken);
            for (int cut = 0; cut < 3; cut++)
            {
                await Task.Delay(pause, TestContext.Current.CancellationToken);
                CutLines();
            }
            await player;
        }
    }

    [Fact]
    public async Task No_save_is_lost_or_repeated_when_the_database_is_killed()
    {
        const int Least = 10;
        // Longer than that it is only away where the computer is busy. Then players are told, and nothing may be stored.
        var soon = TimeSpan.FromSeconds(6);
        long killed = 0;
        string source = postgres.Create();
        using var backend = Open(source, "one");
        using var ended = new CancellationTokenSource();
        int saves = 0;
        var saving = Task.WhenAll(Enumerable.Range(0, 4).Select(number => Task.Run(() =>
        {
            var player = new Player(backend, $"device{number}");
            var chain = new Chain(player, player.Root(Shard).Child("stages", $"player{number}"));
            while (!ended.IsCancellationRequested || chain.Length < Least)
            {
                try { player.Wait(chain.GoOn()); }
                catch (ServiceException e) when (e.Error == ServiceError.Unavailable && Stopwatch.GetElapsedTime(Volatile.Read(ref killed)) > soon)
                {
                    chain.StepBack();
                    continue;
                }
                Interlocked.Increment(ref saves);
            }
            chain.Check();
        })));
        for (int kill = 0; kill < 4; kill++)
        {
            for (int before = Volatile.Read(ref saves); Volatile.Read(ref saves) == before && !saving.IsFaulted;) await Task.Delay(10);
            await Task.Delay(RandomNumberGenerator.GetInt32(200, 500));
            Volatile.Write(ref killed, Stopwatch.GetTimestamp());
            postgres.Kill();
            await postgres.OpenAsync();
        }
        CutLines();
        await Task.Delay(200);
        await ended.CancelAsync();
        await saving;
    }

    [Fact]
    public async Task Friends_on_two_servers_meet_and_lose_nothing_when_one_is_killed()
    {
        const int Kills = 3;
        string source = postgres.Create();
        string[] folders = [Directory.CreateTempSubdirectory("first").FullName, Directory.CreateTempSubdirectory("second").FullName];
        var (first, way) = RealServer.Start(folders[0], null, "--postgres", source, "--name", "first");
        var (second, otherWay) = RealServer.Start(folders[1], null, "--postgres", source, "--name", "second");
        try
        {
            Friend ann = new(new Player(post => new RemoteServices(way, House.NewSecret(), post)), "Ann"), bob = new(new Player(post => new RemoteServices(otherWay, House.NewSecret(), post)), "Bob");
            var chat = bob.HearChat();
            ann.Say("Good morning", "Ann", ann.Now);
            bob.Player.Until(() => chat.Exists(static line => line["MESSAGE"].AsText == "Good morning" && line["SENDER"].AsText == "Ann"));

            var chain = new Chain(ann.Player, ann.Player.Root("shard-100-1").Child("stages", ann.Account.Id));
            var trouble = Task.Run(async () =>
            {
                for (int i = 0; i < Kills; i++)
                {
                    await Task.Delay(RandomNumberGenerator.GetInt32(100, 400));
                    first.Kill();
                    first.WaitForExit();
                    (first, _) = RealServer.Start(folders[0], way.Port, "--postgres", source, "--name", "first");
                }
            }, TestContext.Current.CancellationToken);
            while (!trouble.IsCompleted || chain.Length < 50) ann.Player.Wait(chain.GoOn());
            await trouble;
            // When it stays away, the other one stands in.
            first.Kill();
            ann.Player.Wait(chain.GoOn());
            chain.Check();
            ann.Player.Services.Dispose();
            bob.Player.Services.Dispose();
        }
        finally
        {
            foreach (var server in (Process[])[first, second])
            {
                server.Kill();
                server.WaitForExit();
            }
            foreach (string folder in folders) Directory.Delete(folder, recursive: true);
        }
    }
}
