using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>A sheet on the graphics card, or on its way there, some rows in each frame.</summary>
internal sealed class SheetTexture(Sheet sheet, GraphicsResources owner) : IDisposable
{
    private uint room;
    private SKImage? picture;
    private Task? preparing;
    private int levels, level, rows;

    public Sheet Sheet => sheet;
    public SKShader? Shader { get; private set; }

    /// <summary>Nothing more will come: it has arrived, was given up, or its file can't be read any more.</summary>
    public bool IsSettled => Shader is not null || sheet.IsDisposed || preparing is { IsFaulted: true };

    /// <summary>The sheet is gone, or has come in a larger size.</summary>
    public bool IsSpent => sheet.IsDisposed || Shader is not null && sheet.Texture != this;

    /// <summary>What it takes of the card's memory, on its way or there.</summary>
    public long Bytes { get; private set; }

    /// <summary>Another one will take its place, if it arrives.</summary>
    public bool IsReplaced { get; set; }

    /// <summary>The window has grown, so that a larger picture would show more.</summary>
    public bool IsCoarse => !IsReplaced && picture is not null && picture.Width < sheet.FittingWidth;

    /// <summary>Brings about so many pixels to the card and answers how many it were.</summary>
    public int Upload(ICardMemory card, int most)
    {
        if (IsSettled || !IsPrepared()) return 0;
        if (room == 0) Reserve(card);
        int written = 0;
        while (written < most && level < levels) written += Write(card, most - written);
        if (level == levels) Finish(card);
        return written;
    }

    private void Reserve(ICardMemory card)
    {
        var (width, height) = (sheet.Level(0).Width, sheet.Level(0).Height);
        room = card.Reserve(width, height, levels = sheet.Levels);
        for (int i = 0; i < levels; i++) Bytes += 4L * Math.Max(1, width >> i) * Math.Max(1, height >> i);
    }

    private int Write(ICardMemory card, int most)
    {
        var part = sheet.Level(level);
        int high = Math.Min(part.Height - rows, Math.Max(1, most / part.Width));
        using (var pixels = part.PeekPixels()) card.Write(room, level, pixels, rows, high);
        rows += high;
        if (rows == part.Height) (level, rows) = (level + 1, 0);
        return high * part.Width;
    }

    /// <summary>After a lost context the pixels come from the file again, on a worker.</summary>
    private bool IsPrepared()
    {
        if (sheet.IsPrepared) return true;
        preparing ??= Task.Run(sheet.Prepare);
        return false;
    }

    private void Finish(ICardMemory card)
    {
        picture = card.Finish(room, sheet.Level(0).Width, sheet.Level(0).Height, levels);
        room = 0;
        Shader = sheet.Shader(picture);
        sheet.ForgetPixels();
        sheet.Texture = this;
    }

    public void Dispose()
    {
        Shader?.Dispose();
        picture?.Dispose();
        if (room != 0) owner.Drop(room);
        if (sheet.Texture == this) sheet.Texture = null;
    }
}
