namespace Emberwild.Game;

/// <summary>Some of those on the field. Dispose it when done: it is used again for the next search.</summary>
public sealed class TargetList : List<CharacterBehaviour>, IDisposable
{
    private readonly Stack<TargetList> free;

    internal TargetList(Stack<TargetList> free) => this.free = free;

    public void Dispose()
    {
        Clear();
        free.Push(this);
    }
}
