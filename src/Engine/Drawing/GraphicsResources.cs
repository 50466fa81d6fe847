using System.Collections.Concurrent;
using System.Diagnostics;
using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>
/// Owns all pictures on the graphics card. The window gives it the context, calls <see cref="BeginFrame"/> before each
/// drawing and <see cref="Detach"/> before the context goes. What isn't marked otherwise belongs to the drawing thread.
/// </summary>
public sealed class GraphicsResources : IDisposable
{
    /// <summary>So many pixels travel at once.</summary>
    private const int Load = 250_000;

    private static readonly TimeSpan Patience = TimeSpan.FromMilliseconds(4), Hurry = TimeSpan.FromMilliseconds(25), Unseen = TimeSpan.FromSeconds(0.5);

    private readonly ConcurrentQueue<Sheet> wanted = new();
    private readonly List<SheetTexture> textures = [], waiting = [];
    private ICardMemory? card;
    private long frame;

    /// <summary>Nobody minds a late frame, as the window is covered: more travels to the card in each.</summary>
    public bool InHurry { get; set; }

    /// <summary>Sheets that are still on their way. None while nothing is drawn.</summary>
    public int Waiting => card is null || Stopwatch.GetElapsedTime(frame) > Unseen ? 0 : waiting.Count + wanted.Count;

    /// <summary>What the pictures take of the card's memory.</summary>
    public long Bytes => textures.Sum(static t => t.Bytes);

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
        card = null;
    }

    /// <param name="zoom">pixels of the window for one of its units</param>
    public void BeginFrame(float zoom)
    {
        Zoom = zoom;
        DropSpent();
        frame = Stopwatch.GetTimestamp();
        while (wanted.TryDequeue(out var sheet))
            if (HasCard && !sheet.IsDisposed) Texture(sheet);
        if (!HasCard) return;
        for (int i = 0; i < waiting.Count; i++) Upload(waiting[i]);
        waiting.RemoveAll(static t => t.IsSettled);
        if (waiting.Count == 0 && textures.Find(static t => t.IsCoarse) is { } coarse)
        {
            coarse.IsReplaced = true;
            Add(new SheetTexture(coarse.Sheet, this));
        }
    }

    /// <summary>Pixels of the window for one of its units; until there is a window, as many as are expected.</summary>
    public float Zoom { get; set; } = float.PositiveInfinity;

    /// <summary>How much of its size a picture needs: so it is as large as the window of 1280 x 720 shows it.</summary>
    internal int Twelfths(float wholeFrom) => (int)Math.Min(12, MathF.Ceiling(Zoom / wholeFrom * 12 - 0.01f));

    /// <summary>Takes the sheet to the card before somebody draws it. From any thread; one with mipmaps keeps a worker busy for a moment.</summary>
    public void Prepare(Sheet sheet)
    {
        if (HasCard) sheet.Prepare();
        wanted.Enqueue(sheet);
    }

    /// <summary>Without one the processor draws.</summary>
    public bool HasCard => card is not null;

    /// <summary>Whether drawing it now would show it. Without a card nothing has to travel.</summary>
    public bool IsReady(Sheet sheet) => card is null || sheet.Texture?.Shader is not null;

    /// <summary>Nothing while the sheet hasn't arrived.</summary>
    internal SKShader? Shader(Sheet sheet)
    {
        if (card is null) return sheet.PixelShader;
        var texture = Texture(sheet);
        if (texture.Shader is null)
        {
            Upload(texture);
            if (texture.Shader is not null) waiting.Remove(texture);
        }
        return texture.Shader;
    }

    /// <summary>As much of it as this frame has time for.</summary>
    private void Upload(SheetTexture texture)
    {
        while (Stopwatch.GetElapsedTime(frame) < (InHurry ? Hurry : Patience) && texture.Upload(card!, Load) > 0) { }
    }

    internal void Drop(uint room) => card?.Drop(room);

    private SheetTexture Texture(Sheet sheet)
    {
        if (sheet.Texture is { } known) return known;
        return sheet.Texture = Add(new SheetTexture(sheet, this));
    }

    private SheetTexture Add(SheetTexture texture)
    {
        textures.Add(texture);
        waiting.Add(texture);
        return texture;
    }

    /// <summary>Whatever lies on the card leaves it on this thread: freed elsewhere, it would stay for good.</summary>
    private void DropSpent()
    {
        for (int i = textures.Count - 1; i >= 0; i--)
        {
            if (!textures[i].IsSpent) continue;
            textures[i].Dispose();
            textures.RemoveAt(i);
        }
    }

    public void Dispose() => Detach();
}
