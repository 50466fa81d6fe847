namespace Emberwild.Engine;

/// <summary>Keeps a picture in memory, also while nobody shows it.</summary>
public sealed class KeptPicture : IReleasable
{
    private readonly Sprites sprites;
    private readonly SpriteArt art;
    private bool released;

    internal KeptPicture(Sprites sprites, SpriteArt art) => (this.sprites, this.art) = (sprites, art);

    public void Release()
    {
        if (!released) sprites.LetGo(art);
        released = true;
    }
}
