/*
 * Tests what several connections to one LocalBackend do to each other: who hears of a change, who
 * pays for work, whose turn is next and what a failure or a backup leaves behind. Each Player has
 * an answer queue of its own, so the order of Write and TakeAnswers decides the order in which
 * listeners are heard. Several tests call Faults.Hold, queue their writes and then Release, so
 * that these compete with each other. Tests that need a real file keep it in a temporary folder.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;
using Emberwild.Services;

namespace Emberwild.Backend.Tests;

/// <summary>What matters once many play in one world: nobody waits for the others, and nobody's work harms theirs.</summary>
public sealed class ManyPlayersTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("many").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Many_hear_of_one_thing_each_on_her_own_until_she_leaves()
    {
        var backend = LocalBackend.InMemory();
        Player ann = new(backend, "a"), bob = new(backend, "b"), eve = new(backend, "c");
        var heard = new List<string>();
        void Listen(Player player, string name)
        {
            player.Root().Child("news").Listen(now =>
            {
                // The text is noted before the value is changed, so a spoilt member in it would
                // mean that listeners share one value.
                heard.Add(name + now.Text);
                if (now.HasValue) now.Value["spoilt"] = name; // it is hers
            });
            player.Services.Databases.ListenToChildren(player.Root().Child("news").Last(1), child => heard.Add($"{name} {child.Change} {child.Key}"));
            player.TakeAnswers();
        }

        Listen(ann, "ann");
        Listen(bob, "bob");
        ann.Write("news/1", "1");
        bob.TakeAnswers();
        Listen(eve, "eve");
        ann.Services.Dispose();
        bob.Write("news/2", "2");
        // Taking ann's answers after she has left would bring to light anything still sent to her;
        // the second expected list has none of hers.
        ann.TakeAnswers();
        eve.TakeAnswers();

        Assert.Equal(["ann", "bob", "ann{\"1\":1}", "ann Added 1", "bob{\"1\":1}", "bob Added 1", "eve{\"1\":1}", "eve Added 1"], heard.Take(8));
        // In a window of one, child 2 pushes child 1 out, and the removal is told before the new
        // one.
        Assert.Equal(["bob{\"1\":1,\"2\":2}", "bob Removed 1", "bob Added 2", "eve{\"1\":1,\"2\":2}", "eve Removed 1", "eve Added 2"], heard.Skip(8));
    }

    [Fact]
    public void What_many_listen_to_is_looked_up_once_whatever_value_they_name()
    {
        var backend = LocalBackend.InMemory();
        var player = new Player(backend);
        var news = new DatabaseQuery(player.Root().Child("news"));
        for (int i = 0; i < 5; i++) player.Services.Databases.Listen(news with { Value = i }, static _ => { });
        // Without a Member the Value makes no difference, so five listeners count as one watch.
        // With Member set, each value is a watch of its own: 1 + 5 = 6.
        Assert.Single(backend.Watches.Concerned([new Place("shard", "news/1")]));
        for (int i = 0; i < 5; i++) player.Services.Databases.Listen(news with { Member = "Name", Value = i }, static _ => { });
        Assert.Equal(6, backend.Watches.Concerned([new Place("shard", "news/1")]).Length);
    }

    /// <summary>Each listens to a place of her own, and one goes before the next comes.</summary>
    [Fact]
    public void Of_those_who_have_left_hardly_anybody_is_remembered_however_many_come()
    {
        var backend = LocalBackend.InMemory();
        var guests = Enumerable.Range(0, 200).Select(i => Visit(backend, i)).ToArray();
        // The array holds weak references alone, so a listener still alive after this is held from
        // elsewhere; up to 20 of 200 may be.
        GC.Collect();
        Assert.InRange(guests.Count(static guest => guest.IsAlive), 0, 20);
    }

    /// <summary>What it knows is gone when it returns.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference Visit(LocalBackend backend, int number)
    {
        var guest = new Player(backend, $"{number}");
        // The listener itself isn't disposed: disposing the guest's services has to let go of it.
        var listener = guest.Root().Child("news", $"{number}").Listen(static _ => { });
        guest.Services.Dispose();
        return new(listener);
    }

    [Fact]
    public void A_crowd_hears_all_and_in_order_though_not_at_once()
    {
        const int Crowd = 120;
        var backend = LocalBackend.InMemory();
        Player talker = new(backend, "a"), village = new(backend, "b");
        var heard = Enumerable.Range(0, Crowd).Select(static _ => new List<string>()).ToArray();
        var listeners = heard.Select(ear => village.Services.Databases.ListenToChildren(village.Root().Child("chat").Last(60), line => ear.Add(line.Key))).ToArray();
        village.TakeAnswers();
        foreach (string line in (string[])["1", "2", "3"]) talker.Write("chat/" + line, "true");
        foreach (var listener in listeners[5..]) listener.Dispose();
        talker.Write("chat/4", "true"); // now they are few, and still hear it last

        string[] all = ["1", "2", "3", "4"];
        // Answers may still be arriving, so this goes on taking them until the five who stayed
        // have heard four lines, and fails once Patience is over.
        for (var waited = Stopwatch.StartNew(); !heard[..5].All(all.SequenceEqual); Assert.True(waited.Elapsed < Player.Patience)) village.TakeAnswers();
        // Those who left may have heard nothing or some lines, but without a gap: 1, 2 is fine, 1,
        // 3 is not.
        Assert.All(heard[5..], ear => Assert.Equal(all.Take(ear.Count), ear));
    }

    [Fact]
    public void Who_listens_pays_for_the_time_in_which_somebody_looks_for_news()
    {
        var backend = LocalBackend.InMemory();
        Player ann = new(backend, "a"), bob = new(backend, "b");
        var owed = TimeSpan.Zero;
        ((LocalServices)ann.Services).Session.Spent = time => owed += time;
        ann.Root().Child("news").Listen(static _ => { });
        var begun = owed;
        Assert.True(begun > TimeSpan.Zero);
        // Bob writes, yet it is ann's account that grows, as looking for news on behalf of her
        // listener is charged to her.
        bob.Write("news/1", "1");
        Assert.True(owed > begun);
    }

    /// <summary>Whatever the computer does meanwhile is nobody's fault.</summary>
    [Fact]
    public void Whoever_asks_for_something_pays_for_all_the_work_and_not_for_the_time_that_passes()
    {
        var player = new Player(LocalBackend.InMemory());
        var session = ((LocalServices)player.Services).Session;
        TimeSpan owed = default, much = TimeSpan.FromMilliseconds(300);
        session.Spent = time => owed = time;
        player.Wait(session.WriteAsync(_ =>
        {
            // Sleeping lets 300 ms pass with hardly any work, so at most 100 ms may be charged.
            Task.Delay(much).Wait();
            return true;
        }));
        Assert.InRange(owed, TimeSpan.Zero, much / 3);
        player.Wait(session.ReadAsync(documents =>
        {
            // This loop runs until the thread itself has worked for 300 ms, and the charge must
            // cover that in full.
            for (var before = ComputerTime.WorkOfThread(); ComputerTime.WorkOfThread() - before < much;) documents.Count("shard", "items");
            return true;
        }));
        Assert.True(owed >= much, $"{owed}");
    }

    /// <summary>
    /// The houses alternate, and within loud so do greedy and sister: loud, quiet, loud, quiet,
    /// then the rest of loud. In the second row guest's pieces take 0 ms, so quiet gets both before
    /// loud has its second.
    /// </summary>
    [Theory]
    [InlineData(60, 60, "greedy1 guest1 sister1 guest2 greedy2 greedy3")] // longer than a round
    [InlineData(20, 0, "greedy1 guest1 guest2 sister1 greedy2 greedy3")]
    public void Houses_take_turns_and_within_them_their_games_so_that_nobody_waits_for_all_that_another_wants(int loud, int quiet, string order) =>
        // On a busy computer a piece may take longer now and then.
        Assert.Contains(order, Enumerable.Range(0, 10).Select(_ => OrderOf(loud, quiet)));

    private static string OrderOf(int loud, int quiet)
    {
        using var backend = LocalBackend.InMemory();
        var done = new List<string>();
        void Ask(Player player, string house, int milliseconds, string name, int pieces)
        {
            var session = ((LocalServices)player.Services).Session;
            session.House = house;
            for (int i = 1; i <= pieces; i++)
            {
                // The loop shares one i among its lambdas, which run after Release, when i is
                // already past pieces; the copy keeps the right number.
                string piece = name + i;
                session.WriteAsync(_ =>
                {
                    done.Add(piece);
                    Task.Delay(milliseconds).Wait();
                    return true;
                });
            }
        }

        Player greedy = new(backend, "a"), sister = new(backend, "b"), guest = new(backend, "c");
        backend.Faults.Hold();
        Ask(greedy, "loud", loud, "greedy", 3);
        Ask(sister, "loud", loud, "sister", 1);
        Ask(guest, "quiet", quiet, "guest", 2);
        backend.Faults.Release();
        // The list is read right after Release, which must therefore have run the six pieces
        // before it returns.
        return string.Join(' ', done);
    }

    [Fact]
    public void What_fails_within_a_round_leaves_the_others_of_that_round_as_they_were()
    {
        var backend = LocalBackend.InMemory();
        var player = new Player(backend);
        player.Write("a/old", "0");
        backend.Faults.Hold();
        var first = player.Root().Child("a", "b").SetAsync(1);
        var torn = new WriteBatch();
        torn.Set(player.Root().Child("a", "b"), 2);
        torn.Set(player.Root().Child("a", "old"), 2);
        torn.Set(player.Root().Child("a"), 3);
        // The torn text comes last, after b, old and the whole of a have been set, so these three
        // must be taken back without touching what the first write stored.
        torn.SetRaw(player.Root().Child("a", "c"), "{torn");
        var second = player.Services.Databases.WriteAsync(torn);
        var third = player.Root().Child("a", "d").SetAsync(4);
        backend.Faults.Release();

        player.Wait(first);
        Assert.Equal(ServiceError.Refused, player.Refusal(second));
        player.Wait(third);
        Assert.Equal("""{"b":1,"d":4,"old":0}""", player.Read("a").Text);
    }

    [Fact]
    public void A_name_is_found_however_it_was_written()
    {
        var player = new Player(LocalBackend.InMemory());
        player.Write("userdatas/u1", """{"Name":"불씨 \"A\"","Age":1}""");
        player.Write("userdatas/u2/Name", "\"불씨 \\\"A\\\"\"");
        player.Write("userdatas/u2/Age", "2");
        // Bob's Friend holds the wanted text, but in another member, and must not be found.
        player.Write("userdatas/u3", """{"Name":"Bob","Friend":"불씨 \"A\""}""");
        player.Write("whole", """{"u1":{"Name":"불씨 \"A\""},"u2":{"Name":"Bob"}}""");

        // The result is key and Age run together: u2 with Age 2 gives u22, and u1 without an Age
        // gives u10.
        string[] Find(string node) => [.. player.Wait(player.Services.Databases.ReadAsync(player.Root().Child(node).Where("Name", "불씨 \"A\""))).Value.Members.Select(static child => child.Key + child.Value["Age"].AsInt)];
        Assert.Equal(["u11", "u22"], Find("userdatas"));
        Assert.Equal(["u10"], Find("whole"));
    }

    [Fact]
    public void A_backup_is_made_while_saves_go_on_and_holds_a_state_that_was_once_saved()
    {
        var time = new ManualTime(new DateTimeOffset(2026, 3, 1, 9, 0, 0, TimeSpan.Zero));
        string file = Path.Combine(folder, "save.db"), copy = Path.Combine(folder, "copy", "save.db");
        string filling = new('x', 100_000);
        void Save(Player player, int state)
        {
            var batch = new WriteBatch();
            // Both records get the same state in one batch, and keys 02 to 98 with 100,000
            // characters each lie between them, so a copy that mixed two states would show
            // different values at 01 and 99.
            foreach (int i in (int[])[1, 99]) batch.Set(player.Root().Child("dragons", $"{i:D2}"), state);
            player.Wait(player.Services.Databases.WriteAsync(batch));
        }

        using (var backend = LocalBackend.Open(file, time))
        {
            var player = new Player(backend);
            for (int i = 2; i < 99; i++) player.Write($"dragons/{i:D2}", $"\"{filling}\"");
            time.Advance(TimeSpan.FromMinutes(11));
            string backups = Path.Combine(folder, "backups");
            int saves = 0;
            // Saving goes on until a backup file turns up, as its making must not hold up the
            // saves.
            for (var waited = Stopwatch.StartNew(); !Directory.Exists(backups) || Directory.GetFiles(backups, "backup-*") is []; Assert.True(waited.Elapsed < Player.Patience)) Save(player, ++saves);
            Assert.True(saves > 3, $"{saves} saves went on meanwhile");
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(Directory.GetFiles(backups, "backup-*")[0], copy);
        }
        using var again = LocalBackend.Open(copy, time);
        var reader = new Player(again);
        Assert.Null(reader.Services.TakeNotice());
        Assert.True(reader.Read("dragons/01").Value.AsInt > 1);
        Assert.Equal(reader.Read("dragons/01").Text, reader.Read("dragons/99").Text);
        Assert.Equal(filling, reader.Read("dragons/50").Value.AsText);
    }

    [Fact]
    public async Task Whoever_closes_from_within_an_answer_doesnt_wait_for_herself()
    {
        using var backend = LocalBackend.Open(Path.Combine(folder, "closed.db"));
        var databases = backend.Connect(static action => action()).Databases;
        backend.Faults.Hold();
        // ExecuteSynchronously together with the direct post runs this on the thread that finishes
        // the write, so Close is called from within.
        var closing = databases.Root("shard").Child("a").SetAsync(2).ContinueWith(_ =>
        {
            var clock = Stopwatch.StartNew();
            backend.Close(Player.Patience);
            return clock.Elapsed;
        }, TaskContinuationOptions.ExecuteSynchronously);
        backend.Faults.Release();
        // Had Close waited for its own thread, it would have used up the whole of Patience.
        Assert.True(await closing < Player.Patience / 2);
    }
}
