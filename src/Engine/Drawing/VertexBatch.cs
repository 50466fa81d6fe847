/*
 * Gathers sprites as four corners each in fixed native buffers and draws them in one call when the
 * buffers are full or when the sheet, the glow or the kind of colouring changes. Draw settles the
 * state and lets Add write the corners; Flush sets up the paint and draws what has been collected.
 * The state fields describe the sprites already waiting, so Flush has to run before they change.
 * The buffers lie outside the garbage collector's reach until Dispose frees them.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>
/// Collects sprites as triangles and hands them to the graphics card together. SkiaSharp's own call for this wants
/// new arrays each time, so the library below it is called directly.
/// </summary>
internal sealed unsafe partial class VertexBatch : SpriteBatch
{
    /// <summary>
    /// Four corners each make 16384 vertices, so the highest index, 16383, fits the ushort that
    /// corners uses.
    /// </summary>
    private const int Most = 4096;

    private readonly GraphicsResources? graphics;
    private readonly SKPoint* places = Room<SKPoint>(Most * 4), texels = Room<SKPoint>(Most * 4);
    private readonly uint* colours = Room<uint>(Most * 4);
    private readonly ushort* corners = Room<ushort>(Most * 6);
    private readonly SKPaint paint = new();
    private int count;

    private Sheet? sheet;
    private SKShader? shader;
    private bool glow, tinted, shaded;
    private SKColor tintedColour;

    public VertexBatch(GraphicsResources? graphics)
    {
        this.graphics = graphics;
        ReadOnlySpan<byte> twoTriangles = [0, 1, 2, 0, 2, 3];
        // The sprite at position 1 has i from 6 to 11 and gets the corners 4, 5, 6, 4, 6, 7. This
        // pattern doesn't depend on the sprites, so it is written only once.
        for (int i = 0; i < Most * 6; i++) corners[i] = (ushort)(i / 6 * 4 + twoTriangles[i % 6]);
    }

    private static T* Room<T>(int length) where T : unmanaged => (T*)NativeMemory.Alloc((nuint)length, (nuint)sizeof(T));

    public override void Draw(Sheet sheet, ReadOnlySpan<Sprite> sprites, in Affine matrix, float opacity, bool glow)
    {
        if (sheet != this.sheet || glow != this.glow)
        {
            Flush();
            // If no shader is found, the sprites are skipped and no sheet is current, so the next
            // Draw looks for a shader again, even for the sheet used before.
            this.sheet = null;
            if ((graphics is null ? sheet.PixelShader : graphics.Shader(sheet)) is not { } found) return;
            (this.sheet, shader, this.glow) = (sheet, found, glow);
        }
        foreach (ref readonly var sprite in sprites)
        {
            var colour = sprite.Colour.WithAlpha(Byte(sprite.Colour.Alpha / 255f * opacity));
            if (colour.Alpha == 0) continue;
            // A shadow comes in the same field as a tint but is made by a colour filter, so it is
            // told apart first, by its exact colour and alpha.
            bool shade = sprite.Tint == Sprite.Shadow, tint = !shade && sprite.Tint.Alpha != 0;
            // A vertex has room for one colour: with a tint the other one is the paint's, the same for the whole batch.
            if (count == Most || shade != shaded || tint != tinted || tint && colour != tintedColour) Flush();
            (shaded, tinted, tintedColour) = (shade, tint, colour);
            Add(sprite, matrix * sprite.Matrix, (uint)(tint ? sprite.Tint : colour));
        }
    }

    private void Add(in Sprite sprite, in Affine m, uint colour)
    {
        var cell = sprite.Cell;
        // The cell's sides as vectors on the screen: with A = 2 and B = 0, a cell 10 wide has its
        // right side at (20, 0) from its left. Sums of these give the other three corners.
        float w = cell.Width, h = cell.Height, rightX = m.A * w, rightY = m.B * w, downX = m.C * h, downY = m.D * h;
        var place = places + count * 4;
        place[0] = new(m.X, m.Y);
        place[1] = new(m.X + rightX, m.Y + rightY);
        place[2] = new(m.X + rightX + downX, m.Y + rightY + downY);
        place[3] = new(m.X + downX, m.Y + downY);
        var texel = texels + count * 4;
        texel[0] = new(cell.Left, cell.Top);
        texel[1] = new(cell.Right, cell.Top);
        texel[2] = new(cell.Right, cell.Bottom);
        texel[3] = new(cell.Left, cell.Bottom);
        new Span<uint>(colours + count * 4, 4).Fill(colour);
        count++;
    }

    public override void Flush()
    {
        if (count == 0) return;
        paint.Shader = shader;
        paint.BlendMode = glow ? SKBlendMode.Plus : SKBlendMode.SrcOver;
        // Multiplier leaves alpha out, so for tinted sprites the paint carries it. Otherwise it is
        // already in the vertex colours.
        paint.Color = tinted ? SKColors.White.WithAlpha(tintedColour.Alpha) : SKColors.White;
        paint.ColorFilter = shaded ? Shadows : tinted ? Multiplier(tintedColour) : null;
        // The places already include the caller's matrix, so the canvas gets the origin alone; any
        // other matrix left on it would be applied on top.
        Canvas!.SetMatrix(Origin.ToSkia());
        var vertices = MakeVertices(0, count * 4, places, texels, colours, count * 6, corners);
        // DstATop lays the tint over the picture by the tint's alpha and keeps the picture's own
        // transparency; Modulate multiplies picture and vertex colour.
        DrawVertices(Canvas.Handle, vertices, (int)(tinted ? SKBlendMode.DstATop : SKBlendMode.Modulate), paint.Handle);
        // The vertices hold a copy of the buffers, so those can be refilled at once and only this
        // reference has to be given back.
        FreeVertices(vertices);
        count = 0;
    }

    public override void End()
    {
        // This flushes with the current shader, so it must come before the fields are cleared.
        base.End();
        // Between two frames the sheet may leave the card.
        (sheet, shader, paint.Shader) = (null, null, null);
    }

    public override void Dispose()
    {
        paint.Dispose();
        ClearFilters();
        NativeMemory.Free(places);
        NativeMemory.Free(texels);
        NativeMemory.Free(colours);
        NativeMemory.Free(corners);
    }

    [LibraryImport("libSkiaSharp", EntryPoint = "sk_vertices_make_copy")]
    private static partial nint MakeVertices(int mode, int count, SKPoint* places, SKPoint* texels, uint* colours, int cornerCount, ushort* corners);

    [LibraryImport("libSkiaSharp", EntryPoint = "sk_canvas_draw_vertices")]
    private static partial void DrawVertices(nint canvas, nint vertices, int blendMode, nint paint);

    [LibraryImport("libSkiaSharp", EntryPoint = "sk_vertices_unref")]
    private static partial void FreeVertices(nint vertices);
}
