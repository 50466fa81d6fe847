/*
 * Plays whole fights in worlds of their own, at the same time, and compares them as text to show
 * that a fight follows its seed and nothing else. Fight builds an arena, runs it for twenty
 * seconds and writes down who stands where.
 */
using Emberwild.Rig;

namespace Emberwild.Game.Tests;

public class RepeatTests
{
    [Fact]
    public async Task The_same_seed_gives_the_same_fight_in_worlds_side_by_side_whether_anybody_looks_or_not()
    {
        string[] ends = await Task.WhenAll(Fight(seed: 7, shown: false), Fight(seed: 7, shown: true), Fight(seed: 8, shown: false));
        Assert.Equal(ends[0], ends[1]);
        Assert.NotEqual(ends[0], ends[2]);
    }

    /// <summary>On a thread of its own. Tells how everybody stands after twenty seconds, and what chance would bring next.</summary>
    private static Task<string> Fight(ulong seed, bool shown) => Task.Factory.StartNew(() =>
    {
        (int, int)[] deck = [(101001, 20), (102003, 20)];
        using var arena = shown ? BattleArena.Shown(seed, 30, deck) : new BattleArena(seed, 30, deck);
        arena.Seconds(20);
        var all = arena.Game.CharacterBhList.Concat(arena.Game.RefMonsterProducer.MonsterBhList);
        // The next random number makes the text stricter: two fights that end alike but drew a
        // different count of random numbers still differ.
        return string.Join(", ", all.Select(static one => $"{one.Node.Name} at {one.Position} with {one.Hp}")) + ", then " + arena.World.Random.Next();
    }, TaskCreationOptions.LongRunning);
}
