/*
 * Checks launchers, shots, beams and breath by their timing, flight and damage. A test describes
 * its launcher in JSON, Shooter builds an arena around it, and the test switches the fire on, runs
 * the clock and looks at the shots or at Hurt. The times are chosen a little before and after the
 * moment at which something should happen. A ShotSpawnGap of 99 keeps a second volley out of the
 * tests that follow a single shot.
 */
using System.Numerics;

namespace Emberwild.Game.Tests;

public class ShotTests
{
    /// <summary>A dragon that shoots in just this way, and the monsters at these places.</summary>
    private static (Arena, DragonBehaviour, Launcher) Shooter(string launcher, params Vector2[] monsters)
    {
        // The arena goes to the caller, who has to dispose of it.
        var arena = new Arena();
        // With 100 here and monsters of 1000 health, a plain hit takes exactly 100, which is the
        // unit of the expected losses below.
        var dragon = arena.AddDragon("forgan").Having(100, 0, 100);
        var node = new Node();
        var made = dragon.AddLaunchers(node, [new LauncherInfo(Json.Parse(launcher))], dragon.Node.Get<BulletPool>()!);
        dragon.Node.Children.Add(node);
        foreach (var at in monsters) arena.AddMonster("huffcap", at).Having(0, 0, 1000);
        return (arena, dragon, made[0]);
    }

    /// <summary>
    /// Health lost by each monster, in the order in which they were placed.
    /// </summary>
    private static float[] Hurt(Arena arena) => [.. arena.Monsters.Select(static one => one.RefDamageable.MaxHp - one.RefDamageable.CurrentHp)];

    [Fact]
    public void A_volley_has_its_directions_places_and_pauses()
    {
        var (arena, _, launcher) = Shooter("""
            {"ShotSpawnGap": 2, "BulletCount": 3, "BulletInterval": 0.2, "BulletCreateDelay": 0.5,
             "BulletDegreeList": [0, 90, 180], "BulletOffset": [1, 2], "BulletSpeed": 4}
            """);
        using var _ = arena;
        launcher.SetFireState(true);
        // The delay of 0.5 has not passed at 0.45. The shots then leave at about 0.5, 0.7 and 0.9,
        // so there is one at 0.55 and there are three at 1.0.
        arena.Run(0.45f);
        Assert.Empty(arena.Shots);
        arena.Run(0.1f);
        var first = Assert.Single(arena.Shots);
        arena.Run(0.45f);
        Vector2[] ways = [.. arena.Shots.Select(static shot => shot.Force)];
        Assert.Equal(3, ways.Length);
        Assert.True(Vector2.Distance(ways[0], new(1, 0)) + Vector2.Distance(ways[1], new(0, 1)) + Vector2.Distance(ways[2], new(-1, 0)) < 1e-5f);
        // It started at the offset (1, 2) and flies along x at speed 4: after 0.5 seconds it would
        // be at (3, 2).
        Assert.Equal(new Vector2(1 + 4 * first.ElapsedTime, 2), first.Position, (a, b) => Vector2.Distance(a, b) < 0.01f);
        // The next volley is due at 2 + 0.5 = 2.5 seconds: nothing new at 2.4, a fourth shot at
        // 2.7.
        arena.Run(1.4f);
        Assert.Equal(3, arena.Shots.Count());
        arena.Run(0.3f);
        Assert.Equal(4, arena.Shots.Count());
    }

    /// <summary>
    /// At normal pace a volley leaves each second, at 0, 1, 2, 3 and 4, which makes 5 in 4.97
    /// seconds. Double game speed or half the owner's rate halves the gap and makes 10.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 5)]
    [InlineData(2, 1, 10)]
    [InlineData(0, 1, 0)]
    [InlineData(1, 0.5f, 10)]
    public void The_speed_of_the_game_and_that_of_its_owner_set_the_pace(float speed, float rate, int volleys)
    {
        var (arena, dragon, launcher) = Shooter("""{"BulletSpeed": 1}""");
        using var _ = arena;
        (arena.GameSpeed, dragon.BuffStatusRate.AspdRate) = (speed, rate);
        int fired = 0;
        launcher.FireCb = () => fired++;
        launcher.SetFireState(true);
        // Switching on what is already on must not start a second series, which would double the
        // count.
        launcher.SetFireState(true);
        arena.Run(4.97f);
        // One volley less is allowed for the rounding of frames. With the game at speed 0 the
        // range is -1 to 0, so nothing may be fired.
        Assert.InRange(fired, volleys - 1, volleys);
    }

