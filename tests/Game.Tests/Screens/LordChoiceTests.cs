namespace Emberwild.Game.Tests;

/// <summary>After each return the player chooses who leads. Until she has, the journey waits, even if she closes the game.</summary>
public class LordChoiceTests
{
    [Fact]
    public void A_game_closed_before_a_lord_was_chosen_asks_again()
    {
        using var backend = NewGame.Services();
        backend.Connect(static answer => answer()).Accounts.SignInAnonymouslyAsync();
        var computer = NewGame.KnownComputer();
        using (var player = NewGame.Start(backend, computer))
        {
            using var entered = player.World.Enter();
            player.AwaitBattle();
            player.Seconds(3);
            UserData.Instance.Regression(default);
            GameManager.Instance.RefGameDirector.Regression();
            player.Await("Lord109003");
            player.Seconds(1);
            player.Picture(Content.Picture("lord-after-return.png"));
            GameManager.Instance.ForceSave();
            player.Seconds(1);
        }
        using var again = NewGame.Start(backend, computer);
        using var back = again.World.Enter();
        again.Await("Lord109003", 60);
        again.Seconds(1);
        again.Picture(Content.Picture("lord-at-start.png"));
        again.Tap("Lord109003");
        again.Tap("Select");
        again.Tap("Ok");
        again.Tap("LandWater");
        again.AwaitBattle();
        Assert.Equal(109003, DragonLordsData.Instance.CurrentDragonLord!.Id);
        again.Until(static () => GameManager.Instance.RefGameDirector.DirectingDone, "the journey");
    }
}
