/*
 * Checks whom RefTargetManager finds for skills and for effects around a target. Field sets up the
 * same small battlefield for each test, with fighters on one line so that an X position is enough
 * to tell who was found. Results are disposable, so every caller takes them with using.
 */
using System.Numerics;

namespace Emberwild.Game.Tests;

public class TargetTests
{
    /// <summary>
    /// Three dragons stand at 0, -5 and -3, and four monsters at 15, 5, 10 and 20. The monsters are
    /// added out of order, so that sorting by distance can be told from the order of adding. The
    /// dragon at -5 keeps 50 of 1000 health, which makes it the lowest both in points and in share.
    /// The one at -3 is dead and must not turn up, although it is nearer.
    /// </summary>
    private static Arena Field(out DragonBehaviour asking)
    {
        var arena = new Arena();
        asking = arena.AddDragon("forgan", new(0, 0)).Having(1, 0, 100);
        arena.AddDragon("forgan", new(-5, 0)).Having(1, 0, 1000).RefDamageable.TakeDamageFromBuff(950, null);
        arena.AddDragon("forgan", new(-3, 0)).Having(1, 0, 1000).Die();
        foreach (float x in new[] { 15, 5, 10, 20 }) arena.AddMonster("huffcap", new(x, 0)).Having(1, 0, 100);
        arena.Monsters[1].RefDamageable.SetHealth(0.5f);
        return arena;
    }

    /// <summary>Where those stand who are found.</summary>
    [Theory]
    [InlineData(ESkillTargetSelect.enemy_closest, 2, "5 10")]
    [InlineData(ESkillTargetSelect.enemy_closest, 9, "5 10 15 20")]
    [InlineData(ESkillTargetSelect.enemy_all, 1, "15 5 10 20")]
    [InlineData(ESkillTargetSelect.ally_closest, 1, "0")]
    [InlineData(ESkillTargetSelect.ally_hp_low, 1, "-5")]
    [InlineData(ESkillTargetSelect.ally_all, 0, "0 -5")]
    [InlineData(ESkillTargetSelect.self, 3, "0")]
    [InlineData(ESkillTargetSelect.none, 3, null)]
    public void Skills_find_the_living(ESkillTargetSelect kind, int count, string? expected)
    {
        using var arena = Field(out var asking);
        // The result is null for the kind none, which using accepts. The asking dragon counts as
        // its own closest ally, and the two kinds ending in all ignore the count.
        using var found = arena.RefTargetManager.FindSkillTarget(kind, asking, count);
        Assert.Equal(expected, found is null ? null : string.Join(' ', found.Select(static one => one.Position.X)));
    }

    [Fact]
    public void Chance_picks_different_ones_each_time_and_the_same_again_from_the_same_seed()
    {
        using var arena = Field(out var asking);
        string Picks(int seed)
        {
            // Seeding anew on each call makes two runs with 5 equal. Each draw gives three
            // different monsters, and over 20 draws all four must have come up.
            arena.RefTargetManager.SetRandomSeed(seed);
            var picks = new List<float>();
            for (int i = 0; i < 20; i++)
            {
                using var found = arena.RefTargetManager.FindSkillTarget(ESkillTargetSelect.enemy_random, asking, 3);
                Assert.Equal(3, found!.Distinct().Count());
                picks.AddRange(found!.Select(static one => one.Position.X));
            }
            Assert.Equal(4, picks.Distinct().Count());
            return string.Join(' ', picks);
        }
        Assert.Equal(Picks(5), Picks(5));
        Assert.NotEqual(Picks(5), Picks(6));
        // Asking for more than there are gives the four that live, without repeats.
        using var all = arena.RefTargetManager.FindSkillTarget(ESkillTargetSelect.enemy_random, asking, 9);
        Assert.Equal(4, all!.Count);
    }

    [Fact]
    public void Neighbours_are_those_of_the_same_side()
    {
        using var arena = Field(out _);
        // The one asked about, at 10, isn't its own neighbour. A reach of 50 takes in those 5 away
        // at 15 and 5, but not the one 10 away at 20.
        using var near = arena.RefTargetManager.FindAroundTarget(50, arena.Monsters[2]);
        Assert.Equal([new Vector2(15, 0), new Vector2(5, 0)], near.Select(static one => one.Position));
    }
}
