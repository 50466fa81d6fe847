using Emberwild.Backend;
using static Emberwild.Game.Tests.NewPlayer;

namespace Emberwild.Game.Tests;

public class DeviceTests
{
    private readonly LocalBackend backend = NewGame.Services();

    private static BackendClient Client => BackendClient.Instance;

    [Fact]
    public void A_second_device_goes_on_and_the_first_never_writes_over_it()
    {
        using var first = new Session(backend, device: "first").Start(withGamesAccount: true);
        Client.RecordDeviceLogin();
        Me.Income(ECurrency.Gold, 100);
        Assert.True(first.Save());
        string player = Me.ThisUser.UserUid;

        using (var second = new Session(backend, device: "second"))
        {
            second.SignIn(withGamesAccount: true);
            // Whatever the first still saves while the second signs in must be seen there, or be refused.
            backend.Faults.Hold();
            var loading = Client.RunLoadingPhases();
            using (first.World.Enter())
            {
                Me.Income(ECurrency.Gold, 7);
                Client.SaveAllModified();
            }
            backend.Faults.Release();
            second.Do(() => loading);
            Client.RecordDeviceLogin();
            Assert.Equal((player, 607), (Me.ThisUser.UserUid, (int)Me.Gold));
            Me.Income(ECurrency.Gold, 1000);
            Assert.True(second.Save());
        }
        Me.Income(ECurrency.Gold, 5);
        Assert.False(first.Save());
        Assert.True(BackendClient.Instance.PlaysElsewhere);

        using var again = new Session(backend, device: "second").Start();
        Assert.Equal(1607, Me.Gold);
    }

    [Fact]
    public void A_guest_gets_a_further_way_in_once()
    {
        using var guest = new Session(backend, device: "first").Start();
        var games = PlatformGameService.Instance;
        ELinkResult Link(Func<Credential?> credential) => guest.World.Finish(async () =>
        {
            await games.SignInAsync();
            return await Client.Linking(credential(), ELoginType.GooglePlayGames);
        });
        string id = Client.GetUserId();
        Assert.Equal((ELinkResult.FAIL, false), (Link(() => null), games.IsAuthenticated));
        Assert.Equal(ELinkResult.FAIL, Link(() => Credential.FromGames("guessed")));
        Assert.Equal(ELinkResult.SUCCESS, Link(() => Credential.FromGames(games.ServerAuthCode)));
        Assert.Equal((id, false, "GooglePlayGames"), (Client.GetUserId(), Client.IsGuestUser, guest.World.Get<Preferences>().GetText("LAST_LOGIN")));

        using var other = new Session(backend, device: "second").Start();
        games = PlatformGameService.Instance;
        Assert.Equal(ELinkResult.EXIST_LINK, other.World.Finish(async () =>
        {
            await games.SignInAsync();
            return await Client.Linking(Credential.FromGames(games.ServerAuthCode), ELoginType.GooglePlayGames);
        }));
        Assert.True(Client.IsGuestUser && !games.IsAuthenticated);
    }

#if DEBUG
    [Theory]
    [InlineData("tester-1", "tester-1")]
    [InlineData("../all", "")]
    [InlineData("", "")]
    public void Developers_may_be_anybody_whose_id_can_be_a_key(string typed, string id)
    {
        using var session = new Session(backend);
        session.World.Get<Preferences>().Set(BackendClient.DebugKey, typed);
        Client.ApplyDebugLoginId();
        Assert.Equal(id, Client.GetUserId());
    }
#endif

    [Fact]
    public void A_name_is_taken_on_the_whole_server_and_when_nobody_can_tell()
    {
        using (var other = new Session(backend, device: "other").Start())
        {
            Me.ThisUser.Name = "Ondro";
            other.Save();
        }
        using var session = new Session(backend).Start();
        bool Taken(string name) => session.World.Finish(() => Client.CheckNickName(name));
        Assert.Equal([true, false], [Taken("Ondro"), Taken("Clover")]);
        backend.Faults.FailReads(1, after: 3);
        Assert.True(Taken("Clover"));
    }

    [Theory]
    [InlineData(1, 3, false, "login-1", "shard-1-3", "community-1")]
    [InlineData(100, 5, false, "login-100", "shard-100-5", "community-100")]
    [InlineData(1, 3, true, "test-login", "test-shard-a", "test-community")]
    [InlineData(1, 4, true, "test-login", "test-shard-b", "test-community")]
    [InlineData(100, 4, true, "login-100", "shard-100-4", "community-100")]
    [InlineData(1, -1, false, "login-1", "", "community-1")]
    [InlineData(1000, 2, false, "", "", "")]
    public void Each_server_has_databases_of_its_own(int server, int shard, bool test, string login, string data, string community)
    {
        using var session = new Session(backend);
        Client.SetServerId(server);
        session.Do(Client.LoadRegion);
        if (test) Client.TakeConfiguration(Json.Parse($$"""{"TEST_LIST":"0.1;{{session.World.Get<SystemInfo>().Version}}"}"""));
        Client.DbIndex = shard;
        Assert.Equal((login, data, community), (Client.GetRegionRootReference().Database, Client.GetShardRootReference().Database, Client.GetCommunityRootReference().Database));
    }

    [Fact]
    public void Received_mail_is_remembered_and_new_mail_comes_while_playing()
    {
        static List<string> Due() => [.. EventSystemManager.Instance.GetCurrentValidEvent(ServerTime.Now.Ticks).Select(static e => e.Key)];
        var computer = new Preferences();
        using (var session = new Session(backend, computer).Start())
        {
            Assert.Empty(Due());
            session.Do(() => Client.GetShardRootReference().Child("PUSH", "EVENT", "cake").SetRawAsync("""{"START_DATE":"2026-03-01","END_DATE":"2026-04-01"}"""));
            session.World.Frame();
            Assert.Equal(["cake"], Due());
            EventSystemManager.Instance.CompleteEvent("cake", true, report: true);
            backend.Faults.FailWrites(10);
            Assert.False(session.Save());
            backend.Faults.FailWrites(0);
            Assert.True(session.Save());
            Assert.Empty(EventSystemManager.Instance.DIC_DELIVERY_DATA);
        }
        using var again = new Session(backend, computer).Start();
        Assert.Empty(Due());
    }

    [Fact]
    public void A_computer_says_who_plays_on_it_once_that_is_known()
    {
        using var world = new World();
        using var entered = world.Enter();
        world.Provide(new SystemInfo(new Preferences()));
        var device = new DeviceInfo("me", "127.0.0.1");
        Assert.Equal(["DeviceID", "DeviceModel", "DeviceOS", "UID", "IP"], device.ToJson().Keys);
        Assert.DoesNotContain('/', device.ToJson()["DeviceOS"].AsText);
        UserData.Instance.ThisUser.Name = "Juno";
        Assert.Equal("Juno", device.ToJson()["UserNickName"].AsText);
    }
}
