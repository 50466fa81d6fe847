using System.Collections;
using System.Numerics;

namespace Emberwild.Engine;

/// <summary>
/// An object of the world: a place in the tree with a name, ordered children and components.
/// Trees are built first, with object initialisers, and wake when they are added to something that lives.
/// </summary>
public class Node
{
    private readonly List<Node> children = [];
    private readonly List<Component> components = [];
    private List<Routine>? routines;
    private bool active = true, resting;
    private int rearranged;

    public Node(string name = "")
    {
        Name = name;
        Children = new NodeList(this);
        Components = new ComponentList(this);
    }

    public string Name { get; set; }

    /// <summary>What kind it is, for searches and collisions.</summary>
    public string Tag { get; set; } = "";

    public Vector2 Position { get; set; }
    public float Rotation { get; set; }
    public Vector2 Scale { get; set; } = Vector2.One;
    public float Opacity { get; set; } = 1;

    public NodeList Children { get; }
    public ComponentList Components { get; }
    public Node? Parent { get; private set; }
    public World? World { get; private set; }

    /// <summary>Stays when another scene is loaded. Counts for nodes right below the world's root.</summary>
    public bool Survives { get; set; }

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

    public virtual Affine LocalMatrix => Affine.Of(Position.X, Position.Y, Rotation, Scale.X, Scale.Y);

    /// <summary>From this node's own coordinates to those of its root.</summary>
    public Affine WorldMatrix => Parent is null ? LocalMatrix : Parent.WorldMatrix * LocalMatrix;

    public Vector2 WorldPosition => WorldMatrix.Apply(Vector2.Zero);

    public T Add<T>(T component) where T : Component
    {
        Components.Add(component);
        return component;
    }

    /// <summary>The first component or node of this type here, or none.</summary>
    public T? Get<T>() where T : class
    {
        if (this is T own) return own;
        foreach (var c in components) if (c is T found) return found;
        return null;
    }

    /// <summary>The first of this type here or below, in the order of the tree.</summary>
    public T? GetBelow<T>(bool evenInactive = false) where T : class
    {
        if (Get<T>() is { } here) return here;
        foreach (var child in children)
            if (child.Counts(evenInactive) && child.GetBelow<T>(evenInactive) is { } found) return found;
        return null;
    }

    /// <summary>The first of this type here or above.</summary>
    public T? GetAbove<T>() where T : class => Get<T>() ?? Parent?.GetAbove<T>();

    /// <summary>All of this type here and below, in the order of the tree.</summary>
    public IEnumerable<T> All<T>(bool evenInactive = false) where T : class
    {
        if (this is T own) yield return own;
        foreach (var c in components) if (c is T found) yield return found;
        foreach (var child in children.ToArray())
            if (child.Counts(evenInactive))
                foreach (var found in child.All<T>(evenInactive)) yield return found;
    }

    /// <summary>The first active node below that bears the name.</summary>
    public Node? FindBelow(string name) => FindBelow(name, static node => node.Name);

    public Node? FindTag(string tag) => FindBelow(tag, static node => node.Tag);

    private Node? FindBelow(string sought, Func<Node, string> what)
    {
        foreach (var child in children)
        {
            if (!child.Counts()) continue;
            if (what(child) == sought) return child;
            if (child.FindBelow(sought, what) is { } found) return found;
        }
        return null;
    }

    private bool Counts(bool evenInactive = false) => (active || evenInactive) && !Destroyed;

    /// <summary>Counts as absent from now on; disabled, taken out and told so at the end of the frame.</summary>
    public void Destroy()
    {
        if (Destroyed) return;
        MarkDestroyed();
        if (World is null) Parent?.Take(this);
        else World.Doom(this);
    }

