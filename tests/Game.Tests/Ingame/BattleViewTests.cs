/*
 * Plays whole battles with their view and checks what the player sees and touches.
 * BattleArena.Shown starts a battle at a stage with a deck; Until and Seconds let it run to the
 * moment in question, and the player's Tap and Drag act on places of the screen or on named
 * elements. FieldToScreen of the main camera links the two measures, from field to screen. The
 * checks then read the battle itself, the interface tree or the player's data.
 */
using System.Numerics;

namespace Emberwild.Game.Tests;

public class BattleViewTests
{
    /// <summary>
    /// Each pair is a dragon's id and its level, and the tests from stage 60 and 120 on share this
    /// team.
    /// </summary>
    private static readonly (int Dragon, int Level)[] Team = [(104001, 300), (104004, 300), (103009, 300), (102002, 300), (101002, 300)];

    /// <summary>An error in the log ends the play, so a missing name, picture or text fails this.</summary>
    [Fact]
    public void Waves_a_boss_and_the_next_stage_are_shown_in_both_languages()
    {
        using var arena = BattleArena.Shown(seed: 3, stage: 120, Team);
        foreach (string language in (string[])[Localization.Korean, Localization.English])
        {
            // The language changes while the battle is running, so texts already on the screen
            // have to follow as well as new ones.
            LocalizeText.SetLanguage(language);
            arena.Seconds(5);
            arena.Player.Picture(Content.Picture($"battle-{language}.png"));
        }
        arena.Until(() => arena.Game.RefWaveManager.State == EWaveState.Boss, "the boss", 120);
        arena.Seconds(2);
        arena.Player.Picture(Content.Picture("battle-boss.png"), 1680, 720);
        arena.Until(() => arena.Stages.CurrStage == 121, "the next stage", 60);
    }

    [Fact]
    public void Touching_the_field_has_the_lord_strike_until_he_must_rest()
    {
        using var arena = BattleArena.Shown(stage: 60, deck: Team);
        var lord = arena.Game.RefDragonProducer.CurrentDragonLord!;
        // Waits until the lord is ready and there is a monster, since the touches are meant to
        // become strikes.
        arena.Until(() => lord.CanCastSkill && arena.Game.RefMonsterProducer.MonsterBhList.Count > 0, "somebody to strike");
        int touches = 0;
        // Not every touch has to become a strike, so up to 300 are allowed for 30. The limit also
        // ends the loop when none counts, and the check below then fails instead of the test
        // hanging.
        for (; lord.NormalAttackCount < 30 && touches < 300; touches++) arena.Player.Tap(new Vector2(900, 250));
        Assert.Equal(30, lord.NormalAttackCount);
        // The strike after the thirtieth is refused. Only a rest, over after 3.2 seconds, sets the
        // count back to 0.
        arena.Player.Tap(new Vector2(900, 250));
        Assert.Equal(30, lord.NormalAttackCount);
        arena.Seconds(3.2f);
        Assert.Equal(0, lord.NormalAttackCount);
    }

    [Fact]
    public void A_boss_is_wholly_in_sight_and_struck_at_the_edge_of_the_window()
    {
        using var arena = BattleArena.Shown(seed: 3, stage: 120, Team);
        arena.Until(() => arena.Game.RefWaveManager.State == EWaveState.Boss, "the boss", 120);
        arena.Seconds(2.5f);
        var boss = arena.Game.RefMonsterProducer.MonsterBhList[0];
        // The right edge of the boss is its position plus its radius, measured in the field and
        // then turned into a place on the screen.
        float back = MainCameraHolder.MainCamera!.FieldToScreen(boss.Position + new Vector2(boss.Info.Radius, 0)).X;
        Assert.InRange(back, 900, 1280);
        int strikes = arena.Game.RefDragonProducer.CurrentDragonLord!.NormalAttackCount;
        // Five points from the right edge of a window 1280 wide, where a touch must still count as
        // a strike.
        arena.Player.Tap(new Vector2(1275, 300));
        Assert.Equal(strikes + 1, arena.Game.RefDragonProducer.CurrentDragonLord.NormalAttackCount);
    }

    [Fact]
    public void The_bar_of_a_boss_shows_its_name_in_the_language_of_the_moment_and_what_health_is_left_also_after_it_healed()
    {
        using var arena = BattleArena.Shown(seed: 3, stage: 120, Team);
        arena.Until(() => arena.Game.RefWaveManager.State == EWaveState.Boss, "the boss", 120);
        var boss = arena.Game.RefMonsterProducer.MonsterBhList[0];
        var status = arena.World.Root.All<TotalStatusUI>().Single();
        foreach (string language in (string[])[Localization.Korean, Localization.English])
        {
            LocalizeText.SetLanguage(language);
            // No time passes between the change of language and this check, so the label has to be
            // right at once. Single also demands that the bar has just one label.
            Assert.Equal(boss.CharData!.Name, status.All<Label>().Single().Text);
        }
        var bar = status.All<Picture>().Last(static one => one.Sprite == "BarFillRed");
        // From full health the bar goes to 0.5 and then to 0.8. The second step matters, as a bar
        // that only ever shrinks would stay at 0.5.
        foreach (float change in new[] { -0.5f, 0.3f })
        {
            boss.RefDamageable.SetHealth(boss.RefDamageable.CurrentHp + change * boss.Hp);
            Assert.Equal(boss.HpRate, bar.Filled, 0.001f);
        }
    }

