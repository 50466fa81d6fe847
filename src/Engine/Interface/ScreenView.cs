using System.Numerics;
using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>The window as the game sees it: 1280 x 720 units, wider in wide windows, higher in narrow ones.</summary>
public sealed class ScreenView
{
    public const float LeastWidth = 1280, LeastHeight = 720;

    private readonly List<Canvas> canvases = [];

    internal ScreenView(World world) => World = world;

    internal World World { get; }

    public int PixelWidth { get; private set; } = 1280;
    public int PixelHeight { get; private set; } = 720;

    /// <summary>Pixels in a unit.</summary>
    public float Scale { get; private set; } = 1;

    public float Width => PixelWidth / Scale;

    public float Height => PixelHeight / Scale;

    /// <summary>Grows with each change of the language.</summary>
    public int Language { get; private set; }

    public event Action? Resized;

    /// <summary>All texts have their new words.</summary>
    public event Action? LanguageChanged;

    /// <summary>Has every text asked for its words again. Call it when the language has changed.</summary>
    public void LanguageChanges()
    {
        using var entered = World.Enter();
        Language++;
        foreach (var widget in World.Root.All<Widget>(evenInactive: true).ToArray()) widget.LanguageChanged();
        LanguageChanged?.Invoke();
    }

    public void Resize(int pixelWidth, int pixelHeight)
    {
        if (pixelWidth <= 0 || pixelHeight <= 0 || (pixelWidth, pixelHeight) == (PixelWidth, PixelHeight)) return;
        (PixelWidth, PixelHeight) = (pixelWidth, pixelHeight);
        Scale = ScaleOf(pixelWidth, pixelHeight);
        Resized?.Invoke();
    }

    public static float ScaleOf(int pixelWidth, int pixelHeight) => Math.Min(pixelWidth / LeastWidth, pixelHeight / LeastHeight);

    public Vector2 ToUnits(float pixelX, float pixelY) => new(pixelX / Scale, pixelY / Scale);

    public void Draw(Painter painter, SKCanvas target)
    {
        using var entered = World.Enter();
        target.Clear(SKColors.Black);
        for (int i = 0; i < canvases.Count; i++) Draw(canvases[i], painter, target);
    }

    /// <summary>Each with a beginning of its own: what fails in one leaves the others whole.</summary>
    private void Draw(Canvas canvas, Painter painter, SKCanvas target)
    {
        painter.Begin(target, Affine.Zoom(Scale, Scale));
        try
        {
            canvas.EnsureLayout();
            canvas.Paint(painter);
        }
        catch (Exception e) { World.Log.Error($"{canvas} can't be drawn", e); }
        finally { painter.End(); }
    }

    public Widget? Hit(Vector2 point)
    {
        for (int i = canvases.Count - 1; i >= 0; i--)
        {
            canvases[i].EnsureLayout();
            if (canvases[i].Hit(point) is { } found) return found;
        }
        return null;
    }

    /// <summary>Whether a finger on its middle would touch it: it is in the window, and nothing lies over it.</summary>
    public bool Reaches(Widget target)
    {
        var middle = target.CentreOnScreen;
        return middle == Vector2.Clamp(middle, default, new(Width, Height)) && Hit(middle)?.LiesIn(target) == true;
    }

    internal void Add(Canvas canvas)
    {
        int place = canvases.FindIndex(c => c.Order > canvas.Order);
        canvases.Insert(place < 0 ? canvases.Count : place, canvas);
    }

    internal void Remove(Canvas canvas) => canvases.Remove(canvas);
}
