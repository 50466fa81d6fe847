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

    /// <summary>0 when nothing is known.</summary>
    public long Read()
    {
        try
        {
            string[] lines = File.Exists(file) ? File.ReadAllText(file).Split('\n') : [];
            if (lines.Length < 2 || lines[0] != lines[1] || lines[0].Split(' ') is not [var all, var lasting, var boot]) return 0;
            durable = Number(lasting);
            return time.Boot.Length > 0 && boot == time.Boot ? Number(all) : durable;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return 0; }
    }

    public void Write(long saves, bool lasting)
    {
        durable = lasting ? saves : Math.Min(durable, saves);
        string line = string.Create(CultureInfo.InvariantCulture, $"{saves:D19} {durable:D19} {time.Boot}\n");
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
