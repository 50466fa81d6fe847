using System.Security.Cryptography;
using System.Text;
using Emberwild.Services;

namespace Emberwild.Desktop;

/// <summary>Proves to friends' servers that this is the same computer. Each sees one of its own, so none can pose as the player at another.</summary>
internal static class ComputerSecret
{
    private const int Bytes = 32;

    /// <param name="folder">where it is kept; without one it lasts as long as the game</param>
    public static string For(Invitation server, string? folder)
    {
        byte[] secret = folder is null ? RandomNumberGenerator.GetBytes(Bytes) : Read(Path.Combine(folder, "secret"));
        return Convert.ToHexStringLower(HMACSHA256.HashData(secret, Encoding.ASCII.GetBytes(server.Fingerprint)));
    }

    private static byte[] Read(string file)
    {
        if (new FileInfo(file) is { Exists: true, Length: Bytes }) return File.ReadAllBytes(file);
        byte[] made = RandomNumberGenerator.GetBytes(Bytes);
        PrivateFile.Write(file, made);
        return made;
    }
}
