/*
 * Follows an ObjectPool through its life: filled by Initialize, lent from by Pop, given back one
 * by one or all at once, and emptied by ClearPool. Spark counts its returns, so that the test can
 * see how often the pool calls OnPushed.
 */
using System.Numerics;

namespace Emberwild.Game.Tests;

public class PoolTests
{
    private sealed class Sparks : ObjectPool<Sparks, Spark, Vector2>;

    private sealed class Spark : PoolObject<Sparks, Spark, Vector2>
    {
        public int Returns { get; private set; }
        public override void OnPopped(Vector2 at) => (Instance.Position, Instance.Active) = (at, true);
        public override void OnPushed() { Instance.Active = false; Returns++; }
    }

    [Fact]
    public void Free_things_are_taken_before_new_ones_are_made()
    {
        using World world = new();
        using var entered = world.Enter();
        var pool = new Sparks { Template = new Template("Spark", () => new Node()), InitialPoolCount = 3, PoolParent = EPoolParent.VFXPool };
        var holder = new Node("VFXPool");
        world.Root.Children.Add(holder);
        world.Root.Children.Add(new Node { Components = { pool } });
        pool.Initialize();
        // A second call on a filled pool adds nothing, so the holder still has three children.
        pool.Initialize();
        Assert.Equal(3, holder.Children.Count);

        var (a, b, c) = (pool.Pop(new(1, 0)), pool.Pop(new(2, 0)), pool.Pop(new(3, 0)));
        b.ReturnToPool();
        Assert.False(b.Instance.Active);
        Assert.Same(b, pool.Pop(new(4, 0)));
        Assert.Equal(new Vector2(4, 0), b.Instance.Position);
        // All three are lent at this point, so a fourth is made. Pool counts lent things as well
        // and grows to 4.
        Assert.DoesNotContain(pool.Pop(default), new[] { a, b, c });
        Assert.Equal(4, pool.Pool.Count);

        a.ReturnToPool();
        pool.ReturnToPoolAll();
        // Spark a was lent once but is pushed three times, so OnPushed must bear a thing that is
        // not lent at the moment.
        Assert.Equal(3, a.Returns);
        pool.ClearPool();
        world.Frame();
        Assert.Empty(holder.Children);
        // After ClearPool the pool may be filled again, with its first count of three.
        pool.Initialize();
        Assert.Equal(3, holder.Children.Count);
    }
}
