/*
 * Checks meetings and spatial questions with shapes so simple that distances can be worked out by
 * hand. Field builds a world with a round shot five units left of two capsules at the origin, and
 * collects the names of those the shot meets. One test moves the shot and runs frames between its
 * checks; the others put their questions to world.Collisions and to the bodies themselves.
 */
using System.Numerics;
using Emberwild.Engine;

namespace Emberwild.Engine.Tests;

public class CollisionTests
{
    /// <summary>
    /// The height includes both round ends, so the centre line runs from (0, -1) to (0, 1).
    /// </summary>
    private static Collider Capsule()
    {
        var made = new Collider();
        made.SetCapsule(radius: 1, height: 4);
        return made;
    }

    private static (World, Collider shot, List<string> met) Field(out Collider monster)
    {
        var world = new World();
        var met = new List<string>();
        var shot = new Collider { Radius = 0.5f, Seeks = "Monster" };
        shot.Met = other => met.Add(other.Node.Name);
        monster = Capsule();
        using (world.Enter())
        {
            world.Root.Children.Add(new Node("shot") { Position = new(-5, 0), Components = { shot } });
            world.Root.Children.Add(new Node("monster") { Tag = "Monster", Components = { monster } });
            // Lies exactly on the monster, so only the tag keeps it out of the list.
            world.Root.Children.Add(new Node("friend") { Tag = "Dragon", Components = { Capsule() } });
        }
        return (world, shot, met);
    }

    private static void Frames(World world, int count) { for (int i = 0; i < count; i++) world.Frame(); }

    [Fact]
    public void Each_meeting_is_told_once_also_when_a_collider_is_switched_on_over_another()
    {
        var (world, shot, met) = Field(out var monster);
        Frames(world, 3);
        Assert.Empty(met);
        // To the capsule's upper centre (0, 1) it is 1.34, less than 0.5 + 1, so they touch. From
        // (1.2, 2.6) it is 2, so they part.
        shot.Node.Position = new Vector2(1.2f, 1.6f);
        Frames(world, 5);
        Assert.Equal(["monster"], met);
        shot.Node.Position = new Vector2(1.2f, 2.6f);
        Frames(world, 3);
        shot.Node.Position = new Vector2(0, 0);
        Frames(world, 3);
        Assert.Equal(2, met.Count);
        using (world.Enter()) { monster.Enabled = false; world.Frame(); world.Frame(); monster.Enabled = true; }
        Frames(world, 3);
        Assert.Equal(3, met.Count);
    }

    [Fact]
    public void Points_and_rays_find_the_nearest_body()
    {
        var (world, _, _) = Field(out var monster);
        Assert.Same(monster, world.Collisions.Pick(new(0.5f, 1.5f), "Monster"));
        // Within the surrounding box, but 1.27 from the upper centre and so outside the rounded
        // end.
        Assert.Null(world.Collisions.Pick(new(0.9f, 1.9f), "Monster"));
        Assert.Equal(new Vector2(1, 0), monster.ClosestTo(new(4, 0)));
        // The direction has length 2, yet the hit must still lie on the capsule's left side at x =
        // -1.
        var (hit, at) = world.Collisions.Cast(new(-8, 0), new(2, 0), 20, "Monster");
        Assert.Same(monster, hit);
        Assert.Equal(-1, at.X, 0.02f);
        Assert.Null(world.Collisions.Cast(new(-8, 3), new(1, 0), 20, "Monster").Collider);
    }

    [Fact]
    public void The_camera_brings_nobody_closer_together()
    {
        var world = new World();
        using var entered = world.Enter();
        var body = Capsule();
        var field = new Field { Scale = new Vector2(0.5f), Position = new Vector2(300, 40) };
        field.Children.Add(new Node("monster") { Tag = "Monster", Position = new Vector2(5, 2), Components = { body } });
        world.Root.Children.Add(new Canvas("Battle", DrawOrder.World) { Children = { field } });
        world.Frame();
        // The field's scale and position must not enter: the body stays at (5, 2), and its left
        // side at x = 4.
        Assert.Equal(new Vector2(5, 2), body.Centre);
        Assert.Equal(4, world.Collisions.Cast(new(0, 2), new(1, 0), 20, "Monster").Point.X, 0.02f);
    }
}
