/*
 * Drives the tree-shaped database through paths, batches, refusals, queries, listeners and writes
 * that still wait. The tests go through Player, whose Read, Write, Wait and Refusal run the queued
 * answers on the test's own thread, so listeners are called while a test waits and can add to
 * plain lists. Failures and delays are set on backend.Faults before the call they shall meet.
 */
using Emberwild.Services;

namespace Emberwild.Backend.Tests;

public class DatabaseTests
{
    /// <summary>
    /// xUnit makes a new instance for each test and each row, so nothing written by one is found by
    /// another.
    /// </summary>
    private readonly LocalBackend backend = LocalBackend.InMemory();
    private readonly Player player;

    public DatabaseTests() => player = new Player(backend);

    /// <summary>
    /// The first text holds writes as path=json, parted by spaces, so no json in it may contain a
    /// space or a second '='. In the third row a/b={"e":3} replaces what a/b/c and a/b/d had put
    /// there. In the fourth, a/bc and a/b-c merely begin like a/b and outlive its removal. In the
    /// sixth, removing a/b/c leaves the plain 5 at a/b. An array that loses element 0 is read back
    /// as an object with key 1.
    /// </summary>
    [Theory]
    [InlineData("a/b={\"c\":1}", "a", "{\"b\":{\"c\":1}}")]
    [InlineData("a/b={\"c\":1} a/b/d=2", "a/b", "{\"c\":1,\"d\":2}")]
    [InlineData("a/b/c=1 a/b/d=2 a/b={\"e\":3}", "a", "{\"b\":{\"e\":3}}")]
    [InlineData("a/b=1 a/bc=2 a/b-c=3 a/b=null", "a", "{\"b-c\":3,\"bc\":2}")]
    [InlineData("a/b=5 a/b/c=1", "a/b", "{\"c\":1}")]
    [InlineData("a/b=5 a/b/c=null", "a/b", "5")]
    [InlineData("a=[\"x\",{\"y\":7}]", "a/1/y", "7")]
    [InlineData("a=[\"x\",\"y\"] a/0=null", "a", "{\"1\":\"y\"}")]
    [InlineData("mail/ann={\"one\":{},\"two\":2} mail/ann/two=null mail/ann/one=null", "mail/ann", "")]
    [InlineData("a={}", "a", "")]
    [InlineData("a/b/c=1 a/b/c=null", "a", "")]
    public void What_is_written_at_one_place_is_seen_from_above_and_below(string writes, string path, string expected)
    {
        foreach (string write in writes.Split(' ')) player.Write(write.Split('=')[0], write.Split('=')[1]);

        var answer = player.Read(path);
        Assert.Equal(expected, answer.Text);
        // Emptied parents vanish too: after a/b/c is removed, a has no value rather than {}.
        Assert.Equal(expected.Length > 0 ? DatabaseOutcome.Value : DatabaseOutcome.NoValue, answer.Outcome);

        // All at once it comes to the same.
        var (other, batch) = (new Player(LocalBackend.InMemory()), new WriteBatch());
        // The order within the batch counts: a/b={"e":3} must still wipe out the two writes before
        // it.
        foreach (string write in writes.Split(' ')) batch.SetRaw(other.Root().Child(write.Split('=')[0].Split('/')), write.Split('=')[1]);
        other.Wait(other.Services.Databases.WriteAsync(batch));
        Assert.Equal(expected, other.Read(path).Text);
    }

