using Emberwild.Backend;

namespace Emberwild.Game.Tests;

/// <summary>Starts that don't go as they should.</summary>
public sealed class StartFaultTests : IDisposable
{
    private readonly LocalBackend backend = LocalBackend.InMemory();
    private readonly Preferences computer = NewGame.KnownComputer();

    public void Dispose() => backend.Dispose();

    /// <summary>Makes somebody who has played before, and whom the computer remembers.</summary>
    private static Account SignIn(IServices services) => services.Accounts.SignInAnonymouslyAsync().GetAwaiter().GetResult();

    private IServices Services() => backend.Connect(static answer => answer());

    private static void Store(DatabaseReference at, string json) => at.SetRawAsync(json).GetAwaiter().GetResult();

    [Fact]
    public void What_cannot_be_read_is_asked_for_again_and_nobody_is_taken_for_a_new_player()
    {
        using var services = Services();
        var account = SignIn(services);
        Store(services.Databases.Root(Endpoints.Login("1")).Child("LOGIN", account.Id, "1"), """{"DB_INDEX":3}""");

        backend.Faults.FailReads(1);
        using var player = NewGame.Start(backend, computer);
        player.Tap("Ok");
        player.Until(static () => TimeServerManager.Instance.INIT_TIME, "the time");
        backend.Faults.FailReads(1);
        player.Await("PopupBlockMessage");
        player.Seconds(3);
        Assert.Equal(-1, player.In(static () => BackendClient.Instance.DbIndex));
        player.Tap("Ok");
        player.AwaitBattle();
        Assert.Equal(3, player.In(static () => BackendClient.Instance.DbIndex));
    }

    [Fact]
    public void A_failed_sign_in_leads_back_to_the_choice()
    {
        using var player = NewGame.Start(backend, computer);
        player.Await("SetOff");
        backend.Faults.FailWrites(1);
        player.Tap("SetOff");
        player.Tap("Ok");
        Assert.Equal("None", computer.GetText("LAST_LOGIN"));
        player.Tap("SetOff");
        player.AwaitBattle();
        Assert.Equal("GooglePlayGames", computer.GetText("LAST_LOGIN"));
    }

    [Fact]
    public void Broken_tables_end_the_start_with_a_word()
    {
        SignIn(Services());
        using var player = NewGame.Start(backend, computer);
        player.EndsOnErrors = false;
        bool later = false;
        player.In(() => DataManager.Instance.Domains = [static () => throw new FormatException("A cell is wrong"), () => { later = true; return SettingData.Instance; }]);
        player.Await("PopupBlockMessage");
        Assert.Contains("9401", string.Join(' ', player.World.Root.All<Label>().Select(static l => l.Text)));
        Assert.False(later || player.In(static () => ApplicationManager.Init));
        player.Tap("Ok");
        Assert.True(player.World.Get<Lifecycle>().Quitting);
    }

    private sealed class Parcels : IContentCatalogue
    {
        public List<string> Asked { get; } = [];

        public Task<long> GetDownloadSizeAsync(string label) => Task.FromResult(label switch { "dragon" => 10L << 20, "ui" => 20L << 20, _ => 0 });

        public Task DownloadAsync(string label, Action<float> progress)
        {
            Asked.Add(label);
            progress(0.5f);
            return Asked.Count == 2 ? Task.FromException(new IOException("The line is cut")) : Task.CompletedTask;
        }
    }

    [Fact]
    public void What_did_not_arrive_whole_is_downloaded_again()
    {
        SignIn(Services());
        var parcels = new Parcels();
        using var player = NewGame.Start(backend, computer, fill: world =>
        {
            world.Provide<IContentCatalogue>(parcels);
            GameStart.Fill(world);
        });
        player.Await("Download");
        player.Seconds(1);
        Assert.Contains("30.00 MB", string.Join(' ', player.World.Root.All<Label>().Select(static l => l.Text)));
        player.Tap("Download");
        player.Tap("Ok");
        player.AwaitBattle();
        Assert.Equal(["dragon", "ui", "ui"], parcels.Asked);
    }

    [Theory]
    [InlineData("""{"VER":"1.0.1"}""", "{}", false)]
    [InlineData("""{"VER":"0.9.9"}""", "{}", true)]
    [InlineData("""{"DISCONNECT":1,"MESSAGE":"Nap"}""", "{}", false)]
    [InlineData("""{"DISCONNECT":1,"MESSAGE":"Nap"}""", """{"WHITE_LIST":"x;ID"}""", true)]
    [InlineData("""{"DISCONNECT":2,"MESSAGE":"Soon"}""", "{}", true)]
    [InlineData("{}", """{"BLACK_LIST":{"a":{"USER_ID":"x;ID","MESSAGE":"Away","START_TIME":"2020-01-01","END_TIME":"2999-01-01"}}}""", false)]
    [InlineData("{}", """{"BLACK_LIST":{"a":{"USER_ID":"x;ID","MESSAGE":"Away","START_TIME":"2020-01-01","END_TIME":"2021-01-01"}}}""", true)]
    public void Operators_decide_who_may_enter(string version, string lists, bool enters)
    {
        using var services = Services();
        string id = SignIn(services).Id;
        Store(services.Databases.Root(Endpoints.Configuration).Child("AOS_CLIENT_VERSION"), version);
        Store(services.Databases.Root(Endpoints.Configuration).Child("TEST_VERSION"), lists.Replace("ID", id).Replace($"USER_{id}", "USER_ID"));
        using var player = NewGame.Start(backend, computer);
        if (enters) player.AwaitBattle();
        else player.Await("PopupBlockMessage");
        Assert.Equal(enters, player.In(static () => ApplicationManager.Init));
    }

    [Theory]
    [InlineData("""{"DISCONNECT":1,"MESSAGE":"Nap"}""", """{"DISCONNECT":0}""", null)]
    [InlineData("""{"DISCONNECT":0}""", """{"DISCONNECT":1,"MESSAGE":"Nap"}""", "Nap")]
    [InlineData("""{"DISCONNECT":1,"MESSAGE":"Nap"}""", """{"DISCONNECT":1}""", "having a nap")]
    public void What_operators_decide_while_she_stands_at_the_title_counts(string before, string meanwhile, string? told)
    {
        using var services = Services();
        var decision = services.Databases.Root(Endpoints.Configuration).Child("AOS_CLIENT_VERSION");
        Store(decision, before);
        using var player = NewGame.Start(backend, computer);
        player.Await("SetOff");
        Store(decision, meanwhile);
        player.Tap("SetOff");
        if (told is null) player.AwaitBattle();
        else
        {
            player.Await("PopupBlockMessage");
            Assert.Contains(player.World.Root.All<Label>(), label => label.Text.Contains(told));
        }
    }

    [Theory]
    [InlineData("", "1.0.0", false)]
    [InlineData("1.3.0", "1.2.9", true)]
    [InlineData("1.2.9", "1.3.0", false)]
    [InlineData("1.2.3", "1.2.3", false)]
    [InlineData("1.10.0", "1.9.9", true)]
    [InlineData("1.2", "1.2.0", true)]
    [InlineData("1.2.3", "", true)]
    public void The_first_number_that_differs_decides_whether_a_version_is_too_old(string server, string app, bool old) =>
        Assert.Equal(old, RemoteConfiguration.IsUpdateRequired(server, app));
}
