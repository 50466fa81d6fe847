/*
 * Starts routines and resumes them at each moment. Start runs the first steps at once, up to the
 * first wait, before it returns the routine. Finished routines stay in the list, and in Count,
 * until the end of the frame.
 */
namespace Emberwild.Engine;

/// <summary>All running routines of a world, in the order in which they were started.</summary>
public sealed class Routines
{
    private readonly List<Routine> all = [];

    internal Routines(World world) => World = world;

    internal World World { get; }
    public int Count => all.Count;

    internal Routine Start(Node owner, Steps steps)
    {
        var routine = new Routine(this, owner, steps);
        if (!owner.Live)
        {
            World.Log.Warn($"{owner.Name} isn't active: a routine of it can't start");
            routine.Stop();
            return routine;
        }
        owner.Keep(routine);
        all.Add(routine);
        routine.Step();
        return routine;
    }

    internal void Run(Moment moment)
    {
        // Routines started during this pass lie beyond the count and are left for a later one.
        int count = all.Count;
        for (int i = 0; i < count; i++) all[i].Run(moment);
        if (moment == Moment.EndOfFrame) all.RemoveAll(static r => !r.IsRunning);
    }
}
