using System.Buffers.Binary;
using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>A picture in its file. Large ones lie there in stripes, one below the other, so that several cores read them at once.</summary>
public sealed class PictureFile : IDisposable
{
    private const int Mark = 0x53574531;     // "1EWS"; then how many stripes, the length of each, and the stripes
    private const int Pixels = 1_000_000;

    /// <summary>Rows of a stripe are a multiple of this: a twelfth of them is whole, and so are the blocks in which WebP stores them.</summary>
    private const int Step = 48;

    /// <summary>Half of the cores read one picture, since others are often wanted at the same time.</summary>
    private static readonly int Helpers = Environment.ProcessorCount / 2 - 1;

    private readonly string path;
    private readonly SKData file;
    private readonly SKCodec[] stripes;

    /// <exception cref="InvalidDataException">The file is missing, damaged or no picture.</exception>
    public PictureFile(string path)
    {
        this.path = path;
        file = ReadFile(path);
        try { stripes = [.. Open()]; }
        catch
        {
            file.Dispose();
            throw;
        }
        (Width, Height) = (stripes[0].Info.Width, stripes.Sum(static stripe => stripe.Info.Height));
    }

    public int Width { get; }
    public int Height { get; }

    /// <param name="encode">makes a file of a part of the picture</param>
    public static void Write(string path, SKPixmap picture, Func<SKPixmap, SKData> encode)
    {
        int high = Math.Max(1, Pixels / picture.Width / Step) * Step;
        var stripes = new List<SKData>();
        for (int top = 0; top < picture.Height; top += high)
        {
            using var part = picture.ExtractSubset(SKRectI.Create(0, top, picture.Width, Math.Min(high, picture.Height - top)))!;
            stripes.Add(encode(part));
        }
        using var to = new BinaryWriter(File.Create(path));
        if (stripes.Count > 1)
        {
            to.Write(Mark);
            to.Write(stripes.Count);
            foreach (var stripe in stripes) to.Write((int)stripe.Size);
        }
        foreach (var stripe in stripes)
        {
            to.Write(stripe.Span);
            stripe.Dispose();
        }
    }

    /// <summary>Outside the memory that is collected: a fight reads files all the time.</summary>
    private static SKData ReadFile(string path)
    {
        SKData? data = null;
        try
        {
            using var handle = File.OpenHandle(path);
            data = SKData.Create(RandomAccess.GetLength(handle));
            for (int read = 0, more; read < data.Size; read += more)
                if ((more = RandomAccess.Read(handle, data.Span[read..], read)) == 0) throw new EndOfStreamException("It has become shorter.");
            return data;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            data?.Dispose();
            throw new InvalidDataException($"Can't read the picture {path}: {e.Message}", e);
        }
    }

    private IEnumerable<SKCodec> Open()
    {
        if (file.Size < 8 || Number(0) != Mark)
        {
            yield return Open(0, file.Size);
            yield break;
        }
        int count = Number(1);
        long at = 8 + 4L * count;
        if (count < 1 || at > file.Size) throw new InvalidDataException($"The picture {path} is damaged.");
        for (int i = 0; i < count; at += Number(2 + i++)) yield return Open(at, Number(2 + i));
    }

    private int Number(int place) => BinaryPrimitives.ReadInt32LittleEndian(file.Span[(4 * place)..]);

    private SKCodec Open(long at, long length)
    {
        if (length <= 0 || at + length > file.Size) throw new InvalidDataException($"The picture {path} is damaged: it was cut off.");
        using var part = file.Subset((ulong)at, (ulong)length);
        return SKCodec.Create(part) ?? throw new InvalidDataException($"The picture {path} is damaged, or no picture.");
    }

    /// <summary>The whole picture, as large as it is or smaller.</summary>
    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public SKImage Read(int width)
    {
        int height = width < Width ? (int)MathF.Ceiling((float)Height * width / Width) : Height;
        using var bitmap = new SKBitmap(stripes[0].Info with
        {
            Width = width, Height = height, ColorType = SKImageInfo.PlatformColorType, AlphaType = SKAlphaType.Premul,
        });
        var result = stripes.Length == 1 ? Read(0, bitmap) : ReadTogether(bitmap);
        if (result != SKCodecResult.Success) throw new InvalidDataException($"The picture {path} is damaged: {result}.");
        bitmap.SetImmutable();
        return SKImage.FromBitmap(bitmap);
    }

    private SKCodecResult ReadTogether(SKBitmap into)
    {
        int next = -1;
        var worst = SKCodecResult.Success;
        void Work()
        {
            for (int i; (i = Interlocked.Increment(ref next)) < stripes.Length;)
                if (Read(i, into) is not SKCodecResult.Success and var result) worst = result;
        }
        // Threads of their own: whatever else the game does aside is short, and mustn't wait behind this.
        var helpers = new Thread[Math.Clamp(Helpers, 0, stripes.Length - 1)];
        for (int i = 0; i < helpers.Length; i++) (helpers[i] = new Thread(Work) { Name = "Pictures", IsBackground = true }).Start();
        Work();
        foreach (var helper in helpers) helper.Join();
        return worst;
    }

    private SKCodecResult Read(int stripe, SKBitmap into)
    {
        int high = stripes[0].Info.Height, from = Row(stripe), to = Row(stripe + 1);
        return stripes[stripe].GetPixels(into.Info.WithSize(into.Width, to - from), into.GetAddress(0, from), into.RowBytes, SKCodecOptions.Default);

        int Row(int number) => number == stripes.Length ? into.Height : (int)((long)number * high * into.Height / Height);
    }

    public void Dispose()
    {
        foreach (var stripe in stripes) stripe.Dispose();
        file.Dispose();
    }
}
