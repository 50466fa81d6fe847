using Emberwild.Rig;

namespace Emberwild.Game.Tests;

public class DeckScreenTests
{
    [Fact]
    public void Pictures()
    {
        using var home = new Home(Home.PlayedLong);
        var player = home.Player;
        void Show(string name, Action open)
        {
            open();
            player.Seconds(1);
            home.Picture(name);
            UIManager.CloseAll();
            player.Seconds(1);
        }
        Show("away", static () => UIOfflineReward.Open(new TimeSpan(9, 42, 18), new OfflineRewardResult(1128, 1141, 219, 46_200_000, 219, 0.72f)));
        Show("guide", static () => UIManager.Open(UIGameInfoPopup.Template));
        Show("won", static () => UIGameResult.ResultWin([new(700001, 302480), new(700006, 13), new(753303, 1)]));
        Show("lost", UIGameResult.ResultLose);
        Show("memory", static () => UIManager.Open(UIMemoryRestoration.Template));
        Show("choose", static () => UISelectDragon.Open(static _ => { }));
        player.Tap("BtnDragonManagement");
        player.Tap("Card2");
        player.Seconds(1);
        player.Tap("Skill0");
        player.Seconds(1);
        home.Picture("skill");
    }
}
