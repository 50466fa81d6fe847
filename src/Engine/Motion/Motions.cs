using System.Numerics;

namespace Emberwild.Engine;

/// <summary>The usual motions of a node. For a widget, its place counts from where its layout puts it.</summary>
public static class Motions
{
    public static Tween Animate(this Node node, float seconds, Action<float> apply) =>
        (node.World ?? World.Current).Tweens.Start(node, seconds, apply);

    public static void StopMotions(this Node node) => (node.World ?? World.Current).Tweens.StopAll(node);

    public static Tween MoveTo(this Node node, Vector2 to, float seconds)
    {
        Vector2 from = node.Position;
        return node.Animate(seconds, u => node.Position = from + (to - from) * u).Begin(() => from = node.Position);
    }

    public static Tween ScaleTo(this Node node, float to, float seconds) => node.ScaleTo(new Vector2(to), seconds);

    public static Tween ScaleTo(this Node node, Vector2 to, float seconds)
    {
        Vector2 from = node.Scale;
        return node.Animate(seconds, u => node.Scale = from + (to - from) * u).Begin(() => from = node.Scale);
    }

    public static Tween TurnBy(this Node node, float degrees, float seconds)
    {
        float from = node.Rotation;
        return node.Animate(seconds, u => node.Rotation = from + degrees * u).Begin(() => from = node.Rotation);
    }

    public static Tween FadeTo(this Node node, float to, float seconds)
    {
        float from = node.Opacity;
        return node.Animate(seconds, u => node.Opacity = Math.Clamp(from + (to - from) * u, 0, 1)).Begin(() => from = node.Opacity);
    }

    /// <summary>Takes the place of an earlier blow that still shakes the node.</summary>
    public static Tween Punch(this Node node, float share, float seconds)
    {
        (node.World ?? World.Current).Tweens.StopBlows(node);
        Vector2 rest = node.Scale;
        return node.Animate(seconds, u => node.Scale = rest * (1 + share * MathF.Sin(u * MathF.PI * 3) * (1 - u)))
            .Ease(Ease.Linear).Begin(() => rest = node.Scale).Around(() => node.Scale = rest);
    }

    /// <inheritdoc cref="Punch"/>
    public static Tween Shake(this Node node, Vector2 size, float seconds, float turns = 6)
    {
        (node.World ?? World.Current).Tweens.StopBlows(node);
        Vector2 rest = node.Position;
        return node.Animate(seconds, u => node.Position = rest + size * MathF.Sin(u * MathF.PI * turns) * (1 - u))
            .Ease(Ease.Linear).Begin(() => rest = node.Position).Around(() => node.Position = rest);
    }

    /// <summary>Calls after a while, tied to nothing but the node's existence.</summary>
    public static Tween Delayed(this Node node, float seconds, Action action) => node.Animate(0, static _ => { }).Delay(seconds).Then(action);

    public static Tween Play(this Node node, string motion, float delay = 0) => node.Play(Theme.Of(node.World ?? World.Current).Motion(motion), delay);

    public static Tween Play(this Node node, Motion motion, float delay = 0)
    {
        void Take(float u)
        {
            var shift = Shift.Between(motion.From, motion.To, u);
            (node.Position, node.Scale, node.Opacity) = (motion.Loops ? shift.Offset : Whole(shift.Offset), new Vector2(shift.Scale), shift.Opacity);
        }
        // Between two pixels all letters would be cut anew, and a screen that comes has many.
        Vector2 Whole(Vector2 offset)
        {
            float pixels = node.World?.Screen.Scale ?? 1;
            return new(MathF.Round(offset.X * pixels) / pixels, MathF.Round(offset.Y * pixels) / pixels);
        }
        // Where it starts must show at once, not in the next frame only.
        if (motion.From != Shift.None) Take(0);
        var tween = node.Animate(motion.Seconds, Take).Ease(motion.Ease).Delay(delay + motion.Delay);
        return motion.Loops ? tween.Loop(0, backAndForth: true).Around(() => Take(0)) : tween;
    }
}
