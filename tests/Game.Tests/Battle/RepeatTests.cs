using Emberwild.Rig;

namespace Emberwild.Game.Tests;

public class RepeatTests
{
    [Fact]
    public void The_same_seed_gives_the_same_fight_whether_anybody_looks_or_not()
    {
        (int, int)[] deck = [(101001, 20), (102003, 20)];
        using BattleArena blind = new(seed: 7, stage: 30, deck), seen = BattleArena.Shown(seed: 7, stage: 30, deck), other = new(seed: 8, stage: 30, deck);
        Assert.Equal(After20Seconds(blind), After20Seconds(seen));
        Assert.NotEqual(After20Seconds(blind), After20Seconds(other));
    }

    private static string After20Seconds(BattleArena arena)
    {
        using var entered = arena.World.Enter();
        arena.Seconds(20);
        return string.Join(", ", arena.Game.CharacterBhList.Concat(arena.Game.RefMonsterProducer.MonsterBhList).Select(static one => $"{one.Node.Name} at {one.Position} with {one.Hp}"))
            + ", then " + arena.World.Random.Next();
    }
}
