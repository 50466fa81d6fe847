using Emberwild.Engine;
using Emberwild.Game;
using Emberwild.Rig;
using Emberwild.Services;

namespace Emberwild.Desktop.Tests;

public sealed class GameHostTests : IDisposable
{
    private static readonly Invitation Friend = new("localhost", 9, new string('A', 64), "HONEYPOT");

    private readonly TemporaryFolder folder = new();
    private readonly Log log = new();

    public void Dispose() => folder.Dispose();

    private GameHost Start(DataFolder data) => new(Options.Read(["--silent"]), data, log, new GraphicsResources(), static _ => { });

    /// <summary>It begins anew for whoever carries on with a backup.</summary>
    [Fact]
    public async Task AGameThatCantKeepAnythingKnowsItsPlayerAgainWhenItBeginsAnew()
    {
        File.WriteAllText(folder.At("no folder"), "");
        using var data = new DataFolder(folder.At("no folder"), log);
        Account known;
        using (var first = Start(data))
        {
            var signedIn = first.World.Get<IServices>().Accounts.SignInAnonymouslyAsync();
            while (!signedIn.IsCompleted) first.World.Frame();
            known = await signedIn;
        }
        using var second = Start(data);
        var services = second.World.Get<IServices>();
        while (!services.Ready.IsCompleted) second.World.Frame();
        Assert.Equal(known, services.Accounts.Current);
    }

    [Fact]
    public async Task WhoeverCantShowAFriendWhoSheIsPlaysAtHomeUntilTheNextStart()
    {
        Directory.CreateDirectory(folder.At("secret"));
        using var data = new DataFolder(folder.Path, log);
        FriendServer.Invite(data.Preferences, Friend);
        using (var atHome = Start(data))
        {
            Assert.Contains(folder.At("secret"), atHome.Problem?.English);
            Assert.Null(FriendServer.FindChosen(data.Preferences));
            Assert.False(atHome.World.Get<IServices>().Accounts.GivesCodes);
        }
        Directory.Delete(folder.At("secret"));
        // She may carry on with a backup at home.
        using (var atHome = Start(data)) Assert.Null(atHome.Problem);
        Assert.Empty(Directory.GetFiles(folder.Path, "secret*"));
        FriendServer.TakeUp(data.Preferences);
        Assert.Equal(Friend, FriendServer.FindChosen(data.Preferences));
        await data.Preferences.Flush();
    }
}
