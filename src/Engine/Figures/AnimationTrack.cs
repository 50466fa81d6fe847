/*
 * Keeps a chain of entries: Next leads to what is queued, From to what is still being blended
 * away. Advance moves time along the chain and reports signals, which the figure only queues, so
 * no listener runs in the middle of a step. Apply changes no entry and turns their times into a
 * pose. Finished entries go through Drop to a spare stack for New to reuse, so no reference to one
 * may outlive its Drop.
 */
namespace Emberwild.Engine;

/// <summary>Plays one animation at a time, and those queued behind it.</summary>
internal sealed class AnimationTrack(Figure figure, int number)
{
    public const int DeepestBlend = 3;

    /// <summary>Sums of sixtieths miss the end of a round by less.</summary>
    private const float Tiny = 1e-5f;

    private sealed class Entry
    {
        /// <summary>Empty for an entry that only lets the track fade out.</summary>
        public string Name = "";
        public Animation? Animation;
        public bool Loop, Completed;

        /// <summary>Seconds in this round, and since the start.</summary>
        public float Time, Played;

        /// <summary>How long the blend from the entry before takes, and how long it runs already.</summary>
        public float Blend, Blended;
        public Entry? From;

        /// <summary>What follows: after so many seconds from the start, or at the end of the round when that is 0.</summary>
        public Entry? Next;
        public float NextAfter;

        /// <summary>
        /// Never negative, so a moment already past means now: with NextAfter 0.5 and Played 2 the
        /// next entry begins in the coming step.
        /// </summary>
        public float UntilNext => Next is null ? float.PositiveInfinity : Math.Max(0,
            NextAfter > 0 ? NextAfter - Played : Name == "" ? Blend - Blended : (Animation?.Length ?? 0) - Time);
    }

    private readonly Stack<Entry> spare = new();
    private Entry? current;

    public string Current => current?.Name ?? "";

    public void Play(Animation? animation, string name, bool loop, float blend) => Begin(New(animation, name, loop, blend), blend);

    public void Queue(Animation? animation, string name, bool loop, float after, float blend)
    {
        var entry = New(animation, name, loop, blend);
        if (current is null) { Begin(entry, 0); return; }
        var last = current;
        while (last.Next is { } next) last = next;
        (last.Next, last.NextAfter) = (entry, after);
    }

    public void MixOut(float seconds, float after)
    {
        if (current is null) return;
        if (after > 0) Queue(null, "", false, after, seconds);
        else Begin(New(null, "", false, seconds), seconds);
    }

    public void Advance(float seconds)
    {
        while (current is { } entry)
        {
            // Time left over goes to the follower: of 0.5 s with 0.2 until next, the old entry
            // gets 0.2 and the new one 0.3.
            float until = entry.UntilNext, step = Math.Min(seconds, until);
            Run(entry, step, signals: true);
            seconds = Math.Max(0, seconds - step);
            if (entry.Next is not { } next || until - step > Tiny) break;
            // Unlinked first, because Begin drops whatever the old entry has queued and would
            // recycle the very entry it starts.
            entry.Next = null;
            Begin(next, next.Blend);
        }
        if (current is { Name: "" } fading && fading.Blended >= fading.Blend) Drop(ref current);
    }

    public void Apply(Pose pose, Pose rest)
    {
        if (current is not null) Apply(current, pose, rest, 0);
    }

    private void Apply(Entry entry, Pose pose, Pose rest, int depth)
    {
        if (entry.Blended >= entry.Blend)
        {
            entry.Animation?.Apply(pose, rest, entry.Time);
            return;
        }
        // Each track has its own scratch poses, one per depth: track 1 at depth 2 takes number 5.
        // The copy holds what the lower tracks left, so an entry without From blends in from that.
        var other = figure.Scratch(number * DeepestBlend + depth);
        other.CopyFrom(pose);
        if (entry.From is not null) Apply(entry.From, other, rest, depth + 1);
        entry.Animation?.Apply(pose, rest, entry.Time);
        pose.Blend(other, entry.Blended / entry.Blend, otherParts: entry.Name == "");
    }

    private void Begin(Entry entry, float blend)
    {
        var old = current;
        current = entry;
        // Nobody sees a change that happens between two pictures far apart, or the very first pose.
        entry.Blend = figure.IsWatched && (old is not null || number > 0) ? blend : 0;
        if (old is null) return;
        Drop(ref old.Next);
        if (old.Name != "") figure.Signal(FigureSignalKind.Ended, number, old.Name);
        entry.From = old;
        if (entry.Blend == 0) Drop(ref entry.From);
        else Shorten(entry);
    }

    private void Run(Entry entry, float seconds, bool signals)
    {
        entry.Played += seconds;
        entry.Blended += seconds;
        if (entry.From is not null)
        {
            if (entry.Blended >= entry.Blend) Drop(ref entry.From);
            else Run(entry.From, seconds, signals: false);
        }
        if (entry.Completed || entry.Name == "") return;
        float length = entry.Animation?.Length ?? 0;
        // A loop of 1 s that stands at 0.9 and gets 0.3 fires the events from 0.9 on, completes,
        // and goes round again from 0 with 0.2 left.
        while (true)
        {
            float to = entry.Time + seconds;
            bool round = to >= length - Tiny;
            // A step leaves out its own end unless the round closes there, so an event exactly on
            // the border fires once, in the next step.
            if (signals && entry.Animation is { } animation)
                foreach (var (time, name) in animation.Events)
                    if (time >= entry.Time && (time < to || round)) figure.Signal(FigureSignalKind.Event, number, entry.Name, name);
            if (!round) { entry.Time = to; return; }
            if (signals) figure.Signal(FigureSignalKind.Completed, number, entry.Name);
            // With a length of 0 a round uses up no time, and a loop would never leave this
            // method.
            if (!entry.Loop || length <= 0)
            {
                (entry.Time, entry.Completed) = (length, true);
                return;
            }
            (entry.Time, seconds) = (0, Math.Max(0, to - length));
        }
    }

    private Entry New(Animation? animation, string name, bool loop, float blend)
    {
        var entry = spare.Count > 0 ? spare.Pop() : new Entry();
        (entry.Animation, entry.Name, entry.Loop, entry.Blend) = (animation, name, loop, blend);
        return entry;
    }

    /// <summary>Very fast changes would blend ever more poses.</summary>
    private void Shorten(Entry entry)
    {
        // Leaves three entries: the current one, its From and the From of that. Apply thus stops
        // at depth 2; a deeper one would take the next track's scratch poses.
        for (int depth = 1; entry.From is { } from; depth++, entry = from)
            if (depth == DeepestBlend) { Drop(ref entry.From); return; }
    }

    /// <summary>
    /// Recycles the entry with all that hangs on its From and Next, and empties the caller's
    /// reference. New sets only animation, name, loop and blend, so the other fields must be
    /// cleared here.
    /// </summary>
    private void Drop(ref Entry? entry)
    {
        if (entry is not { } old) return;
        entry = null;
        Drop(ref old.From);
        Drop(ref old.Next);
        (old.Time, old.Played, old.Blended, old.NextAfter, old.Completed) = (0, 0, 0, 0, false);
        spare.Push(old);
    }
}
