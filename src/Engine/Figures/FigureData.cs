using System.Numerics;
using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>What all figures of one look share: skeleton, sheet and places on it. Counted, and kept by its store.</summary>
public sealed class FigureData : IReleasable
{
    private readonly FigureStore store;
    private readonly Cell[] cells;
    private readonly int[] firstCells;       // for each piece of the skeleton

    /// <exception cref="InvalidDataException">The layout was made for another version of the skeleton.</exception>
    internal FigureData(FigureStore store, string name, string skin, Skeleton skeleton, FigureLayout? layout, Sheet? sheet, string? problem = null)
    {
        (this.store, Name, Skin, Skeleton, Sheet, Problem) = (store, name, skin, skeleton, sheet, problem);
        (Scale, cells) = (layout?.Scale ?? 1, layout?.Cells ?? []);
        firstCells = new int[skeleton.Pieces.Count];
        int next = 0;
        for (int i = 0; i < firstCells.Length; i++)
        {
            firstCells[i] = next;
            next += 1 + skeleton.Slots[skeleton.Pieces[i].Slot].Swaps.Length;
        }
        if (next != cells.Length) throw new InvalidDataException($"The figure {name} doesn't fit its skeleton {skeleton.Name}. Build the game again.");

        var places = new Affine[skeleton.BoneCount];
        skeleton.Place(skeleton.Rest, places);
        var box = BoundsOf(Sprites(skeleton.Rest, places, SKColors.White, default, new Sprite[firstCells.Length]));
        Bounds = new SKRect(box.Left * Scale, box.Top * Scale, box.Right * Scale, box.Bottom * Scale);
    }

    public string Name { get; }
    public string Skin { get; }
    public Skeleton Skeleton { get; }
    public float Scale { get; }
    public float Height => Skeleton.Height * Scale;

    public SKRect Bounds { get; }

    /// <summary>Why there is nothing to see; none when all is well.</summary>
    public string? Problem { get; }

    internal Sheet? Sheet { get; }

    /// <summary>Where a bone is while nothing moves. The middle of the figure when there is none of that name.</summary>
    public Vector2 RestPlace(string bone) => Skeleton.RestPlace(bone) is { } place ? new Vector2(place.X, place.Y) * Scale : new Vector2(0, -Height / 2);

    /// <summary>One more needs it. Everybody who holds it releases it once.</summary>
    public FigureData Hold()
    {
        store.Hold(this);
        return this;
    }

    public void Release() => store.Release(this);

    /// <summary>The same look in other colours, held for the caller.</summary>
    public Task<FigureData> LoadSkin(string skin) => store.LoadAsync(Name, skin);

    internal ReadOnlySpan<Sprite> Sprites(Pose pose, Affine[] places, SKColor colour, SKColor tint, Span<Sprite> room)
    {
        int count = 0;
        var skeleton = Skeleton;
        for (int i = 0; i < firstCells.Length; i++)
        {
            int number = skeleton.PieceSlots[i];
            ref readonly var slot = ref pose.Slots[number];
            ref readonly var cell = ref cells[firstCells[i] + slot.Part];
            if (cell.IsEmpty || slot.Alpha <= 0) continue;
            ref var sprite = ref room[count++];
            sprite.Matrix = cell.Place(places[skeleton.SlotBones[number]] * skeleton.SlotPlaces[number]);
            sprite.Cell = cell.Rect;
            sprite.Colour = slot.Alpha >= 1 ? colour : colour.WithAlpha(SpriteBatch.Byte(slot.Alpha * colour.Alpha / 255f));
            sprite.Tint = tint.Alpha > 0 || slot.TintAmount <= 0 ? tint : slot.Tint.WithAlpha(SpriteBatch.Byte(slot.TintAmount));
        }
        return room[..count];
    }

    internal static SKRect BoundsOf(ReadOnlySpan<Sprite> sprites)
    {
        var (left, top, right, bottom) = (float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);
        foreach (ref readonly var sprite in sprites)
        {
            ref readonly var m = ref sprite.Matrix;
            float w = sprite.Cell.Width, h = sprite.Cell.Height;
            float x = m.X + Math.Min(0, m.A * w) + Math.Min(0, m.C * h), y = m.Y + Math.Min(0, m.B * w) + Math.Min(0, m.D * h);
            (left, top) = (Math.Min(left, x), Math.Min(top, y));
            (right, bottom) = (Math.Max(right, x + Math.Abs(m.A * w) + Math.Abs(m.C * h)), Math.Max(bottom, y + Math.Abs(m.B * w) + Math.Abs(m.D * h)));
        }
        return sprites.IsEmpty ? SKRect.Empty : new SKRect(left, top, right, bottom);
    }
}
