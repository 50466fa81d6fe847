using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>
/// Brings pictures to a graphics card. Skia's own ways keep a second copy of large ones there, and move them only whole.
/// Belongs to the thread that draws.
/// </summary>
public interface ICardMemory
{
    /// <summary>Room for a picture, by its number on the card.</summary>
    /// <param name="levels">With its mipmaps; 1 without.</param>
    uint Reserve(int width, int height, int levels);

    /// <summary>Fills some rows of a level from a picture of the same width.</summary>
    void Write(uint texture, int level, SKPixmap pixels, int top, int rows);

    /// <summary>The filled picture. It gives the room back when it is disposed.</summary>
    SKImage Finish(uint texture, int width, int height, int levels);

    /// <summary>Gives back the room of a picture that was never finished.</summary>
    void Drop(uint texture);
}
