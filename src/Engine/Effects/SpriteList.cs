namespace Emberwild.Engine;

/// <summary>Sprites that are drawn in one go. Keeps its room, so that a steady battle allocates nothing.</summary>
internal sealed class SpriteList
{
    private Sprite[] sprites = new Sprite[64];

    public int Count { get; private set; }

    public ReadOnlySpan<Sprite> Sprites => sprites.AsSpan(0, Count);

    public void Add(in Sprite sprite)
    {
        if (Count == sprites.Length) Array.Resize(ref sprites, Count * 2);
        sprites[Count++] = sprite;
    }

    public void Clear() => Count = 0;
}
