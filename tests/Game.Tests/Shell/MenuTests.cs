/*
 * Makes the menu from a list of features and checks what its entries show and open, then checks
 * the news that a feature has opened. Each test has a Visit of its own. A menu is made below the
 * root, initialized and opened before anything on it is read or tapped.
 */
using Emberwild.Backend;

namespace Emberwild.Game.Tests;

public class MenuTests
{
    [Fact]
    public void A_feature_needs_only_its_row_and_the_menu_holds_more_doors_than_there_are()
    {
        using var visit = new Visit();
        Feature added = new("IconEgg", "UI/Menu_Title") { Screen = UIStatistics.Template };
        // Seven copies of the new feature join the real ones, so the panel has to hold more doors
        // than the game has.
        var menu = UIMenu.Of([.. Features.Menu, .. Enumerable.Repeat(added, 7)]).Make(visit.Player.World.Root).Get<UIMenu>()!;
        menu.Initialize();
        menu.AdventEnter.Active = true;
        menu.HandleBtnOpen();
        visit.Player.Seconds(0.9f);
        visit.Player.Picture(Content.Picture("Menu.png"));
        var panel = (Widget)visit.Player.Await("Menu");
        // A panel that outgrew the screen to the left or the top would start at zero or below.
        Assert.True(panel.WorldPosition is { X: > 0, Y: > 0 });

        // A button is named after the screen it opens, so the copies share this name and any of
        // them would do.
        visit.Tap("BtnUIStatistics");
        Assert.True(visit.IsOpen(UIStatistics.Template));
    }

    [Fact]
    public void The_last_visitor_of_the_calendar_stays_instead_of_counting_millions_of_days()
    {
        using var visit = new Visit();
        ((ManualTime)visit.Player.Backend!.Time).Set(new(2032, 2, 1, 12, 0, 0, TimeSpan.Zero));
        UserData.UserStat.UpdateHighestStage(EAttr.Earth, 3000);
        // The clock has been set beyond the calendar before the menu is made. Its entry for the
        // visitor must then say that she stays and not count down to a next one.
        var menu = UIMenu.Of([.. Features.Menu]).Make(visit.Player.World.Root).Get<UIMenu>()!;
        menu.Initialize();
        menu.HandleBtnOpen();
        menu.AdventEnter.Refresh();
        visit.Player.Seconds(1);
        Assert.Contains(LocalizeText.Translate("UI/AdventDungeon_Stays"), menu.AdventEnter.All<Label>().Select(static label => label.Text));
    }

    [Theory]
    [InlineData(EContents.DragonMix, "Mixing")]
    [InlineData(EContents.Relic, "Relics")]
    [InlineData(EContents.Expedition, "Rift expedition")]
    [InlineData(EContents.RiftDungeon, "Rift dungeon")]
    [InlineData(EContents.Regression, "The return")]
    public void The_news_that_a_feature_is_open_names_it(EContents opened, string name)
    {
        using var visit = new Visit();
        // The expected names are English, so the language is set before the news is made.
        LocalizeText.SetLanguage(Localization.English);
        UserData.UserStat.UpdateHighestStage(EAttr.Water, 100);
        TutorialManager.Instance.OpenContentsNoti(opened);
        visit.Player.Seconds(0.6f);
        visit.Player.Picture(Content.Picture($"NowOpen{opened}.png"));
        Assert.Contains(name, visit.Player.Await(nameof(UIContentsOpenNotiPopup)).All<Label>().Select(static label => label.Text));
    }
}
