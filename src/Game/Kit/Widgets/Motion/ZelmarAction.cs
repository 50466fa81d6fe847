namespace Emberwild.Game;

/// <summary>A motion that a layout attaches to a node and a screen plays.</summary>
public abstract class ZelmarAction : Component
{
    /// <summary>Puts the node where the motion begins, without moving.</summary>
    public abstract void Ready();
    public abstract void Play();
    public abstract void Rewind();
}
