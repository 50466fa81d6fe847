namespace Emberwild.Game;

/// <summary>A place in the tree of forbidden words; each step down is one more character.</summary>
public sealed class WordFilterNode
{
    private readonly Dictionary<char, WordFilterNode> children = [];

    public bool IsWordEnd { get; set; }

    public WordFilterNode? GetChild(char c) => children.GetValueOrDefault(c);

    public WordFilterNode GetOrAddChild(char c)
    {
        if (!children.TryGetValue(c, out var child)) children[c] = child = new WordFilterNode();
        return child;
    }
}