    /// <summary>
    /// At speed 10 the monsters are reached after about 0.4, 0.8 and 1.5 seconds. With penetration
    /// ending at 0.5 the shot passes the first and stops at the second; with a life of 1.0 it is
    /// gone before the third.
    /// </summary>
    [Theory]
    [InlineData("""{"BulletSpeed": 10}""", new float[] { 100, 0, 0 })]
    [InlineData("""{"BulletSpeed": 10, "Penetration": true}""", new float[] { 100, 100, 100 })]
    [InlineData("""{"BulletSpeed": 10, "Penetration": true, "PenetrationOffTime": 0.5}""", new float[] { 100, 100, 0 })]
    [InlineData("""{"BulletSpeed": 10, "Penetration": true, "BulletDestroyCount": 2}""", new float[] { 100, 100, 0 })]
    [InlineData("""{"BulletSpeed": 10, "Penetration": true, "BulletDestroyTime": 1.0}""", new float[] { 100, 100, 0 })]
    [InlineData("""{"BulletSpeed": 10, "CollisionTag": ""}""", new float[] { 0, 0, 0 })]
    [InlineData("""{"BulletSpeed": 10, "BulletDegree": 90}""", new float[] { 0, 0, 0 })]
    public void Shots_stop_at_the_first_or_pass_through(string launcher, float[] expected)
    {
        var (arena, _, shooter) = Shooter(launcher, new(4, 0), new(8, 0), new(15, 0));
        using var _1 = arena;
        shooter.SetFireState(true);
        // Long enough for one shot and too short for a second, so each loss comes from the same
        // shot.
        arena.Run(0.1f);
        shooter.SetFireState(false);
        arena.Run(2.5f);
        Assert.Equal(expected, Hurt(arena));
        // Whatever missed or passed through must also disappear in the end.
        arena.Run(3);
        Assert.Empty(arena.Shots);
    }

    [Fact]
    public void Nobody_is_hit_outside_the_field_that_all_players_see()
    {
        // At speed 20 the shots pass 23 well within three seconds, so it is the place and not the
        // distance that spares the monster.
        var (arena, _, shooter) = Shooter("""{"BulletSpeed": 20}""", new Vector2(23, 0));
        using var _1 = arena;
        shooter.SetFireState(true);
        arena.Run(3);
        Assert.Equal([0], Hurt(arena));
        arena.Monsters[0].SetMove(new(18, 0));
        // Leaves time to walk in to 18 and to be hit there.
        arena.Run(6);
        Assert.True(Hurt(arena)[0] > 0);
    }

    /// <summary>Speed after the given seconds.</summary>
    [Theory]
    [InlineData(0.9f, 10)]
    [InlineData(2, 12)]
    [InlineData(3.4f, 14)]
    public void Shots_gain_speed_up_to_their_limit(float seconds, float expected)
    {
        var (arena, _, shooter) = Shooter("""
            {"ShotSpawnGap": 99, "BulletSpeed": 10, "BulletAccel": 2, "BulletAccelDelay": 1,
             "BulletHighestSpeed": 14, "BulletLowestSpeed": 0, "BulletDegree": 180, "BulletOffset": [30, 0]}
            """);
        using var _1 = arena;
        shooter.SetFireState(true);
        arena.Run(0.05f);
        var shot = arena.Shots.Single();
        while (shot.ElapsedTime < seconds) arena.Run(0.01f);
        // It starts at x = 30 and flies to the left, so the earlier x minus the later one is the
        // way covered. Dividing by its own elapsed time leaves frame lengths out of the result.
        float before = shot.Position.X, at = shot.ElapsedTime;
        arena.Run(0.1f);
        Assert.Equal(expected, (before - shot.Position.X) / (shot.ElapsedTime - at), 0.3f);
    }

    [Fact]
    public void Homing_shots_turn_a_little_in_each_step_and_give_up_when_their_target_falls_asleep()
    {
        var (arena, _, shooter) = Shooter("""
            {"ShotSpawnGap": 99, "BulletSpeed": 8, "BulletMovement": "Homing",
             "TargetSearchType": "Close", "BulletRotateAngle": 3, "HomingDelay": 0.5}
            """, new Vector2(0, 10));
        using var _1 = arena;
        shooter.SetFireState(true);
        arena.Run(0.05f);
        var shot = arena.Shots.Single();
        arena.Run(0.4f);
        // At about 0.45 seconds the homing delay of 0.5 still holds, so it flies straight although
        // the target is above.
        Assert.Equal(Vector2.UnitX, shot.Force);
        while (shot.ElapsedTime < 0.5f) arena.Run(0.01f);
        // One turn of 3 degrees is made at 0.5 and another after each further 0.02 seconds: at
        // 0.52 that is 2 steps and 6 degrees. The tolerance lets the count be off by one.
        int steps = (int)MathF.Round((shot.ElapsedTime - 0.5f) / 0.02f) + 1;
        Assert.Equal(3 * steps, MathF.Atan2(shot.Force.Y, shot.Force.X) * 180 / MathF.PI, 3.1f);
        arena.Monsters[0].ForceDie();
        arena.Run(0.05f);
        var way = shot.Force;
        // A new target on the other side shows that the shot doesn't look for another once it has
        // lost its own.
        arena.AddMonster("huffcap", new(0, -10));
        arena.Run(0.3f);
        Assert.Equal(way, shot.Force);
    }

