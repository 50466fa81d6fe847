/*
 * Checks the explanations that appear when the pointer rests on something, and what the home
 * screen says about strikes, gifts, prices and sleep. The pointer is moved by hand: RestOn stays
 * on a widget until the paper shows, and Leave moves off so that it goes. Strikes and cast skills
 * are measured by the quest counters, which are read before and after an action. Each test starts
 * from its own Home, which is disposed at the end.
 */
using System.Numerics;

namespace Emberwild.Game.Tests;

/// <summary>The game says what its buttons do, and what the player has gained.</summary>
public sealed class ExplainingTests : IDisposable
{
    private readonly Home home = new();

    public void Dispose() => home.Dispose();

    private Player Player => home.Player;
    /// <summary>
    /// Null while nothing is being explained, which the tests use to see that the paper has gone.
    /// </summary>
    private Explanation? Paper => Player.World.Root.GetBelow<Explanation>();
    /// <summary>
    /// A deed not done yet has no entry, and counts as 0.
    /// </summary>
    private static int Strikes => QuestsData.Instance.BehaviourDic.GetValueOrDefault(QuestBehaviour.lord_atk);

    /// <summary>
    /// Only moves the pointer and presses nothing, then waits long enough for the explanation to
    /// open.
    /// </summary>
    private void RestOn(string name)
    {
        var place = ((Widget)Player.Await(name)).CentreOnScreen;
        Player.World.Input.PointerMoves(place);
        Player.Seconds(0.6f);
    }

    private void Leave()
    {
        Player.World.Input.PointerMoves(new Vector2(640, 300));
        Player.Frames(2);
    }

    [Fact]
    public void A_press_on_the_sword_has_the_lord_strike()
    {
        int before = Strikes;
        // Taps again and again until the counter rises, since a single tap need not lead to a
        // strike at once.
        Player.Until(() => { Player.Tap("Sword"); return Strikes > before; }, "a strike by the sword");
    }

    [Fact]
    public void A_lords_skill_tells_what_it_does_before_it_is_paid_for()
    {
        var lord = DragonLordsData.Instance.CurrentDragonLord!;
        int casts = QuestsData.Instance.BehaviourDic.GetValueOrDefault(QuestBehaviour.lord_skill);
        RestOn("LordSkill0");
        Assert.Contains(Paper!.All<Label>(), label => label.Text == lord.DragonLordSkillArray[0]!.SkillDesc);
        Leave();
        Assert.Null(Paper);

        // Holding the button down explains the skill as well, and letting go after that must not
        // cast it: the counter is the same as before.
        Player.World.Input.PointerGoesDown(((Widget)Player.Await("LordSkill0")).CentreOnScreen);
        Player.Seconds(0.6f);
        Assert.NotNull(Paper);
        Player.World.Input.PointerGoesUp(((Widget)Player.Await("LordSkill0")).CentreOnScreen);
        Player.Frames(2);
        Assert.Equal(casts, QuestsData.Instance.BehaviourDic.GetValueOrDefault(QuestBehaviour.lord_skill));
        Leave();

        RestOn("LordSkill2");
        // For the third skill the paper must name the level that opens it.
        Assert.Contains(Paper!.All<Label>(), label => label.Text.Contains($"{lord.DragonLordSkillArray[2]!.OpenLv}"));
    }

    [Fact]
    public void A_level_gift_is_announced_when_it_opens_and_can_be_looked_up()
    {
        var dragon = DragonsData.Instance.DragonObjectDic.GetAt(0).Value;
        var gift = DragonsData.Instance.DragonLevelBuffInfoDic[dragon.Id][0];
        string name = LocalizeText.GetText(gift.name);
        UserData.Instance.SetEdit(ECurrency.Gold, 1e9);
        while (dragon.Lv < gift.activeLv) Assert.True(Game.Growth.LevelUp(dragon, 1));
        // Several levels may have been bought on the way, but the gift is announced once.
        Assert.Single(Player.World.Root.All<Toast>(), toast => toast.All<Label>().Any(label => label.Text.Contains(name)));

        UIDragonManagement.Open([dragon], dragon, static () => { });
        Player.Seconds(1.5f);
        RestOn("Gift0");
        Assert.Contains(Paper!.All<Label>(), label => label.Text == name);
    }

    [Fact]
    public void A_price_follows_the_purse()
    {
        var dragon = DragonsData.Instance.DragonObjectDic.GetAt(0).Value;
        UserData.Instance.SetEdit(ECurrency.Gold, 0);
        UIDragonManagement.Open([dragon], dragon, static () => { });
        Player.Seconds(1);
        var button = Player.World.Root.FindBelow(nameof(UIDragonManagement))!.GetBelow<LevelUpButton>()!;
        Assert.True(button.Short);
        UserData.Instance.SetEdit(ECurrency.Gold, 1e6);
        // No frame passes between the change of gold and this check, so the button must follow the
        // purse at once.
        Assert.False(button.Short);
        // Spends all the gold, which makes the price too high again.
        UserData.Instance.Spend(ECurrency.Gold, 1_000_000);
        Assert.True(button.Short);
    }

    [Fact]
    public void The_moon_puts_the_screen_to_sleep_and_escape_wakes_it()
    {
        Player.Tap("Sleep");
        Assert.True(GameManager.Instance.IsSleepMode);
        Player.Press(Key.Escape);
        Player.Seconds(0.5f);
        // Escape must only wake the screen, with no window left open behind it.
        Assert.Equal((false, false), (GameManager.Instance.IsSleepMode, UIManager.Instance.ExistStackUI));
    }
}
