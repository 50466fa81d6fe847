using System.Globalization;
using System.Text;
using Microsoft.Win32.SafeHandles;

namespace Emberwild.Backend;

/// <summary>
/// Tells beside a save how many commits it must hold: after a kill all, after a restart of the computer only the
/// durable ones, since a power cut may take what came later. Written twice: a wrong bit here accuses no sound save.
/// </summary>
internal sealed class SaveCount(string file, ComputerTime time) : IDisposable
{
    private SafeFileHandle? handle;
    private long durable;

    /// <summary>How many there have ever been. 0 when nothing is known.</summary>
    public long All { get; private set; }

    /// <summary>With fewer something was lost.</summary>
    public long Least { get; private set; }

    /// <summary>
    /// How many the save held when its log was last empty. No kill and no power cut takes away any of these: a sound save with fewer
    /// is an older one that somebody has laid there.
    /// </summary>
    public long Settled { get; private set; }

    public void Read()
    {
        (All, Least, Settled, durable) = (0, 0, 0, 0);
        try
        {
            string[] lines = File.Exists(file) ? File.ReadAllText(file).Split('\n') : [];
            // The third number is younger than the others.
            if (lines.Length < 2 || lines[0] != lines[1] || lines[0].Split(' ') is not [var all, var lasting, .. { Length: 1 or 2 } rest]) return;
            (All, durable) = (Number(all), Number(lasting));
            Least = time.Boot.Length > 0 && rest[^1] == time.Boot ? All : durable;
            if (rest.Length > 1) Settled = Number(rest[0]);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { }
    }

    public void Write(long saves, bool lasting)
    {
        (All, durable, Settled) = (saves, lasting ? saves : Math.Min(durable, saves), Math.Min(Settled, saves));
        Write();
    }

    /// <summary>All is in the save itself now, and safe.</summary>
    public void Settle(long saves)
    {
        All = durable = Settled = saves;
        Write();
    }

    private void Write()
    {
        string line = string.Create(CultureInfo.InvariantCulture, $"{All:D19} {durable:D19} {Settled:D19} {time.Boot}\n");
        try
        {
            handle ??= File.OpenHandle(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.ReadWrite | FileShare.Delete);
            RandomAccess.Write(handle, Encoding.ASCII.GetBytes(line + line), 0);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The save itself is stored. An older count only guards less of it.
        }
    }

    private static long Number(string text) => long.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out long number) ? number : 0;

    public void Dispose() => handle?.Dispose();
}