    [Fact]
    public void In_a_wide_window_monsters_come_from_beyond_its_edge()
    {
        using var arena = BattleArena.Shown();
        // The window is widened before the first monster appears, so its way in is reckoned for
        // the new width.
        arena.World.Screen.Resize(1680, 720);
        var monsters = arena.Game.RefMonsterProducer.MonsterBhList;
        arena.Until(() => monsters.Count > 0, "a monster");
        // Position is where the monster stands for the battle, and Shift is how far its figure is
        // drawn from there. Together they give what is seen, and after 0.8 seconds the sideways
        // shift is gone.
        var seen = monsters[0].Position + monsters[0].RefSpine.Shift;
        Assert.True(MainCameraHolder.MainCamera!.FieldToScreen(seen).X > 1680, $"It appears at {seen}");
        arena.Seconds(0.8f);
        Assert.Equal(0, monsters[0].RefSpine.Shift.X);
    }

    [Fact]
    public void A_touch_on_the_lords_plate_is_no_strike()
    {
        using var arena = BattleArena.Shown(stage: 60, deck: Team);
        arena.Seconds(3);
        arena.Player.Tap("LordSkill0");
        Assert.Equal(0, arena.Game.RefDragonProducer.CurrentDragonLord!.NormalAttackCount);
        // Less mana than the maximum proves that the tap reached the skill, so the missing strike
        // is not just a tap that hit nothing.
        Assert.True(arena.Game.RefDragonProducer.CurrentDragonLord.LordMana.Mana < DragonLordsData.Instance.CurrentDragonLord!.Mana.ManaMax, "The skill was paid for");
    }

    [Fact]
    public void A_dragon_is_chosen_by_a_tap_and_moved_by_dragging()
    {
        using var arena = BattleArena.Shown(stage: 60, deck: Team);
        arena.Seconds(1);
        var camera = MainCameraHolder.MainCamera!;
        var dragon = arena.Game.CharacterBhList[0];
        Vector2 place = dragon.Position;
        // Taps a little above the dragon's position, on its body. Choosing must leave it where it
        // stands.
        arena.Player.Tap(camera.FieldToScreen(place + new Vector2(0, 0.6f)));
        Assert.Same(dragon, arena.Game.RefSelectDragonManager.SelectDragonScript);
        Assert.Equal(place, dragon.Position);

        Vector2 goal = new(-5, -3);
        arena.Player.Drag(camera.FieldToScreen(dragon.Position), camera.FieldToScreen(goal), 1);
        Assert.True(Vector2.Distance(goal, dragon.Position) < 0.5f, $"It is at {dragon.Position}");
        // The deck has to keep the place where the dragon ended up, which may be up to half a unit
        // from the goal.
        Assert.Equal(dragon.Position.X, DeckData.Instance.CurrDeck[dragon.CharData!.Uid]!.Pos.X);

        arena.Game.RefGameDirector.BackMainStage();
        arena.Until(() => arena.Game.RefGameDirector.DirectingDone, "the same stage anew");
        // The selection must not outlive the stage in which it was made.
        Assert.Null(arena.Game.RefSelectDragonManager.SelectDragonScript);
    }

    [Fact]
    public void Gold_is_the_players_when_it_reaches_the_purse_or_when_she_leaves()
    {
        using var arena = BattleArena.Shown(stage: 60, deck: Team);
        double before = UserData.Instance.Currency(ECurrency.Gold);
        // Without a wave no monster can fall and bring gold of its own, which would spoil the
        // sums.
        arena.Game.RefWaveManager.PauseWave();
        var coins = RollingCurrencyController.Instance;
        coins.RollCurrency(new(8, 0), 2, 100);
        arena.Seconds(1);
        // After one second the coins are still on their way and the purse is unchanged; after the
        // next they have arrived.
        Assert.Equal(before, UserData.Instance.Currency(ECurrency.Gold));
        arena.Seconds(1);
        Assert.Equal(before + 100, UserData.Instance.Currency(ECurrency.Gold));

        coins.RollCurrency(new(8, 0), 2, 50);
        // CreditAll pays for coins that are still rolling. The two seconds after it would show if
        // they paid again on arrival: the sum must be 150 and not 200.
        coins.CreditAll();
        arena.Seconds(2);
        Assert.Equal(before + 150, UserData.Instance.Currency(ECurrency.Gold));
    }
}
