/*
 * Puts dragons, monsters and lords into an Arena and lets simulated time run, to see that they
 * attack, move, die and come back as they should. Nothing moves between calls of Run, so each test
 * first sets a state, then runs some seconds and then looks. HpRate below 1 is the sign of a hit.
 * Buff values that wear off with each action, such as silence and accel, serve as counters of
 * those actions. Having sets large health where a figure must outlast the test.
 */
using System.Numerics;

namespace Emberwild.Game.Tests;

public class ActorTests
{
    public static IEnumerable<TheoryDataRow<string>> Bosses => Codes(static row => row.isBoss);
    public static IEnumerable<TheoryDataRow<string>> Species => Codes(static row => !row.isBoss);

    /// <summary>
    /// Several rows can share a code, so each code is tested once.
    /// </summary>
    private static IEnumerable<TheoryDataRow<string>> Codes(Func<MonsterInfo, bool> which) =>
        Content.Table("TableMonster").Select(static row => new MonsterInfo(row)).Where(which).Select(static row => row.code).Distinct().Select(static code => new TheoryDataRow<string>(code));

    /// <summary>Somebody to hit wherever a shot may come.</summary>
    private static void FillWithDragons(Arena arena)
    {
        // Nine dragons in a grid: x is -3, -8 and -13, y is -5, 0 and 5. Their million health
        // keeps them standing as targets.
        for (int i = 0; i < 9; i++) arena.AddDragon("forgan", new(-3 - 5 * (i / 3), -5 + 5 * (i % 3))).Having(1, 0, 1e6f);
    }

    [Theory, MemberData(nameof(Bosses))]
    public void Every_boss_goes_through_its_script_and_hits_somebody(string code)
    {
        using var arena = new Arena();
        FillWithDragons(arena);
        var boss = arena.AddMonster(code, new(18, 0), stage: 500);
        boss.Having(1000, 0, 1e9f).With(EBuffType.silence, 100);
        var errors = new List<string>();
        // Collected here because an error in a figure is logged and does not come out of Run as an
        // exception.
        arena.World.Log.Written += (level, text) => { if (level != LogLevel.Info) errors.Add(text); };
        boss.StartSkill();
        boss.RefPatternPlayer!.StartPattern();
        // Waiting does not use up silence, so only the other steps count. With 4 of them the loop
        // runs until silence falls below 96, one step more than the script has, which shows that
        // it starts over. Ninety seconds is the most it may take.
        int steps = boss.Info.Patterns.Count(static step => step.PatternType is not EPatternType.Wait);
        // Each step wears off one of the silence.
        for (int i = 0; i < 90 && boss.ValueOf(EBuffType.silence) >= 100 - steps; i++) arena.Run(1);
        Assert.InRange(boss.ValueOf(EBuffType.silence), 1, 99 - steps);
        // The golden pig scatters its coins where nobody stands.
        Assert.True(arena.Dragons.Min(static one => one.HpRate) < 1 || code == "goldpig");
        // Twice the boss's health, so it dies at once. Its shots must be gone before any time has
        // passed, but its node only after the dying is over.
        boss.RefDamageable.TakeDamageFromBuff(2e9f, null);
        Assert.Empty(arena.Shots);
        arena.Run(5);
        Assert.False(boss.Node.Active);
        Assert.Empty(errors);
    }

    [Fact]
    public void A_castle_loses_a_tower_with_each_quarter_of_its_health_and_builds_it_anew()
    {
        using var arena = new Arena();
        var castle = arena.AddMonster("sandcastle", new(18, 0));
        castle.Having(1, 0, 1000);
        var seen = new List<string>();
        // From 1000 health: 800 costs nothing, 700 is below three quarters and costs one tower,
        // 600 costs no other. 800 brings the tower back, and 100 is below one quarter and goes
        // straight to the third loss.
        foreach (int change in new[] { -200, -100, -100, +200, -700 })
        {
            if (change < 0) castle.RefDamageable.TakeDamageFromBuff(-change, null);
            else castle.RefDamageable.GainHealth(change);
            // Gives the figure a moment to take up the animation before it is read.
            arena.Run(0.1f);
            seen.Add(castle.RefSpine.Figure!.Current(1));
        }
        Assert.Equal(["", "lose1", "lose1", "regain0", "lose3"], seen);
    }

    [Theory, MemberData(nameof(Species))]
    public void Every_monster_hits_somebody(string code)
    {
        using var arena = new Arena();
        FillWithDragons(arena);
        // Two heights, so that a species which shoots only straight ahead still has a dragon in
        // its line.
        foreach (float height in new[] { 0, 7.5f }) arena.AddMonster(code, new(3, height), stage: 500).SetFiring(true);
        arena.Run(10);
        Assert.True(arena.Dragons.Min(static one => one.HpRate) < 1);
    }

