/*
 * Fires real launchers at parked monsters and reports each case in which no shot arrives. The test
 * goes through dragon codes, evolutions, two targets and five places, and leaves the single volley
 * to Hits. Both targets and the arena are shared by the evolutions of one dragon, so Hits has to
 * reset health, place, shots and firing before it measures.
 */
using System.Numerics;

namespace Emberwild.Game.Tests;

public class ReachTests
{
    /// <summary>
    /// How long a volley may take on the world's clock, not in real time, before it counts as a
    /// miss.
    /// </summary>
    private const float Patience = 3;

    private static readonly Vector2 Away = new(0, 100);

    /// <summary>From the dragon: close by, far away, and behind it.</summary>
    private static readonly Vector2[] Places = [new(1, 3), new(3, -6), new(6, 3), new(16, -3), new(-4, 6)];

    [Fact]
    public void Every_dragon_alone_hits_the_small_and_the_great_wherever_they_stand()
    {
        // Misses are gathered instead of asserted one by one, so that a single run names them
        // together.
        var missed = new List<string>();
        string[] dragons;
        // The codes are copied into an array before this short-lived arena is gone; rows that
        // share a code are tried once.
        using (new Arena()) dragons = [.. DragonsData.Instance.DragonInfoDic.Values.Select(static row => row.code).Distinct()];
        foreach (string code in dragons)
        {
            using var arena = new Arena();
            MonsterBehaviour[] targets = [arena.AddMonster("quillby", Away), arena.AddMonster("soak", Away)];
            foreach (var age in Enum.GetValues<EEvolution>())
            {
                var dragon = arena.AddDragon(code, new(-6, 0), age: age).Having(1, 0, 100);
                dragon.ChangeState(ECharacterState.Attack);
                foreach (var target in targets)
                    foreach (var place in Places)
                        if (!Hits(arena, dragon, target, dragon.Position + place)) missed.Add($"{code} ({age}): {target.CharData!.Code} at {place}");
                // Earlier ages stay in the same arena, so this one has to stop attacking before
                // the next is measured.
                dragon.ChangeState(ECharacterState.Wait);
            }
        }
        Assert.True(missed.Count == 0, string.Join("\n", missed));
    }

    /// <summary>With a new volley, and nobody else on the field.</summary>
    private static bool Hits(Arena arena, DragonBehaviour dragon, MonsterBehaviour target, Vector2 at)
    {
        arena.Monsters.Clear();
        arena.Monsters.Add(target.Having(0, 0, 1e6f));
        target.Node.Position = at;
        dragon.ClearBulletPool();
        // Off and on again starts a new volley; a launcher that simply went on could still be in
        // the pause after its last one.
        dragon.SetFiring(false);
        dragon.SetFiring(true);
        double end = arena.World.Clock.Now + Patience;
        while (target.HpRate == 1 && arena.World.Clock.Now < end) arena.World.Frame();
        target.Node.Position = Away;
        return target.HpRate < 1;
    }
}
