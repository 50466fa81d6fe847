namespace Emberwild.Engine;

// How a node wakes, rests and goes, in step with its components and children.
public partial class Node
{
    private List<Routine>? routines;
    private bool active = true, resting;

    public bool Destroyed { get; private set; }

    /// <summary>Active itself and below active nodes of a world.</summary>
    public bool Live { get; private set; }

    public bool Active
    {
        get => active;
        set
        {
            if (active == value) return;
            active = value;
            Changed();
            Settle();
        }
    }

    private bool ShouldLive => active && World is not null && (Parent?.Live ?? World.Root == this);

    /// <summary>Counts as absent from now on; disabled, taken out and told so at the end of the frame.</summary>
    public void Destroy()
    {
        if (Destroyed) return;
        MarkDestroyed();
        if (World is null) Parent?.Take(this);
        else World.Doom(this);
    }

    /// <summary>Runs when the node begins to live, before its components.</summary>
    protected virtual void WhenLive() { }

    protected virtual void WhenStill() { }

    /// <summary>For the root of a world; all others come with their parents.</summary>
    internal void EnterWorld(World world)
    {
        JoinWorld(world);
        Settle();
    }

    private void JoinWorld(World world)
    {
        World = world;
        foreach (var child in children) child.JoinWorld(world);
    }

    private void LeaveWorld()
    {
        World = null;
        foreach (var child in children) child.LeaveWorld();
    }

    private void Settle()
    {
        // A hook that wakes what is just going to rest gets its way afterwards.
        while (!resting && Live != ShouldLive)
            if (Live) GoStill();
            else GoLive();
    }

    private void GoLive()
    {
        var world = World!;
        Live = true;
        world.Log.Guard(this, static node => node.WhenLive());
        for (int i = 0; i < components.Count && World is not null; i++) components[i].RunWake();
        for (int i = 0; i < components.Count && Live; i++) components[i].Switch(true, world);
        SettleChildren();
    }

    private void GoStill()
    {
        if (!Live) return;
        var world = World!;
        Live = false;
        resting = true;
        SettleChildren();
        while (routines is { Count: > 0 }) routines[^1].Stop();
        for (int i = components.Count - 1; i >= 0; i--) components[i].Switch(false, world);
        world.Log.Guard(this, static node => node.WhenStill());
        resting = false;
    }

    private void SettleChildren()
    {
        for (int i = 0, known = rearranged; i < children.Count; i++)
        {
            children[i].Settle();
            // A hook has added, moved or taken out somebody: nobody may be passed over.
            if (rearranged != known) (i, known) = (-1, rearranged);
        }
    }

    private void MarkDestroyed()
    {
        Destroyed = true;
        foreach (var child in children) child.MarkDestroyed();
    }

    internal void Bury()
    {
        if (World is null) return;
        GoStill();
        Parent?.Take(this);
        Farewell();
        LeaveWorld();
    }

    private void Farewell()
    {
        for (int i = 0; i < components.Count; i++) components[i].RunDestroyed();
        foreach (var child in children.ToArray()) child.Farewell();
    }

    internal void Keep(Routine routine) => (routines ??= []).Add(routine);
    internal void Forget(Routine routine) => routines?.Remove(routine);
}
