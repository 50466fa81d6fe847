namespace Emberwild.Game.Tests;

/// <summary>What somebody meets who has never seen the game.</summary>
public class FirstHourTests
{
    [Fact]
    public void Every_open_door_leads_somewhere_and_escape_leads_back()
    {
        using var home = new Home();
        var player = home.Player;
        player.Tap("BtnNone");
        player.Seconds(1);
        string[] doors = [.. player.World.Root.All<Locker>().Where(static door => door is { Contents: not EContents.None, IsLocked: false }).Select(static door => door.Name).Distinct()];
        Assert.True(doors.Length >= 2);
        foreach (string door in doors)
        {
            player.Tap(door);
            player.Until(static () => UIManager.Instance.ExistStackUI, "a screen behind " + door);
            player.Seconds(1);
            player.Press(Key.Escape);
            player.Seconds(1);
            player.Tap("BtnNone");
            player.Seconds(1);
        }
        player.Press(Key.Escape);
        player.Seconds(1);
        Assert.Equal((false, false), (UIManager.Instance.ExistStackUI, player.World.Root.GetBelow<UIMenu>()!.IsReady));
    }

    [Fact]
    public void A_newcomer_learns_to_raise_dragons_and_to_fill_the_place_that_opens()
    {
        using var home = new Home();
        var player = home.Player;
        player.Until(() => { player.Tap("Sword"); return StrikeHint.Known; }, "three strikes");
        player.Tap(nameof(ToastTipLevelUp));
        player.Hold("BuyLevel", 3);
        player.Tap("Back");
        player.Seconds(1.5f);
        Assert.True(DragonsData.Instance.DragonObjectDic.Values.Max(static dragon => dragon.Lv) > 10);

        UserData.Instance.SetEdit(ECurrency.Gold, 1000);
        player.Tap(nameof(ToastTipLevelUp));
        player.Hold("BuyLevel", 2);
        player.Seconds(1.5f);
        Assert.False(DragonLordsData.Instance.CurrentDragonLord!.DragonLordSkillArray[1]!.Lock);
        Assert.Empty(player.World.Root.All<ToastTipLevelUp>());

        UserData.UserStat.UpdateHighestStage(EAttr.Water, 10);
        DragonsData.Instance.AddDragon(101002, 1);
        player.Tap(nameof(ToastTipDeck));
        player.Tap("BtnEdit");
        player.Tap(player.World.Root.All<UIDragonManagementItem>().First(static card => card.Name.StartsWith("Card") && !DeckData.Instance.ContainDragon(card.CharacterData!.Uid)).Name);
        player.Tap("BtnSave");
        player.Tap("Back");
        player.Until(() => !player.World.Root.All<ToastTipDeck>().Any(), "an end of the tip");
        Assert.Equal(3, DeckData.Instance.CurrDeck.Count);
    }

    [Fact]
    public void Settings_apply_at_once_and_are_there_the_next_time()
    {
        using var home = new Home();
        var (player, sounds) = (home.Player, home.Player.World.Get<Sounds>());
        player.Tap("Portrait");
        player.Tap("Music");
        player.Tap("Effects");
        Assert.Equal((true, true), (sounds.MusicMuted, sounds.EffectsMuted));
        player.Tap("Effects");
        Assert.False(sounds.EffectsMuted);
        foreach (string language in (string[])[Localization.Korean, Localization.English])
        {
            player.Tap(player.World.Root.All<Label>().First(label => label.Text == LocalizeText.Translate(language == Localization.Korean ? "UI/Setting_Korean" : "UI/Setting_English")).CentreOnScreen);
            Assert.Equal(language, LocalizeText.Texts.Language);
        }
        player.Press(Key.Escape);
        player.Seconds(1);
        player.Tap("Portrait");
        player.Seconds(1);
        Assert.Equal((false, true), (Switch("Music"), Switch("Effects")));
        bool Switch(string name) => ((Toggle)player.Await(name)).IsOn;
    }

    [Fact]
    public void A_name_is_taken_with_enter_and_left_with_escape()
    {
        using var home = new Home();
        var player = home.Player;
        player.Tap("Portrait");
        player.Tap("Name");
        player.Seconds(1);
        player.Write("Mirel");
        player.Press(Key.Enter);
        player.Until(static () => UserData.Instance.ThisUser.Name == "Mirel", "the new name");
        player.Seconds(1);
        player.Tap("Name");
        player.Seconds(1);
        player.Write("Other");
        player.Press(Key.Escape);
        player.Seconds(1);
        Assert.Empty(player.World.Root.All<TextField>());
        Assert.Equal("Mirel", UserData.Instance.ThisUser.Name);
    }
}
