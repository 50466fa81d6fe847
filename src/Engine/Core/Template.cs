namespace Emberwild.Engine;

/// <summary>A made thing: a name and a function that builds a fresh tree. What it makes bears its name.</summary>
public sealed class Template(string name, Func<Node> build)
{
    public string Name { get; } = name;

    public Node Make()
    {
        var node = build();
        node.Name = Name;
        return node;
    }

    /// <summary>Makes one below a node that lives; it wakes inside this call.</summary>
    public Node Make(Node parent)
    {
        var node = Make();
        parent.Children.Add(node);
        return node;
    }
}
