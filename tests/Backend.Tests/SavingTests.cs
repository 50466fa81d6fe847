using System.Diagnostics;
using System.Globalization;
using System.Security.Cryptography;
using Emberwild.Services;

namespace Emberwild.Backend.Tests;

public sealed class SavingTests : IDisposable
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(20);
    private readonly string folder = Directory.CreateTempSubdirectory("saves").FullName;
    private string SaveFile => Path.Combine(folder, "save.db");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    private static void Play(string file, Action<Player, LocalBackend> play, ComputerTime? time = null)
    {
        using var backend = LocalBackend.Open(file, time);
        play(new Player(backend), backend);
        Assert.True(backend.Close(Patience));
    }

    private static string[] KeptFiles(string file) => Directory.GetFiles(Path.GetDirectoryName(file)!, "*.kept-*");

    [Fact]
    public void A_killed_program_loses_and_tears_nothing_it_reported_as_saved()
    {
        const int Savers = 8, KillsEach = 13;
        int acknowledged = 0;
        Parallel.For(0, Savers, new ParallelOptions { MaxDegreeOfParallelism = Savers }, i =>
        {
            string file = Path.Combine(folder, $"killed{i}", "save.db");
            int stored = 0;
            for (int kill = 0; kill < KillsEach; kill++)
            {
                int reported = SaveUntilKilled(file, stored + 1);
                Interlocked.Add(ref acknowledged, Math.Max(reported - stored, 0));
                int before = stored;
                Play(file, (player, _) =>
                {
                    stored = player.Read("userdatas/ann/number").Value.AsInt;
                    Assert.True(stored >= reported && stored >= before, $"{reported} was reported, {stored} is there");
                    Assert.Equal(stored, player.Read("dragons/ann/number").Value.AsInt);
                    Assert.Equal(stored, player.Read("LOGIN/ann/1/number", "login").Value.AsInt);
                    Assert.Null(player.Services.TakeNotice());
                });
            }
        });
        Assert.True(acknowledged > Savers * KillsEach * 5, $"Only {acknowledged} saves were tried");
    }

    /// <summary>The last number the program reported before its end, or 0.</summary>
    private static int SaveUntilKilled(string file, int first)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "Emberwild.Backend.Saver.dll");
        using var saver = Process.Start(new ProcessStartInfo("dotnet", [program, file, first.ToString(CultureInfo.InvariantCulture)])
        {
            RedirectStandardOutput = true,
            // Whoever is killed can't take away the sockets that debuggers find it by.
            Environment = { ["DOTNET_EnableDiagnostics"] = "0" },
        })!;
        string? last = saver.StandardOutput.ReadLine();
        Assert.NotNull(last);
        var moment = TimeSpan.FromMicroseconds(RandomNumberGenerator.GetInt32(60_000));
        _ = Task.Delay(moment).ContinueWith(_ => saver.Kill());
        while (saver.StandardOutput.ReadLine() is { } line) last = line;
        saver.WaitForExit();
        return int.Parse(last, CultureInfo.InvariantCulture);
    }

    [Fact]
    public void Wherever_bits_flip_the_player_goes_on_with_a_state_that_was_once_saved()
    {
        Play(SaveFile, (player, _) => Save(player, 1));
        string[] backups = Directory.GetFiles(Path.Combine(folder, "backups"));
        byte[] backup = File.ReadAllBytes(Assert.Single(backups));
        Play(SaveFile, (player, _) => Save(player, 2));
        byte[] sound = File.ReadAllBytes(SaveFile);

        int restored = 0;
        Parallel.For(0, 300, i =>
        {
            string file = Path.Combine(folder, $"flip{i}", "save.db");
            Directory.CreateDirectory(Path.Combine(folder, $"flip{i}", "backups"));
            File.WriteAllBytes(Path.Combine(folder, $"flip{i}", "backups", Path.GetFileName(backups[0])), backup);
            // The first hundred bytes decide how all others are read: each of them gets its turn.
            int place = i < 100 ? i : RandomNumberGenerator.GetInt32(sound.Length);
            byte[] damaged = [.. sound];
            damaged[place] ^= (byte)(1 << RandomNumberGenerator.GetInt32(8));
            File.WriteAllBytes(file, damaged);

            Play(file, (player, _) =>
            {
                bool replaced = player.Services.TakeNotice()?.Kind == NoticeKind.BackupRestored;
                if (replaced)
                {
                    Interlocked.Increment(ref restored);
                    Assert.Equal(damaged, File.ReadAllBytes(Assert.Single(KeptFiles(file))));
                }
                AssertState(player, replaced ? 1 : 2, $"byte {place}: {sound[place]} became {damaged[place]}");
            });
        });
        Assert.True(restored > 50, $"{restored} of 300 flips were noticed");
    }

    private static void Save(Player player, int state)
    {
        var batch = new WriteBatch { Durable = true };
        foreach (string domain in (string[])["userdatas", "dragons", "items", "relics"])
            batch.Set(player.Root().Child(domain, "ann"), Json.Array(Enumerable.Repeat((Json)state, 900)));
        player.Wait(player.Services.Databases.WriteAsync(batch));
    }

    private static void AssertState(Player player, int state, string where)
    {
        foreach (string domain in (string[])["userdatas", "dragons", "items", "relics"])
        {
            var answer = player.Read(domain + "/ann");
            Assert.True(answer.HasValue && answer.Value.Count == 900 && answer.Value.All(item => item.AsInt == state), $"{domain}, {where}: {answer.Error}");
        }
    }

    [Theory]
    [InlineData("cut")]
    [InlineData("emptied")]
    [InlineData("gone but for its log")]
    [InlineData("newer")]
    public void An_unusable_file_is_kept_and_the_backup_goes_on(string trouble)
    {
        Play(SaveFile, (player, _) => Save(player, 1));
        string backup = Assert.Single(Directory.GetFiles(Path.Combine(folder, "backups")));
        byte[] firstState = File.ReadAllBytes(backup), log = [];
        Play(SaveFile, (player, _) =>
        {
            Save(player, 2);
            log = File.ReadAllBytes(SaveFile + "-wal");
        });
        File.WriteAllBytes(backup, firstState);

        byte[] bytes = File.ReadAllBytes(SaveFile);
        switch (trouble)
        {
            case "cut": bytes = bytes[..(bytes.Length / 2)]; break;
            case "emptied": bytes = []; break;
            case "newer": bytes[63] = 9; break; // the version's last byte
        }
        File.WriteAllBytes(SaveFile, bytes);
        if (trouble == "gone but for its log")
        {
            File.Delete(SaveFile);
            File.WriteAllBytes(SaveFile + "-wal", log);
        }

        Play(SaveFile, (player, _) =>
        {
            Assert.Equal(NoticeKind.BackupRestored, player.Services.TakeNotice()?.Kind);
            AssertState(player, 1, trouble);
        });
        Assert.Equal(trouble.StartsWith("gone") ? log : bytes, File.ReadAllBytes(Assert.Single(KeptFiles(SaveFile))));
    }

    [Fact]
    public void Without_a_backup_a_damaged_file_is_kept_and_the_player_told()
    {
        File.WriteAllText(SaveFile, "This was a save once");
        Play(SaveFile, (player, _) =>
        {
            Assert.Equal(NoticeKind.StartedEmpty, player.Services.TakeNotice()?.Kind);
            player.Write("a", "1");
        });
        Assert.Equal("This was a save once", File.ReadAllText(Assert.Single(KeptFiles(SaveFile))));
    }

    [Fact]
    public void A_copy_under_a_name_of_the_players_own_is_left_alone()
    {
        string copy = Path.Combine(Directory.CreateDirectory(Path.Combine(folder, "backups")).FullName, "backup-before-trip.db");
        File.WriteAllText(copy, "hers");
        Play(SaveFile, (player, _) =>
        {
            Assert.Null(player.Services.TakeNotice());
            player.Write("a", "1");
        });
        Assert.Equal("hers", File.ReadAllText(copy));
    }

    [Fact]
    public void A_full_disk_fails_the_save_keeps_the_old_one_and_passes()
    {
        string large = "\"" + new string('x', 300_000) + "\"";
        Play(SaveFile, (player, backend) =>
        {
            player.Write("dragons/ann", "1");
            backend.LimitPages(20);
            var small = player.Root().Child("items", "ann").SetAsync(2);
            Assert.Equal(ServiceError.StorageFull, player.Refusal(player.Root().Child("dragons", "ann").SetRawAsync(large)));
            Assert.Equal(ServiceError.StorageFull, player.Refusal(player.Root().Child("dragons", "ann").SetRawAsync(large)));
            player.Wait(small);
            Assert.Equal(NoticeKind.StorageFull, player.Services.TakeNotice()?.Kind);
            Assert.Null(player.Services.TakeNotice());
            Assert.Equal("1", player.Read("dragons/ann").Text);

            backend.LimitPages(100_000);
            backend.Faults.FillDisk(attempts: 2);
            player.Write("dragons/ann", large);
            Assert.Null(player.Services.TakeNotice());
        });
        Play(SaveFile, (player, _) => Assert.Equal(large, player.Read("dragons/ann").Text));
    }

    [Fact]
    public void Closing_waits_for_what_was_handed_over_and_then_takes_nothing_more()
    {
        using var backend = LocalBackend.Open(SaveFile);
        var player = new Player(backend);
        for (int i = 1; i <= 500; i++) _ = player.Root().Child("a").SetAsync(i);
        Assert.True(backend.Close(Patience));
        Assert.Equal(ServiceError.Unavailable, player.Refusal(player.Root().Child("a").SetAsync(0)));
        Play(SaveFile, (again, _) => Assert.Equal("500", again.Read("a").Text));
    }

    [Fact]
    public void A_second_game_on_the_same_file_is_refused_and_harms_nothing()
    {
        Play(SaveFile, (player, _) =>
        {
            player.Write("a", "1");
            using var second = LocalBackend.Open(SaveFile);
            Assert.Equal(ServiceError.InUse, Assert.Throws<ServiceException>(() => new Player(second)).Error);
            player.Write("a", "2");
        });
        Assert.Empty(KeptFiles(SaveFile));
    }

    [Fact]
    public void The_last_five_days_have_a_backup_each_and_only_the_user_may_read_them()
    {
        var time = new ManualTime(new DateTimeOffset(2026, 3, 1, 9, 0, 0, TimeSpan.Zero));
        string file = Path.Combine(folder, "new", "save.db");
        for (int session = 0; session < 14; session++)
        {
            Play(file, (player, _) =>
            {
                player.Write("session", $"{session}");
                AssertPrivate(file, file + "-wal");
            }, time);
            time.Advance(TimeSpan.FromHours(12));
        }

        string[] backups = Directory.GetFiles(Path.Combine(folder, "new", "backups"));
        Assert.Equal(["03-03", "03-04", "03-05", "03-06", "03-07"], backups.Select(name => name[^8..^3]).Order());
        AssertPrivate(backups);
    }

    private static void AssertPrivate(params string[] files)
    {
        if (OperatingSystem.IsWindows()) return;
        Assert.All(files, path => Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(path)));
    }

    [Fact]
    public void Answers_and_listener_calls_come_on_the_thread_of_the_game()
    {
        Play(SaveFile, (player, _) =>
        {
            var threads = new List<int>();
            void Note() => threads.Add(Environment.CurrentManagedThreadId);
            void NoteAfter(Task task) => task.ContinueWith(_ => Note(), TaskContinuationOptions.ExecuteSynchronously);
            var place = player.Root().Child("a");
            using var listener = place.Listen(_ => Note());
            NoteAfter(place.SetAsync(1));
            NoteAfter(place.ReadAsync());
            NoteAfter(player.Accounts.SignInAnonymouslyAsync());
            player.Wait(player.Services.Clock.AskAsync(Endpoints.Clock("1")));
            Assert.True(threads.Count >= 4 && threads.TrueForAll(thread => thread == Environment.CurrentManagedThreadId));
        });
    }

    [Fact]
    public void The_clock_and_the_account_go_on_after_a_restart()
    {
        var start = new DateTimeOffset(2026, 3, 1, 9, 0, 0, TimeSpan.Zero);
        Account? guest = null;
        Play(SaveFile, (player, _) => guest = player.Wait(player.Accounts.SignInAnonymouslyAsync()), new ManualTime(start));

        long AskAt(DateTimeOffset computer)
        {
            long reading = 0;
            Play(SaveFile, (player, _) =>
            {
                Assert.Equal(guest, player.Accounts.Current);
                reading = player.Wait(player.Services.Clock.AskAsync(Endpoints.Clock("100"))).Ticks;
            }, new ManualTime(computer));
            return reading;
        }
        Assert.Equal(start.UtcTicks, AskAt(start.AddMinutes(-1)));
        Assert.Equal(start.AddDays(-1).UtcTicks, AskAt(start.AddDays(-1)));
    }

    [Fact]
    public void On_a_real_computer_nothing_moves_the_clock_by_itself()
    {
        for (int start = 0; start < 2; start++)
            Play(SaveFile, (player, _) =>
            {
                var reading = player.Wait(player.Services.Clock.AskAsync(Endpoints.Clock("100")));
                Assert.Equal(TimeSpan.Zero, reading.Moved);
                Assert.InRange(TimeProvider.System.GetUtcNow().UtcTicks - reading.Ticks, 0, TimeSpan.TicksPerMinute);
            });
    }
}
