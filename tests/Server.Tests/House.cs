using System.Net;
using System.Security.Cryptography;
using Emberwild.Backend;
using Emberwild.Backend.Tests;
using Emberwild.Services;

namespace Emberwild.Server.Tests;

/// <summary>A server in a folder of its own, and friends who come to it.</summary>
public sealed class House : IAsyncLifetime
{
    private readonly string folder = Directory.CreateTempSubdirectory("server").FullName;
    private readonly List<IServices> connected = [];
    private GameServer server = null!;

    internal Options Limits { get; init; } = new();
    internal Options Options => Limits with { Data = folder, Only = IPAddress.Loopback, Port = 0 };
    internal Invitation Invitation => server.Invitation;
    internal Faults Faults => server.Faults;

    /// <summary>Into the server's window.</summary>
    internal Task<string> TypeAsync(string line) => server.Keeper.ObeyAsync(line);

    public static string NewSecret() => RandomNumberGenerator.GetHexString(64, lowercase: true);

    /// <summary>For a test that takes up all that a house may have, or wants narrow limits.</summary>
    internal static async Task<House> OpenAsync(Options? limits = null)
    {
        var house = new House { Limits = limits ?? new() };
        await house.InitializeAsync();
        return house;
    }

    public async ValueTask InitializeAsync() => server = await GameServer.StartAsync(Options, Village.Empty);

    /// <summary>It closes, and opens again where friends know it.</summary>
    /// <param name="meanwhile">what happens to its folder</param>
    internal async Task ReopenAsync(Action<string>? meanwhile = null)
    {
        int port = Invitation.Port;
        await server.DisposeAsync();
        meanwhile?.Invoke(folder);
        server = await GameServer.StartAsync(Options with { Port = port }, Village.Empty);
    }

    internal Player Come(string? secret = null, Invitation? way = null) => new(post =>
    {
        var services = new RemoteServices(way ?? Invitation, secret ?? NewSecret(), post);
        connected.Add(services);
        return services;
    });

    /// <summary>Signed in, with a name and an id of her own, and in the community.</summary>
    internal Friend Befriend(string name, string? secret = null) => new(Come(secret), name);

    public async ValueTask DisposeAsync()
    {
        foreach (var services in connected) services.Dispose();
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }
}

internal sealed class Friend
{
    private const string Community = "community-100", Shard = "shard-100-1";
    private readonly List<string> frames = [];

    public Friend(Player player, string name)
    {
        (Player, Name) = (player, name);
        Account = player.Wait(player.Accounts.SignInAnonymouslyAsync());
        Save(0);
        player.Write($"dragons/{Id}", "{\"1\":7}", Shard);
        Join(player, frames.Add);
        var greeting = Json.Object();
        (greeting["UUID"], greeting["NICKNAME"]) = (Id, name);
        Assert.Equal(0, Ask(CommunityPacketId.ENTER_GAME_SERVER, greeting)["PACKET_RESULT"]["RESULT"].AsInt);
    }

    public Player Player { get; }
    public Account Account { get; }
    public string Name { get; }
    public string Id { get; } = Guid.NewGuid().ToString("N");

    /// <summary>Her own record, with how far she came through the land of fire.</summary>
    public void Save(int stage)
    {
        var (user, statistics) = (Json.Object(), Json.Object());
        statistics["HighestStage_Fire"] = stage;
        (user["Name"], user["Uid"], user["UserStat"], user["DB_INDEX"]) = (Name, Id, statistics, 1);
        Player.Write($"userdatas/{Account.Id}", user.ToString(), Shard);
        Player.Write($"LOGIN/{Account.Id}/100", user.ToString(), "login-100");
    }

    public void Tell(CommunityPacketId packet, Json body) => Assert.True(Player.Services.Community.Send(new CommunityFrame(packet, body).Write()));

    public Json Ask(CommunityPacketId packet, Json body)
    {
        frames.Clear();
        Tell(packet, body);
        Json? answer = null;
        Player.Until(() => (answer = frames.Select(CommunityFrame.Read).FirstOrDefault(frame => frame!.Packet == packet)?.Body) is not null);
        return answer!;
    }

    public Json Rankings()
    {
        Ask(CommunityPacketId.STAGE_RANKING_ALL_INCLUDE_ME, Json.Object());
        Json? told = null;
        Player.Until(() => (told = frames.Select(CommunityFrame.Read).FirstOrDefault(static frame => frame!.Packet == CommunityPacketId.ECHO)?.Body) is not null);
        return told!["RANKING"]["100"];
    }

    public void Say(string message, string sender, long time)
    {
        var line = Json.Object();
        (line["SENDER"], line["USER_ID"], line["MESSAGE"]) = (sender, "somebody", message);
        Player.Write($"COMMUNITY/CHAT/NORMAL/{time}", line.ToString(), Community);
    }

    public List<Json> HearChat()
    {
        var heard = new List<Json>();
        Player.Services.Databases.ListenToChildren(Player.Root(Community).Child("COMMUNITY", "CHAT", "NORMAL").Last(60), change => heard.Add(change.Value));
        return heard;
    }

    public long Now => Player.Wait(Player.Services.Clock.AskAsync("clock-100")).Ticks;

    /// <summary>Asks again as the game does: on a busy computer an answer may come too late.</summary>
    private static void Join(Player player, Action<string> received)
    {
        var community = player.Services.Community;
        bool asks = true;
        player.Until(() =>
        {
            if (asks) community.Open($"wss://{Community}:2021/Community", received, open => asks = !open);
            asks = false;
            return community.IsOpen;
        });
    }

    /// <summary>Her folder was copied to a second computer, and now she plays on both.</summary>
    public void MakeWayFor(Player newer)
    {
        Join(newer, static _ => { });
        string stages = "stages/" + Account.Id;
        newer.Write(stages, "1", Shard);
        // The older game comes back again and again.
        for (int attempt = 0; attempt < 3; attempt++)
            Assert.Equal(ServiceError.Outdated, Player.Refusal(Player.Root(Shard).Child(stages.Split('/')).SetAsync(2)));
        Assert.Equal("1", newer.Read(stages, Shard).Text);
        Assert.True(newer.Services.Community.IsOpen);
    }
}