    /// <summary>Everybody waits for the one thread that saves. What it takes is counted in memory: time also tells what else the computer does.</summary>
    [Fact]
    public void A_thousand_changes_of_a_large_document_take_little_more_than_one()
    {
        var at = player.Root().Child("items", "ann");
        player.Write("items/ann", $"{{{string.Join(',', Enumerable.Range(0, 5000).Select(static i => $"\"{i}\":\"{new string('x', 30)}\""))}}}");
        long Change(int count)
        {
            var batch = new WriteBatch();
            for (int i = 0; i < count; i++)
            {
                // The required values are read before the measuring starts, so the count holds the
                // storing and not the preparation.
                batch.Require(at.Child($"{i}"), player.Read($"items/ann/{i}").Value);
                batch.Set(at.Child($"{i}"), i);
            }
            long before = GC.GetAllocatedBytesForCurrentThread();
            player.Wait(player.Services.Databases.WriteAsync(batch));
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
        // The tuple is evaluated from left to right. Change(1) turns member 0 into a number, and
        // Change(1000) reads it anew for its Require, so neither is outdated.
        var (one, thousand) = (Change(1), Change(1000));
        // Were the document of 5000 members taken apart again for each change, a thousand would
        // cost far more than ten times as much as one.
        Assert.True(thousand < one * 10, $"{thousand} instead of {one} bytes");
    }

    [Fact]
    public void A_batch_over_several_databases_is_stored_whole_or_not_at_all()
    {
        player.Write("posts/ann", """{"old":1,"kept":2}""");
        WriteBatch Save(string dragons)
        {
            var batch = new WriteBatch();
            batch.SetRaw(player.Root().Child("items", "ann"), "[1]");
            batch.Remove(player.Root().Child("posts", "ann", "old"));
            batch.SetRaw(player.Root("login").Child("LOGIN", "ann", "1"), """{"DB_INDEX":3}""");
            // The part that can be torn comes last, after two databases have been named, so a
            // batch stored piece by piece would leave traces of the first three.
            batch.SetRaw(player.Root().Child("dragons", "ann"), dragons);
            return batch;
        }

        Assert.Equal(ServiceError.Refused, player.Refusal(player.Services.Databases.WriteAsync(Save("{torn"))));
        Assert.False(player.Read("items/ann").HasValue);
        Assert.Equal("""{"old":1,"kept":2}""", player.Read("posts/ann").Text);

        player.Wait(player.Services.Databases.WriteAsync(Save("{\"whole\":true}")));
        Assert.Equal("[1]", player.Read("items/ann").Text);
        Assert.Equal("""{"kept":2}""", player.Read("posts/ann").Text);
        Assert.Equal("3", player.Read("LOGIN/ann/1/DB_INDEX", "login").Text);
        Assert.False(player.Read("LOGIN/ann/1", "shard").HasValue);
    }

    [Fact]
    public void A_batch_that_relies_on_something_old_is_not_stored()
    {
        player.Write("device", "\"desk\"");
        Task Save(string device)
        {
            var batch = new WriteBatch();
            batch.Require(player.Root().Child("device"), device);
            batch.Set(player.Root().Child("gold"), 5);
            return player.Services.Databases.WriteAsync(batch);
        }

        // The stored text is desk, so requiring sofa fails, and the gold of the same batch isn't
        // written either.
        Assert.Equal(ServiceError.Outdated, player.Refusal(Save("sofa")));
        Assert.False(player.Read("gold").HasValue);
        player.Wait(Save("desk"));
        Assert.True(player.Read("gold").HasValue);
    }

    [Theory]
    [InlineData("userdatas", "")] // would be the node of all players
    [InlineData("userdatas", "ann/../bob")]
    [InlineData("userdatas", "a/b")]
    [InlineData("userdatas", "a\n")]
    [InlineData("", "ann")]
    public void Keys_that_lead_elsewhere_are_refused(string node, string user)
    {
        player.Write("userdatas/bob", "1");
        var place = player.Root().Child(node, user);

        Assert.Equal(ServiceError.Refused, player.Refusal(place.RemoveAsync()));
        // A refused read ends normally and carries the error in its answer, while a refused
        // removal throws out of its task.
        Assert.Equal(ServiceError.Refused, player.Wait(place.ReadAsync()).Error!.Error);
        Assert.Equal(ServiceError.Refused, player.Refusal(player.Root().RemoveAsync()));
        Assert.Equal("1", player.Read("userdatas/bob").Text);
    }

    [Fact]
    public void A_failed_read_is_not_an_empty_one_and_a_failed_write_leaves_the_old_value()
    {
        player.Write("a", "1");
        backend.Faults.FailReads(1);
        Assert.Equal(DatabaseOutcome.Failed, player.Read("a").Outcome);
        backend.Faults.FailWrites(1);
        Assert.Equal(ServiceError.StorageFailed, player.Refusal(player.Root().Child("a").SetAsync(2)));
        Assert.Equal("1", player.Read("a").Text);
        Assert.Equal(DatabaseOutcome.NoValue, player.Read("b").Outcome);
    }

    [Fact]
    public void Queries_find_children_by_a_member_and_the_last_by_key()
    {
        player.Write("userdatas/u1", """{"Name":"Ann"}""");
        player.Write("userdatas/u2", """{"Name":"ann"}""");
        player.Write("userdatas/u3", """{"Name":7}""");
        string Find(DatabaseQuery query) => player.Wait(player.Services.Databases.ReadAsync(query)).Text;

        var users = player.Root().Child("userdatas");
        Assert.Equal("""{"u1":{"Name":"Ann"}}""", Find(users.Where("Name", "Ann")));
        // The comparison heeds case and kind: Ann doesn't find ann, and the text 7 doesn't find
        // the number 7.
        Assert.Equal("", Find(users.Where("Name", "7")));
        Assert.Equal("""{"u2":{"Name":"ann"},"u3":{"Name":7}}""", Find(users.Last(2)));
    }

    [Fact]
    public void Listeners_hear_the_present_value_and_then_each_change_in_order_until_disposed()
    {
        var heard = new List<string>();
        var kick = player.Root("").Child("AOS_CLIENT_VERSION", "DISCONNECT");
        var listener = kick.Listen(now => heard.Add("kick " + now.Text));
        using var none = player.Root().Child("none").Listen(now => heard.Add("none " + now.Outcome));
        player.Wait(kick.SetAsync(1));
        // The same value again is no news, but a write to the parent that alters DISCONNECT is.
        // The sibling VER and the same path in shard are not.
        player.Wait(kick.SetAsync(1));
        player.Write("AOS_CLIENT_VERSION", """{"DISCONNECT":2}""", "");
        player.Write("AOS_CLIENT_VERSION/VER", "\"1.0.0\"", "");
        player.Write("AOS_CLIENT_VERSION/DISCONNECT", "3", "shard");
        listener.Dispose();
        player.Wait(kick.SetAsync(4));

        Assert.Equal(["kick 0", "none NoValue", "kick 1", "kick 2"], heard);
    }

    [Fact]
    public void A_window_of_the_last_children_tells_what_leaves_and_what_enters()
    {
        var chat = player.Root("community").Child("COMMUNITY", "CHAT", "NORMAL");
        foreach (int i in (int[])[1, 2, 3]) player.Wait(chat.Push().SetAsync(i));
        var heard = new List<string>();
        using var listener = player.Services.Databases.ListenToChildren(chat.Last(2), child => heard.Add($"{child.Change} {child.Value.AsText}"));
        var fourth = chat.Push();
        player.Wait(fourth.SetAsync(4));
        player.Wait(fourth.SetAsync(5));
        player.Wait(fourth.RemoveAsync());

        // The window goes from 2, 3 to 3, 4, and what leaves is told before what enters. Once the
        // fourth child is gone, 2 moves back in.
        Assert.Equal(["Added 2", "Added 3", "Removed 2", "Added 4", "Changed 5", "Removed 5", "Added 2"], heard);
    }

    [Fact]
    public void Writes_that_still_wait_can_be_discarded()
    {
        player.Write("dragons/ann", "\"new device\"");
        backend.Faults.Hold();
        var stale = player.Root().Child("dragons", "ann").SetAsync("old device");
        var other = player.Root("login").Child("LOGIN").SetAsync("kept");
        player.Services.Databases.DiscardWrites("shard");
        backend.Faults.Release();

        // Player.Wait takes the result through GetAwaiter, so the cancellation arrives as itself
        // and not wrapped in an AggregateException.
        Assert.Throws<TaskCanceledException>(() => player.Wait(stale));
        player.Wait(other);
        Assert.Equal("\"new device\"", player.Read("dragons/ann").Text);
    }
    [Fact]
    public void A_write_that_fails_for_good_takes_no_chance_from_the_next()
    {
        backend.Faults.Hold();
        // The array makes the three writes start now, while they are held; a bare Select would
        // start them when it is read.
        Task[] writes = [.. Enumerable.Range(1, 3).Select(number => player.Root().Child($"{number}").SetAsync(number))];
        // All at once, the first by itself to its end, and the second but for its last time.
        backend.Faults.FillDisk(attempts: 1 + 3 + 2);
        backend.Faults.Release();
        // Of six failing attempts one goes to the three together, three to the first write, which
        // then gives up, and two to the second, whose third attempt succeeds.
        Assert.Equal(ServiceError.StorageFull, player.Refusal(writes[0]));
        player.Wait(Task.WhenAll(writes[1..]));
        Assert.Equal(("", "2", "3"), (player.Read("1").Text, player.Read("2").Text, player.Read("3").Text));
    }
}
