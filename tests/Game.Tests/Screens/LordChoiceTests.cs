/*
 * Ends a game between a return and the choice of a lord, then starts another with the same backend
 * and computer. The second has to ask for the lord again and lets the journey proceed only after
 * lord and land are chosen.
 */
namespace Emberwild.Game.Tests;

/// <summary>After each return the player chooses who leads, and where. Until she has, the journey waits, even if she closes the game.</summary>
public class LordChoiceTests
{
    [Fact]
    public void A_game_closed_before_a_lord_was_chosen_asks_again()
    {
        using var backend = NewGame.Services();
        NewGame.SignIn(backend);
        var computer = NewGame.KnownComputer();
        // The block disposes of the first player before the second starts, so the two games never
        // run side by side, while the backend lives on for both.
        using (var player = NewGame.Start(backend, computer))
        {
            using var entered = player.World.Enter();
            player.AwaitBattle();
            StagesData.Instance.CurrStage = 40;
            Assert.True(Return.SetOut(Return.Reward));
            player.Await("Lord109003");
            player.Seconds(1);
            player.Picture(Content.Picture("lord-after-return.png"));
        }
        using var again = NewGame.Start(backend, computer);
        using var back = again.World.Enter();
        again.Await("Lord109003", 60);
        again.Seconds(1);
        again.Picture(Content.Picture("lord-at-start.png"));
        foreach (string choice in (string[])["Lord109003", "Select", "Ok", "LandWater"])
        {
            again.Await(choice);
            // A widget can be found while the fader still covers it, so each tap waits for a clear
            // view.
            again.Until(static () => !ScreenFader.Covers, $"a {choice} that can be seen");
            again.Tap(choice);
        }
        again.AwaitBattle();
        again.Until(static () => !ScreenFader.Covers, "the battle before her eyes");
        Assert.Equal((109003, true), (DragonLordsData.Instance.CurrentDragonLord!.Id, StagesData.Instance.Proceeding));
        again.Until(static () => GameManager.Instance.RefGameDirector.DirectingDone, "the journey");
    }
}