    /// <summary>Puts it among the children of another node, keeping its life when that lives too. Nobody moves to another world.</summary>
    public void PutInto(Node parent, int index = -1)
    {
        if (Destroyed) return;
        if (World is not null && World != parent.World) throw new InvalidOperationException($"{parent} isn't in the world of {this}.");
        for (var above = parent; above is not null; above = above.Parent)
            if (above == this) throw new InvalidOperationException($"{this} can't lie within itself.");
        Parent?.Take(this);
        parent.Accept(this, index);
        if (World is null && parent.World is { } world) JoinWorld(world);
        Settle();
    }

    /// <summary>Draws this node in its own coordinates; children come afterwards, on top.</summary>
    protected virtual void Draw(Painter painter) { }

    protected virtual void PaintChildren(Painter painter)
    {
        for (int i = 0; i < children.Count; i++) children[i].Paint(painter);
    }

    public virtual void Paint(Painter painter)
    {
        if (!active || Opacity <= 0 || Destroyed) return;
        painter.Push(LocalMatrix, Opacity);
        Draw(painter);
        PaintChildren(painter);
        painter.Pop();
    }

    /// <summary>For nodes that keep something derived from their children or their activity.</summary>
    protected virtual void Changed() { }

    /// <summary>Runs when the node begins to live, before its components.</summary>
    protected virtual void WhenLive() { }

    protected virtual void WhenStill() { }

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
        if (routines is { Count: > 0 })
            foreach (var routine in routines.ToArray()) routine.Stop();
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

    private void Take(Node child)
    {
        children.Remove(child);
        child.Parent = null;
        Rearranged();
    }

    private void Accept(Node child, int index)
    {
        child.Parent = this;
        if (Destroyed) child.MarkDestroyed();
        children.Insert(index < 0 ? children.Count : Math.Min(index, children.Count), child);
        Rearranged();
    }

    private void Rearranged()
    {
        rearranged++;
        Changed();
    }

    private void Insert(Node child, int index)
    {
        if (child.Parent is not null) throw new InvalidOperationException($"{child.Name} already has a parent: use PutInto.");
        child.PutInto(this, index);
    }

    public override string ToString() => $"{GetType().Name} {Name}";

    /// <summary>The ordered children of a node.</summary>
    public sealed class NodeList : IReadOnlyList<Node>
    {
        private readonly Node owner;
        internal NodeList(Node owner) => this.owner = owner;

        public int Count => owner.children.Count;
        public Node this[int index] => owner.children[index];
        public void Add(Node child) => owner.Insert(child, -1);
        public void Add(IEnumerable<Node> several) { foreach (var child in several.ToArray()) Add(child); }
        public void Insert(int index, Node child) => owner.Insert(child, index);
        public int IndexOf(Node child) => owner.children.IndexOf(child);

        /// <summary>Changes the order only: nobody wakes, nobody leaves.</summary>
        public void Move(Node child, int index)
        {
            owner.children.Remove(child);
            owner.children.Insert(Math.Clamp(index, 0, owner.children.Count), child);
            owner.Rearranged();
        }

        public void Clear() { foreach (var child in owner.children.ToArray()) child.Destroy(); }
        public List<Node>.Enumerator GetEnumerator() => owner.children.GetEnumerator();
        IEnumerator<Node> IEnumerable<Node>.GetEnumerator() => owner.children.GetEnumerator();
        IEnumerator IEnumerable.GetEnumerator() => owner.children.GetEnumerator();
    }

    /// <summary>The ordered components of a node.</summary>
    public sealed class ComponentList : IReadOnlyList<Component>
    {
        private readonly Node owner;
        internal ComponentList(Node owner) => this.owner = owner;

        public int Count => owner.components.Count;
        public Component this[int index] => owner.components[index];

        public void Add(Component component)
        {
            if (component.Node is not null) throw new InvalidOperationException($"{component.GetType().Name} already has a node.");
            component.Node = owner;
            owner.components.Add(component);
            if (!owner.Live) return;
            component.RunWake();
            if (owner.Live) component.Switch(true, owner.World!);
        }

        public IEnumerator<Component> GetEnumerator() => owner.components.GetEnumerator();
        IEnumerator IEnumerable.GetEnumerator() => owner.components.GetEnumerator();
    }
}