    [Fact]
    public void Every_dragon_hits_somebody_at_every_age()
    {
        using var arena = new Arena();
        // Four columns of seven, 2.5 apart in height from -7.5 to 7.5, so that shots in many
        // directions find somebody.
        for (int i = 0; i < 28; i++) arena.AddMonster("huffcap", new(3 + 5 * (i / 7), -7.5f + 2.5f * (i % 7))).Having(1, 0, 1e6f);
        foreach (var row in DragonsData.Instance.DragonInfoDic.Values)
            foreach (var age in Enum.GetValues<EEvolution>())
            {
                var dragon = arena.AddDragon(row.code, new(-8, 0), age: age).Having(1000, 0, 1000);
                dragon.ChangeState(ECharacterState.Attack);
                // The limit of six seconds counts from here, as the clock runs on from one dragon
                // to the next.
                double begun = arena.World.Clock.Now;
                while (arena.Monsters.All(static one => one.HpRate == 1) && arena.World.Clock.Now < begun + 6) arena.Run(0.2f);
                Assert.True(arena.Monsters.Any(static one => one.HpRate < 1), $"{row.code} {age}");
                // Clears up for the next dragon: the short run lets the removal take effect, and
                // full health makes HpRate tell of new hits only.
                dragon.Node.Destroy();
                arena.Dragons.Clear();
                arena.Run(0.01f);
                foreach (var one in arena.Monsters) one.RefDamageable.SetHealthMax();
            }
    }

    [Fact]
    public void Dragons_shoot_only_while_they_attack()
    {
        using var arena = new Arena();
        var dragon = arena.AddDragon("forgan");
        int Shots(ECharacterState state)
        {
            dragon.ChangeState(state);
            // Shots from the state before are taken back after the change, so only those of the
            // new state are counted.
            BulletPools.Instance.ReturnToPoolAll();
            arena.Run(2);
            return arena.Shots.Count();
        }
        Assert.Equal((0, 0, 0), (Shots(ECharacterState.Wait), Shots(ECharacterState.Travel), Shots(ECharacterState.Entry)));
        int usual = Shots(ECharacterState.Attack);
        dragon.SetBulletLevel(1);
        int all = Shots(ECharacterState.Attack);
        dragon.DragonPowerOff();
        Assert.True(usual > 0 && all > usual, $"{usual}, {all}");
        // One shot more or less is allowed, since two seconds may begin at another point between
        // two volleys.
        Assert.Equal(usual, Shots(ECharacterState.Attack), 1f);
    }

    [Fact]
    public void A_dragon_that_grows_up_in_the_fight_gets_its_new_figure_and_shots()
    {
        using var arena = new Arena();
        var dragon = arena.AddDragon("forgan");
        dragon.ChangeState(ECharacterState.Attack);
        float height = dragon.RefSpine.Height;
        dragon.CharData!.Evol = EEvolution.Adult;
        // Changing the data alone does not alter the figure in the fight; ApplyData brings over
        // the new skeleton and launchers.
        dragon.ApplyData();
        arena.Run(0.1f);
        Assert.True(dragon.RefSpine.Height > height);
        Assert.Equal(dragon.Info.LaunchersOf(EEvolution.Adult)[0], dragon.LauncherArray[0].Info);
        arena.Run(2);
        Assert.NotEmpty(arena.Shots);
        Assert.True(dragon.RefSpine.IsPlaying("fly"));
    }

    [Fact]
    public void The_lord_acts_every_second_also_after_getting_up_again_but_not_in_a_pause()
    {
        using var arena = new Arena();
        var lord = arena.AddLord();
        lord.Having(100, 0, 1000).With(EBuffType.accel, 100);
        // The lord uses up one accel each second. The extra 0.05 makes sure that the third falls
        // within the run.
        arena.Run(3.05f);
        Assert.Equal(97, lord.ValueOf(EBuffType.accel));
        lord.RefDamageable.TakeDamageFromBuff(1000, null);
        Assert.Equal([true], arena.Fallen);
        arena.Run(2);
        lord.Revive();
        // Read after the revival, so whatever happened while he lay there does not matter to the
        // count.
        int before = lord.ValueOf(EBuffType.accel);
        // At speed 0 three seconds run by without an action. Afterwards three more must use up
        // exactly three.
        arena.GameSpeed = 0;
        arena.Run(3);
        Assert.Equal(before, lord.ValueOf(EBuffType.accel));
        arena.GameSpeed = 1;
        arena.Run(3.05f);
        Assert.Equal((before - 3, 1000), (lord.ValueOf(EBuffType.accel), lord.RefDamageable.CurrentHp));
    }

