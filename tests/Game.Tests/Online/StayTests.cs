using Emberwild.Backend;

namespace Emberwild.Game.Tests;

/// <summary>How a player's stay in the whole game ends, and how she comes back.</summary>
public class StayTests
{
    private LocalBackend backend = NewGame.Services();
    private readonly Preferences computer = NewGame.KnownComputer();
    private readonly List<TimeSpan> paid = [];
    private readonly IServices services;

    public StayTests()
    {
        services = backend.Connect(static answer => answer());
        _ = services.Accounts.SignInAnonymouslyAsync();
    }

    private ManualTime Time => (ManualTime)backend.Time;

    private Player Start()
    {
        var player = NewGame.Start(backend, computer);
        player.Until(static () => UserData.InstanceOrNone is not null, "the player's data");
        player.In(static () => UserData.Instance).OfflineRewarded += (time, _) => paid.Add(time);
        player.AwaitBattle();
        player.Seconds(1);
        return player;
    }

    private static void Close(Player player)
    {
        var closing = player.World.Get<Lifecycle>().Close();
        player.Until(() => closing.IsCompleted, "the last save");
        player.Dispose();
    }

    [Fact]
    public void Time_away_is_paid_once_and_time_that_was_played_never()
    {
        using (var player = Start())
        {
            player.Seconds(10);
            Close(player);
        }
        Time.Advance(TimeSpan.FromHours(2));
        using (var player = Start())
        {
            Assert.Equal([120], paid.Select(static time => Math.Round(time.TotalMinutes)));
            player.Seconds(10);
            Time.Advance(TimeSpan.FromHours(3));
            player.Seconds(1);
            Assert.Equal([120, 180], paid.Select(static time => Math.Round(time.TotalMinutes)));
            Time.Set(Time.GetUtcNow().AddHours(5));
            player.Seconds(100);
        }
        Time.Advance(TimeSpan.FromSeconds(30));
        using var last = Start();
        Assert.Equal(2, paid.Count);
    }

    [Fact]
    public void A_killed_program_has_kept_what_was_saved()
    {
        using var folder = new TemporaryFolder();
        string copy = folder.At("copy");
        using (backend = LocalBackend.Open(folder.At("save")))
        using (var player = NewGame.Start(backend, computer))
        {
            player.Tap("SetOff");
            player.AwaitBattle();
            player.In(static () => UserData.Instance).ThisUser.UserWallet[ECurrency.Diamond] = 77;
            var saved = player.In(static () => BackendClient.Instance.SaveAllModified());
            player.Until(() => saved.IsCompleted, "the save");
            Directory.CreateDirectory(copy);
            foreach (string file in Directory.GetFiles(folder.Path)) File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
        }
        using (backend = LocalBackend.Open(Path.Combine(copy, "save")))
        using (var again = Start())
            Assert.Equal(77, again.In(static () => UserData.Instance.Diamond));
    }

    [Theory]
    [InlineData("AOS_CLIENT_VERSION/USER_KICK", "\"ID\"", true, "Whoever keeps")]
    [InlineData("TEST_VERSION/BLACK_LIST/cake", """{"USER_ID":"ID","START_TIME":"2000-01-01","END_TIME":"9999-12-31"}""", false, "Whoever keeps")]
    [InlineData("AOS_CLIENT_VERSION/DISCONNECT", "1", false, "The server")]
    [InlineData("AOS_CLIENT_VERSION/VER", "\"9.0.0\"", false, "a new version")]
    [InlineData("LAST_LOGIN_CHECK/ID/DeviceID", "\"elsewhere\"", false, "another device")]
    public void Operators_and_other_devices_end_the_stay(string place, string value, bool before, string reason)
    {
        string id = services.Accounts.Current!.Id;
        void Order(Player? player)
        {
            var root = !place.StartsWith('L') ? services.Databases.Root(Endpoints.Configuration) : player!.In(static () => BackendClient.Instance.GetShardRootReference());
            services.Databases.Root(root.Database).Child(place.Replace("ID/", id + "/").Split('/')).SetRawAsync(value.Replace("\"ID\"", $"\"{id}\""));
        }

        if (before) Order(null);
        using var player = Start();
        if (!before) Order(player);
        player.Await("PopupForceDisConnect");
        player.Seconds(1);
        Assert.Contains(player.World.Root.All<Label>(), label => label.Text.Contains(reason));
        player.Press(Key.Escape);
        Assert.False(player.World.Get<Lifecycle>().Quitting);
        player.Tap("Quit");
        Assert.True(player.World.Get<Lifecycle>().Quitting);
    }

    [Theory]
    [InlineData("Cancel", false)]
    [InlineData("Ok", true)]
    public void Before_she_plays_without_a_part_of_her_save_she_is_asked(string answer, bool plays)
    {
        using (var player = Start())
        {
            player.Seconds(10);
            player.In(static () => _ = BackendClient.Instance.GetShardRootReference().Child("items", UserData.Instance.ThisUser.UserUid).SetRawAsync("""{"itemArray":"gone"}"""));
        }
        using var again = NewGame.Start(backend, computer);
        again.EndsOnErrors = false;
        again.Tap(answer);
        again.Seconds(10);
        Assert.Equal((plays, !plays), (again.In(static () => ApplicationManager.Init), again.World.Get<Lifecycle>().Quitting));
    }

    [Fact]
    public void A_loss_is_told_until_it_was_read()
    {
        using var folder = new TemporaryFolder();
        File.WriteAllText(folder.At("save"), "This was a save once");
        for (int start = 0; start < 4; start++)
        {
            using (backend = LocalBackend.Open(folder.At("save")))
            using (var player = NewGame.Start(backend, computer))
            {
                player.Until(static () => SessionWatch.InstanceOrNone is not null, "the title");
                player.Seconds(1);
                if (start == 0) continue;
                if (start == 1) player.Tap("SetOff");
                player.AwaitBattle();
                player.Seconds(3);
                Assert.Equal(start < 3, player.World.Root.FindBelow("PopupMessage") is not null);
                if (start < 2) continue;
                if (start == 2) player.Tap("Ok");
                player.Seconds(3);
            }
        }
    }

    [Fact]
    public void Saves_that_fail_are_told_and_the_end_of_the_game_says_so()
    {
        using var player = Start();
        player.EndsOnErrors = false;
        backend.Faults.FailWrites(int.MaxValue);
        player.Seconds(25);
        Assert.Contains(player.World.Root.All<Label>(), static label => label.Text.Contains("Saving doesn't work"));
        Assert.False(EndsSaved());
        backend.Faults.FailWrites(0);
        Assert.True(EndsSaved());

        bool EndsSaved()
        {
            bool? saved = null;
            async Task Close() => saved = await player.World.Get<Lifecycle>().Close();
            _ = Close();
            player.Until(() => saved is not null, "the end");
            return saved!.Value;
        }
    }

    [Fact]
    public void A_full_disk_is_told_once_and_all_is_saved_when_there_is_room()
    {
        using (var player = Start())
        {
            backend.Faults.FillDisk(int.MaxValue);
            player.In(static () => UserData.Instance).ThisUser.UserWallet[ECurrency.Diamond] = 77;
            player.Tap("Ok");
            player.Seconds(20);
            Assert.Null(player.World.Root.FindBelow("PopupMessage"));
            backend.Faults.FillDisk(0);
            player.Seconds(10);
        }
        using var again = Start();
        Assert.Equal(77, again.In(static () => UserData.Instance.Diamond));
    }
}
