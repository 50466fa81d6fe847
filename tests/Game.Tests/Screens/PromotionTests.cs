/*
 * Plays the greeting with news as a player meets it, on a fixed festival day with both notices
 * marked unseen. Greet starts the routine and lets a second pass, while the greeted flag tells
 * whether the routine ran to its end. The tests then close, follow or buy from the popups and
 * check what is shown, stored or paid.
 */
namespace Emberwild.Game.Tests;

public sealed class PromotionTests : IDisposable
{
    private readonly Visit visit = new();
    private bool greeted;

    public PromotionTests()
    {
        // A festival and warm nests go on, and the player is far enough for both.
        ServerTime.Follow(static () => new DateTime(2026, 12, 26, 10, 0, 0));
        UserData.UserStat.UpdateHighestStage(EAttr.Water, 120);
        var computer = visit.Player.World.Get<Preferences>();
        // The stored value is the day of the month on which the news were seen, so 0 matches no
        // day and both count as unseen.
        foreach (string news in (string[])["PROMOTION_SHOW", "SOLOPROMOTION_SHOW"]) computer.Set(news, 0);
    }

    public void Dispose() => visit.Dispose();

    private void Greet()
    {
        // The flag must fall first, or a second greeting would seem finished because the first one
        // was.
        greeted = false;
        UIManager.Instance.Run(Promotions.Greet(() => greeted = true));
        visit.Player.Seconds(1);
    }

    [Fact]
    public void News_come_one_after_the_other_and_once_a_day_unless_she_wants_them_again()
    {
        Greet();
        Assert.True(visit.IsOpen(UIPromotionSoloPopup.Template) && !visit.IsOpen(UIPromotionPopup.Template));
        visit.Player.Press(Key.Escape);
        visit.Player.Seconds(1);
        Assert.True(visit.IsOpen(UIPromotionPopup.Template) && !greeted);
        visit.Tap("DontShow");
        visit.Player.Press(Key.Escape);
        visit.Player.Seconds(1);
        Assert.True(greeted);
        Greet();
        // DontShow was tapped only in this popup, so it returns on the same day while the solo
        // one, closed untouched, stays away.
        Assert.True(visit.IsOpen(UIPromotionPopup.Template) && !visit.IsOpen(UIPromotionSoloPopup.Template));
    }

    [Fact]
    public void Whoever_closes_the_game_over_the_news_has_seen_them_as_well()
    {
        var world = visit.Player.World;
        List<string> errors = [];
        // Disposing the world with the popup still open may log errors instead of throwing them,
        // so the log is watched from before.
        world.Log.Written += (level, text) => { if (level == LogLevel.Error) errors.Add(text); };
        visit.Open<UIPromotionPopup>(UIPromotionPopup.Template);
        world.Dispose();
        Assert.Empty(errors);
        Assert.Equal(world.SystemTime().ToLocalTime().Day, world.Get<Preferences>().GetInt("PROMOTION_SHOW"));
    }

    [Fact]
    public void Whoever_follows_the_news_gets_there_and_is_left_alone()
    {
        Greet();
        visit.Tap("Go");
        visit.Player.Seconds(1);
        Assert.True(visit.IsOpen(UISummon.Template) && !visit.IsOpen(UIPromotionPopup.Template) && !greeted);
    }

    [Fact]
    public void An_offer_sells_what_it_shows_once_and_turns_grey()
    {
        UserData.Instance.SetEdit(ECurrency.Gold, 100);
        visit.Open<UIPromotionPopup>(UIPromotionPopup.Template);
        visit.Tap("Buy", "Ok", "Buy");
        // The first Buy and Ok take 1 of 100 gold; the second Buy neither pays nor opens another
        // question.
        Assert.Equal((99, 0), (UserData.Instance.Gold, visit.Popups));
        Assert.True(((Button)visit.Player.Await("Buy")).Disabled);
        // Going to another offer and back redraws the button, which must still know that it was
        // sold.
        visit.Tap("Choice1", "Choice0");
        Assert.True(((Button)visit.Player.Await("Buy")).Disabled);
    }
}
