/*
 * Saves three pictures into the docs folder: the title, a battle and a dragon's page. Each test
 * prepares a game of its own, lets it run to the chosen moment and writes over the old file. They
 * check nothing and are explicit, so an ordinary test run passes them over.
 */
namespace Emberwild.Game.Tests;

/// <summary>Draws the pictures of the README anew, for whoever changed how the game looks.</summary>
public class ReadmePictures
{
    private static readonly string Folder = Path.Combine(Content.Assets, "../docs/pictures");

    [Fact(Explicit = true)]
    public void Title()
    {
        var computer = NewGame.KnownComputer();
        // The server is stored in the preferences before the game starts with them.
        computer.Set("SelectServerName", (int)EServerRegion.GLOBAL);
        using var player = NewGame.Start(preferences: computer);
        player.Await("SetOff");
        player.Seconds(4);
        player.Picture(Path.Combine(Folder, "title.jpg"));
    }

    [Fact(Explicit = true)]
    public void Battle()
    {
        using var arena = BattleArena.Shown(seed: 5, stage: 612, (101003, 640), (101002, 610), (101008, 600), (101010, 600), (101007, 620));
        foreach (var dragon in DeckData.Instance.CurrDeck.Dragons) (dragon.Evol, dragon.Elite) = (EEvolution.Adult, 8);
        // Evolution and Elite have just changed, so the figures are worked out again before the
        // fight.
        DragonsData.Instance.CalculateStatusAll();
        // Each time one more of the lord's skills opens.
        for (int skill = 1; skill < 4; skill++) DragonLordsData.Instance.LevelSync(420);
        DragonLordsData.Instance.PlusManaSync(15);
        UserData.Instance.SetEdit(ECurrency.Gold, 128_400_000);
        UserData.Instance.SetEdit(ECurrency.Diamond, 3250);
        UserData.Instance.SetEdit(ECurrency.YellowStone, 86);
        StagesData.Instance.CurrStageAttr = EAttr.Fire;
        // One below the arena's stage 612, so the stage on show is the next one to be won.
        UserData.UserStat.UpdateHighestStage(EAttr.Fire, 611);
        // She knows how to level up, so nobody tells her.
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.dragon_lvup, 10);
        LocalizeText.SetLanguage(Localization.English);
        // Enters the stage after all the values above are set, so the scene starts with them.
        arena.Game.RefGameDirector.BackMainStage();
        arena.Until(() => arena.Game.RefWaveManager.State == EWaveState.Boss, "the boss", 120);
        // What the picture catches hangs on this wait together with the seed, the levels and the
        // skills. Changing any of them means looking for a good moment again.
        arena.Seconds(9.7f);
        arena.Player.Picture(Path.Combine(Folder, "battle.jpg"));
    }

    [Fact(Explicit = true)]
    public void Dragon()
    {
        using var home = new Home();
        // Runs before the strongest dragon is looked up below.
        Veteran.Begin();
        LocalizeText.SetLanguage(Localization.English);
        UIDragonManagement.Open([], DragonsData.Instance.DragonObjectDic.Values.MaxBy(static one => one.Power)!, static () => { });
        home.Player.Seconds(2);
        home.Player.Picture(Path.Combine(Folder, "dragon.jpg"));
    }
}
