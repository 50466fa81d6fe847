using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>A sheet on the graphics card, or on its way there, some rows in each frame.</summary>
internal sealed class SheetTexture(Sheet sheet, GraphicsResources owner) : IDisposable
{
    private uint room;
    private SKImage? picture;
    private Task? decoding;
    private int rows;

    public Sheet Sheet => sheet;
    public SKShader? Shader { get; private set; }

    /// <summary>Nothing more will come: it has arrived, was given up, or its file can't be read any more.</summary>
    public bool IsSettled => Shader is not null || sheet.IsDisposed || decoding is { IsFaulted: true };

    /// <summary>Brings about so many pixels to the card and answers how many it were.</summary>
    public int Upload(ICardMemory card, int most)
    {
        if (IsSettled || !IsDecoded()) return 0;
        if (room == 0) room = card.Reserve(sheet.Width, sheet.Height);
        int high = Math.Min(sheet.Height - rows, Math.Max(1, most / sheet.Width));
        using (var pixels = sheet.Pixels.PeekPixels()) card.Write(room, pixels, rows, high);
        rows += high;
        if (rows == sheet.Height) Finish(card);
        return high * sheet.Width;
    }

    /// <summary>After a lost context the pixels come from the file again, on a worker.</summary>
    private bool IsDecoded()
    {
        if (sheet.InMemory) return true;
        decoding ??= Task.Run(() => sheet.Pixels);
        return false;
    }

    private void Finish(ICardMemory card)
    {
        picture = card.Finish(room, sheet.Width, sheet.Height, sheet.Mipmaps);
        room = 0;
        Shader = sheet.Shader(picture);
        sheet.ForgetPixels();
    }

    /// <summary>The sheet isn't needed any more. From any thread.</summary>
    public void Release() => owner.Free(this);

    public void Dispose()
    {
        Shader?.Dispose();
        picture?.Dispose();
        if (room != 0) owner.Drop(room);
        if (sheet.Texture == this) sheet.Texture = null;
    }
}
