using System.Numerics;

namespace Emberwild.Engine;

/// <summary>A place in the tree, with children and components. Trees are built first and wake when they are added to something that lives.</summary>
public partial class Node
{
    private readonly List<Node> children = [];
    private readonly List<Component> components = [];
    private int rearranged;

    public Node(string name = "")
    {
        Name = name;
        Children = new NodeList(this);
        Components = new ComponentList(this);
    }

    public string Name { get; set; }

    /// <summary>What kind it is, for collisions.</summary>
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

    public virtual Affine LocalMatrix => Affine.Of(Position.X, Position.Y, Rotation, Scale.X, Scale.Y);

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

    public T? GetAbove<T>() where T : class => Get<T>() ?? Parent?.GetAbove<T>();

    public IEnumerable<T> All<T>(bool evenInactive = false) where T : class
    {
        if (this is T own) yield return own;
        foreach (var c in components) if (c is T found) yield return found;
        foreach (var child in children.ToArray())
            if (child.Counts(evenInactive))
                foreach (var found in child.All<T>(evenInactive)) yield return found;
    }

    /// <summary>The same for whoever looks again and again: into her own list, so that nothing is left for the garbage collector.</summary>
    public void Gather<T>(List<T> found) where T : class
    {
        if (this is T own) found.Add(own);
        foreach (var c in components) if (c is T one) found.Add(one);
        foreach (var child in children) if (child.Counts()) child.Gather(found);
    }

    public Node? FindBelow(string name)
    {
        foreach (var child in children)
        {
            if (!child.Counts()) continue;
            if (child.Name == name) return child;
            if (child.FindBelow(name) is { } found) return found;
        }
        return null;
    }

    private bool Counts(bool evenInactive = false) => (active || evenInactive) && !Destroyed;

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

    /// <summary>Whether it is that node, or lies anywhere below it.</summary>
    public bool LiesIn(Node node)
    {
        for (var above = this; above is not null; above = above.Parent) if (above == node) return true;
        return false;
    }

    /// <summary>Puts it among the children of another node, keeping its life when that lives too. Nobody moves to another world.</summary>
    public void PutInto(Node parent, int index = -1)
    {
        if (Destroyed) return;
        if (World is not null && World != parent.World) throw new InvalidOperationException($"{parent} isn't in the world of {this}.");
        if (parent.LiesIn(this)) throw new InvalidOperationException($"{this} can't lie within itself.");
        Parent?.Take(this);
        parent.Accept(this, index);
        if (World is null && parent.World is { } world) JoinWorld(world);
        Settle();
    }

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
}