    [Fact]
    public void Those_who_are_there_already_arrive_at_once_and_the_dead_go_nowhere()
    {
        using var arena = new Arena();
        var monster = arena.AddMonster("huffcap", new(10, 0));
        monster.Speed = 5;
        var arrived = new List<string>();
        // The target is where the monster stands, yet the callback still has to come.
        monster.SetMove(new(10, 0), () => arrived.Add("here"));
        arena.Run(0.01f);
        monster.SetMove(new(5, 0), () => arrived.Add("there"));
        // At speed 5, half a second covers 2.5, from 10 to 7.5. The next 0.6 would lead past the
        // target, so the monster has to stop exactly at 5.
        arena.Run(0.5f);
        Assert.Equal(7.5f, monster.Position.X, 0.1f);
        arena.Run(0.6f);
        Assert.Equal((new Vector2(5, 0), false), (monster.Position, monster.IsMoving));
        monster.Die();
        // A dead monster takes no new target, so this callback must not be called however long the
        // arena runs.
        monster.SetMove(new(0, 0), () => arrived.Add("never"));
        arena.Run(2);
        Assert.Equal(["here", "there"], arrived);
    }

    [Fact]
    public void One_who_fell_can_come_again_as_another()
    {
        using var arena = new Arena();
        var monster = arena.AddMonster("huffcap", new(10, 0)).With(EBuffType.slow, 9);
        monster.SetFiring(true);
        monster.RefDamageable.TakeDamageFromBuff(1e6f, null);
        // Half a second after the blow the figure is still to be seen dying; its node goes only
        // later.
        arena.Run(0.5f);
        Assert.True(monster.Node.Active && monster.RefSpine.IsPlaying("dying"));
        arena.Run(2);
        Assert.False(monster.Node.Active);
        monster.Node.Active = true;
        // The same object becomes another species. Health, buffs, hits taken and the firing set
        // above must all be reset, or the newcomer would start with what the fallen one left.
        monster.InitData(MonstersData.Instance.MonsterInfoDic.Values.First(static row => row.code == "thistlepip"));
        Assert.Equal((1, false, 0, true), (monster.HpRate, monster.Dead, monster.RefDamageable.DamagedCnt, monster.RefBuffController.IsEmptyBuff));
        Assert.Equal("ShotThistlepip", monster.LauncherArray[0].Info.BulletVFXPrefab);
        Assert.False(monster.LauncherArray[0].FireState);
    }

    [Fact]
    public void Colours_that_come_late_are_not_put_on_somebody_else()
    {
        using var arena = new Arena();
        var next = arena.World.Finish(static () => AssetLoader.LoadSkeletonDataByNameAsync("thistlepip"))!;
        var monster = arena.AddMonster("drumbeetle", new(10, 0), attr: EAttr.Water);
        var before = monster.RefSpine.Figure!.Data;
        monster.InitData(MonstersData.Instance.MonsterInfoDic.Values.First(static row => row is { code: "thistlepip", attr: EAttr.Water }));
        monster.InitSpine(next, useSkin: true);
        // The old skeleton gets its colours last, when the monster already has the new one. If the
        // late answer were applied, it would show the wrong figure.
        foreach (var look in new[] { next, before }) arena.World.Finish(() => look.LoadSkin("Water"));
        arena.Run(0.1f);
        Assert.Equal(("thistlepip", "Water", true), (monster.RefSpine.Figure.Data.Name, monster.RefSpine.Figure.Data.Skin, monster.RefSpine.IsPlaying("idle")));
    }

    [Fact]
    public void An_error_costs_one_figure_and_not_the_fight()
    {
        using var arena = new Arena();
        var dragon = arena.AddDragon("forgan").Having(100, 0, 1000);
        var (broken, sound) = (arena.AddMonster("huffcap", new(8, 0)).Having(1, 0, 1e6f), arena.AddMonster("huffcap", new(15, 0)).Having(1, 0, 1e6f));
        // Throws whenever this monster is hit. It has to leave the fight at the first error, which
        // is why the log counts only one.
        broken.RefDamageable.OnTakeDamage += static (_, _) => throw new InvalidOperationException("broken");
        dragon.ChangeState(ECharacterState.Attack);
        arena.Run(5);
        Assert.Equal([broken], arena.Slain);
        // Stands behind the broken one and is still hit, so the fight has gone on after the error.
        Assert.True(sound.HpRate < 1);
        Assert.Equal(1, arena.World.Log.Errors);
    }
}
