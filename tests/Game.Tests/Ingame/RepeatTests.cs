/*
 * Runs three battles at the same time and compares a text of how each one stands. The two with
 * seed 7 must agree although one of them is shown, and the one with seed 8 must differ, or the
 * text would prove nothing.
 */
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

    /// <summary>On a thread of its own. Tells how everybody stands after a while, and what chance would bring next.</summary>
    private static Task<string> Fight(ulong seed, bool shown) => Task.Factory.StartNew(() =>
    {
        (int, int)[] deck = [(104001, 300), (104004, 300), (103009, 300), (102002, 300), (101002, 300)];
        using var arena = shown ? BattleArena.Shown(seed, stage: 60, deck) : new BattleArena(seed, stage: 60, deck);
        arena.Seconds(40);
        var everybody = arena.Game.CharacterBhList.Concat(arena.Game.RefMonsterProducer.MonsterBhList)
            .Select(static one => $"{one.Node.Name} at {one.Position} with {one.RefDamageable.CurrentHp}");
        // The next random number is part of the text because two fights may look alike and yet
        // have drawn a different number of times.
        return $"Stage {arena.Stages.CurrStage}, wave {arena.Game.RefWaveManager.CurrWave}: {string.Join(", ", everybody)}, then {arena.World.Random.Next()}";
    }, TaskCreationOptions.LongRunning);
}
