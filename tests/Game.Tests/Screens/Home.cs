using Emberwild.Backend;

namespace Emberwild.Game.Tests;

/// <summary>A whole game at the moment when a player who has been here before can begin to play.</summary>
internal sealed class Home : IDisposable
{
    private static readonly (string Name, int Width, int Height)[] Windows = [("1280", 1280, 720), ("1024", 1024, 640), ("1920", 1920, 1080), ("wide", 1680, 720)];

    private readonly LocalBackend backend = LocalBackend.InMemory();
    private readonly World.Entry entered;

    public Home()
    {
        backend.Connect(static answer => answer()).Accounts.SignInAnonymouslyAsync();
        Player = NewGame.Start(backend, NewGame.KnownComputer());
        entered = Player.World.Enter();
        Player.AwaitBattle();
        Player.Seconds(3);
    }

    public Player Player { get; }

    /// <summary>Somebody who has played for long: most dragons, of all ages and levels.</summary>
    public static void PlayedLong()
    {
        var random = new RandomSource(7);
        var dragons = DragonsData.Instance;
        foreach (int id in dragons.DragonInfoDic.Keys)
        {
            if (random.Range(0, 72) > 41) continue;
            var dragon = dragons.AddDragon(id, random.Range(1, 30));
            (dragon.Elite, dragon.Evol) = (random.Range(1, 21), (EEvolution)random.Range(0, 3));
            dragon.Lv = Math.Max(1, dragons.GetLimitLv(dragon) - random.Range(0, 80));
            for (int part = 0; part < Dragon.PartsCount; part++) dragon.PartsLvs[part] = random.Range(0, 90);
            dragon.RefreshSkillLevels();
        }
        dragons.NewDuidList.RemoveRange(1, dragons.NewDuidList.Count - 1);
        for (var attr = EAttr.Earth; attr <= EAttr.Dark; attr++) UserData.UserStat.UpdateHighestStage(attr, 146);
        UserData.Instance.SetEdit(ECurrency.Gold, 128_400_000);
        UserData.Instance.SetEdit(ECurrency.Diamond, 3250);
        dragons.CalculateStatusAll();
        DeckData.Instance.RemoveDeck();
        foreach (var dragon in dragons.DragonObjectDic.Values.OrderByDescending(static one => one.Power).Take(5)) DeckData.Instance.AddDragonToCurrDeck(dragon);
        DeckData.Instance.SaveDeck(EDeckType.Main);
    }

    /// <summary>Opens a screen in both languages and draws it, in windows of all shapes if it is asked to.</summary>
    public void Show(string name, Action open, bool allWindows = false)
    {
        foreach (string language in (string[])[Localization.English, Localization.Korean])
        {
            LocalizeText.SetLanguage(language);
            open();
            Player.Seconds(1.2f);
            foreach (var (window, width, height) in Windows)
            {
                if (!allWindows && window != "1280") continue;
                Player.World.Screen.Resize(width, height);
                Player.Frames(3);
                Player.Picture(Content.Picture($"{name}-{window}-{language[..2].ToLowerInvariant()}.png"), width, height);
            }
            Player.World.Screen.Resize(1280, 720);
            UIManager.CloseAll();
            Player.Seconds(1.5f);
        }
    }

    public void Dispose()
    {
        entered.Dispose();
        Player.Dispose();
        backend.Dispose();
    }
}
