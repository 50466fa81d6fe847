using System.Collections.Concurrent;
using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>
/// Owns all pictures on the graphics card. The window gives it the context, calls <see cref="BeginFrame"/> before each
/// drawing and <see cref="Detach"/> before the context goes. What isn't marked otherwise belongs to the drawing thread.
/// </summary>
public sealed class GraphicsResources : IDisposable
{
    private readonly ConcurrentQueue<Sheet> wanted = new();
    private readonly ConcurrentQueue<IDisposable> freed = new();
    private readonly List<SheetTexture> textures = [], waiting = [];
    private ICardMemory? card;
    private int left;

    /// <summary>How much may travel to the card in one frame: this many take about 3 ms. Raise it behind a loading screen.</summary>
    public int PixelsPerFrame { get; set; } = 1_000_000;

    /// <summary>Sheets that are still on their way.</summary>
    public int Waiting => waiting.Count + wanted.Count;

    public void Attach(ICardMemory card)
    {
        Detach();
        this.card = card;
    }

    /// <summary>Lets go of everything on the card: before its context is closed, or after it was lost and abandoned.</summary>
    public void Detach()
    {
        foreach (var texture in textures) texture.Dispose();
        textures.Clear();
        waiting.Clear();
        EmptyFreed();
        card = null;
    }

    public void BeginFrame()
    {
        EmptyFreed();
        if (card is null) return;
        left = PixelsPerFrame;
        while (wanted.TryDequeue(out var sheet))
            if (!sheet.IsDisposed) Texture(sheet);
        for (int i = 0; i < waiting.Count && left > 0; i++) left -= waiting[i].Upload(card, left);
        waiting.RemoveAll(static t => t.IsSettled);
    }

    /// <summary>Takes the sheet to the card before somebody draws it. From any thread.</summary>
    public void Prepare(Sheet sheet) => wanted.Enqueue(sheet);

    /// <summary>Without one the processor draws.</summary>
    public bool HasCard => card is not null;

    /// <summary>Whether drawing it now would show it. Without a card nothing has to travel.</summary>
    public bool IsReady(Sheet sheet) => card is null || sheet.Texture?.Shader is not null;

    /// <summary>Disposes something of the card before the next frame. From any thread.</summary>
    public void Free(IDisposable thing) => freed.Enqueue(thing);

    /// <summary>Nothing while the sheet hasn't arrived.</summary>
    internal SKShader? Shader(Sheet sheet)
    {
        if (card is null) return sheet.PixelShader;
        var texture = Texture(sheet);
        if (texture.Shader is null && left > 0)
        {
            left -= texture.Upload(card, left);
            if (texture.Shader is not null) waiting.Remove(texture);
        }
        return texture.Shader;
    }

    internal void Drop(uint room) => card?.Drop(room);

    private SheetTexture Texture(Sheet sheet)
    {
        if (sheet.Texture is { } known) return known;
        var texture = sheet.Texture = new SheetTexture(sheet, this);
        textures.Add(texture);
        waiting.Add(texture);
        return texture;
    }

    private void EmptyFreed()
    {
        while (freed.TryDequeue(out var thing))
        {
            if (thing is SheetTexture texture)
            {
                textures.Remove(texture);
                waiting.Remove(texture);
            }
            thing.Dispose();
        }
    }

    public void Dispose() => Detach();
}