    [Fact]
    public void Shots_of_a_volley_begin_to_home_together()
    {
        var (arena, _, shooter) = Shooter("""
            {"ShotSpawnGap": 99, "BulletCount": 3, "BulletInterval": 0.2, "BulletSpeed": 4, "BulletMovement": "Homing",
             "TargetSearchType": "Close", "BulletRotateAngle": 180, "HomingDelay": 0.5, "HomingTogether": true}
            """, new Vector2(0, 10));
        using var _1 = arena;
        shooter.SetFireState(true);
        // The first shot has been flying for much longer than its delay of 0.5 by now, yet waits
        // for the others. With 180 degrees for each step they need no gradual turn once they
        // start.
        arena.Run(1.08f);
        Assert.All(arena.Shots, static shot => Assert.Equal(Vector2.UnitX, shot.Force));
        arena.Run(0.1f);
        Assert.All(arena.Shots, static shot => Assert.True(shot.Force.Y > 0.5f));
        // The checks above would also pass with no shots at all, so the count has to be checked as
        // well.
        Assert.Equal(3, arena.Shots.Count());
    }

    [Fact]
    public void Arches_land_where_they_should_and_go_straight_on_from_there()
    {
        var (arena, _, shooter) = Shooter("""{"ShotSpawnGap": 99, "BulletSpeed": 10, "BulletMovement": "Bezier", "CurveDistance": 10, "CurveHeight": 4, "Curvature": 2}""");
        using var _1 = arena;
        shooter.SetFireState(true);
        arena.Run(0.05f);
        var shot = arena.Shots.Single();
        while (shot.ElapsedTime < 0.5f) arena.Run(0.01f);
        // Half the distance of 10, at three quarters of the height of 4, as in the middle of a
        // cubic Bézier curve whose two inner points lie at that height.
        Assert.Equal(new Vector2(5, 3), shot.Position, static (a, b) => Vector2.Distance(a, b) < 0.15f);
        while (shot.ElapsedTime < 1) arena.Run(0.01f);
        Vector2 landed = shot.Position, way = shot.Force;
        Assert.Equal(new Vector2(10, 0), landed, static (a, b) => Vector2.Distance(a, b) < 0.25f);
        float at = shot.ElapsedTime;
        arena.Run(0.2f);
        // From the landing on it keeps its last direction and its speed of 10, so 0.2 seconds add
        // 2 units.
        Assert.Equal(landed + way * (10 * (shot.ElapsedTime - at)), shot.Position, static (a, b) => Vector2.Distance(a, b) < 0.01f);
    }

    [Fact]
    public void Some_shots_shoot_themselves()
    {
        // The first shot is at about x = 1 when its own launcher fires after 0.5 seconds. It stays
        // at height 0, so the monster at (1.5, 6) can be hit just by the one of the four that goes
        // up.
        var (arena, _, shooter) = Shooter("""
            {"ShotSpawnGap": 99, "BulletSpeed": 2, "DerivedBulletLauncherPrefab": {"ShotSpawnGap": 99,
             "BulletCreateDelay": 0.5, "BulletCount": 4, "BulletDegreeInterval": 90, "BulletSpeed": 5}}
            """, new Vector2(1.5f, 6));
        using var _1 = arena;
        shooter.SetFireState(true);
        arena.Run(0.4f);
        Assert.Single(arena.Shots);
        arena.Run(0.3f);
        Assert.Equal(5, arena.Shots.Count());
        arena.Run(2);
        Assert.Equal([100], Hurt(arena));
    }

    [Fact]
    public void A_beam_shines_and_pauses_and_a_following_one_hurts_only_whom_it_follows()
    {
        var (arena, _, shooter) = Shooter("""
            {"Kind": "Laser", "ShotSpawnGap": 0.25, "LaserDuration": 1, "LaserShotGap": 2,
             "BulletMovement": "Homing", "TargetSearchType": "Close", "BulletDestroyTime": 0.5}
            """, new(8, 8), new(8.5f, 8));
        using var _1 = arena;
        shooter.SetFireState(true);
        arena.Run(2.9f);
        // One second of beam with a hit each 0.25 makes 4 * 100. The pause of 2 follows the second
        // of light, so the next beam begins at about 3. The neighbour stands half a unit away and
        // loses nothing.
        Assert.Equal([400, 0], Hurt(arena));
        arena.Run(1.2f);
        Assert.True(Hurt(arena)[0] > 700);
        arena.Monsters[0].ForceDie();
        arena.Run(3);
        // With the first one dead, the beam has to choose the second.
        Assert.True(arena.Monsters[1].RefDamageable.CurrentHp < 1000);
    }

    [Fact]
    public void Breath_passes_through_all_in_a_row_for_a_little_less()
    {
        var (arena, _, shooter) = Shooter("""
            {"Kind": "Breath", "ShotSpawnGap": 0.45, "BreathDuration": 0.5,
             "BreathShotGap": 3, "Penetration": true, "BulletDestroyTime": 0.7}
            """, new(5, 0), new(12, 0), new(12, 8));
        using var _1 = arena;
        shooter.SetFireState(true);
        arena.Run(3);
        // Two shots, at 0 and 0.45, fit into a breath of 0.5, so each takes 75 where a plain shot
        // takes 100. The next breath comes too late for these three seconds, and the third monster
        // stands beside the row.
        Assert.Equal([150, 150, 0], Hurt(arena));
    }
}
