using System.Collections;
using System.Diagnostics.CodeAnalysis;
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
    private bool active = true;

    public Node(string name = "")
    {
        Name = name;
        Children = new NodeList(this);
        Components = new ComponentList(this);
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "";
    public int Layer { get; set; }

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
            if (value) { if (World is not null && Parent is { Live: true }) GoLive(); }
            else if (Live) GoStill();
        }
    }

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
            if ((evenInactive || child.active) && child.GetBelow<T>(evenInactive) is { } found) return found;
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
            if (evenInactive || child.active)
                foreach (var found in child.All<T>(evenInactive)) yield return found;
    }

    /// <summary>The first active node below that bears the name.</summary>
    public Node? FindBelow(string name)
    {
        foreach (var child in children)
        {
            if (!child.active || child.Destroyed) continue;
            if (child.Name == name) return child;
            if (child.FindBelow(name) is { } found) return found;
        }
        return null;
    }

    public Node? FindTag(string tag)
    {
        foreach (var child in children)
        {
            if (!child.active || child.Destroyed) continue;
            if (child.Tag == tag) return child;
            if (child.FindTag(tag) is { } found) return found;
        }
        return null;
    }

    /// <summary>Counts as absent from now on; disabled, taken out and told so at the end of the frame.</summary>
    public void Destroy()
    {
        if (Destroyed) return;
        MarkDestroyed();
        if (World is null) Parent?.Take(this);
        else World.Doom(this);
    }

    /// <summary>Takes it out of its parent without destroying it, to be put elsewhere.</summary>
    public void Detach()
    {
        if (Live) GoStill();
        Parent?.Take(this);
        LeaveWorld();
    }

    /// <summary>Puts it among the children of another node, keeping its life when that lives in the same world.</summary>
    public void PutInto(Node parent, int index = -1)
    {
        if (parent.World != World || World is null)
        {
            Detach();
            parent.Insert(this, index);
            return;
        }
        Parent!.Take(this);
        parent.Accept(this, index);
        if (Live && !parent.Live) GoStill();
        else if (!Live && active && parent.Live) GoLive();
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
        if (active && (Parent is null || Parent.Live)) GoLive();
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

    private void GoLive()
    {
        if (Live) return;
        Live = true;
        WhenLive();
        for (int i = 0; i < components.Count; i++) components[i].RunWake();
        for (int i = 0; i < components.Count && Live; i++) components[i].Switch(true);
        for (int i = 0; i < children.Count && Live; i++) if (children[i].active) children[i].GoLive();
    }

    private void GoStill()
    {
        if (!Live) return;
        for (int i = children.Count - 1; i >= 0; i--) if (i < children.Count) children[i].GoStill();
        Live = false;
        if (routines is { Count: > 0 })
            foreach (var routine in routines.ToArray()) routine.Stop();
        for (int i = components.Count - 1; i >= 0; i--) components[i].Switch(false);
        WhenStill();
    }

    private void MarkDestroyed()
    {
        Destroyed = true;
        foreach (var child in children) child.MarkDestroyed();
    }

    internal void Bury()
    {
        if (World is null) return;
        if (Live) GoStill();
        Parent?.Take(this);
        Farewell();
        LeaveWorld();
    }

    private void Farewell()
    {
        for (int i = 0; i < components.Count; i++) components[i].RunDestroyed();
        for (int i = 0; i < children.Count; i++) children[i].Farewell();
    }

    internal void Keep(Routine routine) => (routines ??= []).Add(routine);
    internal void Forget(Routine routine) => routines?.Remove(routine);

    private void Take(Node child)
    {
        children.Remove(child);
        child.Parent = null;
        Changed();
    }

    private void Accept(Node child, int index)
    {
        child.Parent = this;
        children.Insert(index < 0 ? children.Count : Math.Min(index, children.Count), child);
        Changed();
    }

    private void Insert(Node child, int index)
    {
        if (child.Parent is not null) throw new InvalidOperationException($"{child.Name} already has a parent: use PutInto.");
        Accept(child, index);
        if (World is not null) child.EnterWorld(World);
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
            owner.Changed();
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
            component.Switch(true);
        }

        public IEnumerator<Component> GetEnumerator() => owner.components.GetEnumerator();
        IEnumerator IEnumerable.GetEnumerator() => owner.components.GetEnumerator();
    }
}

public static class Presence
{
    /// <summary>There, and not destroyed.</summary>
    public static bool Exists([NotNullWhen(true)] this Node? node) => node is { Destroyed: false };

    public static bool Exists([NotNullWhen(true)] this Component? component) => component is { Node.Destroyed: false };
}
