using System.Security.Cryptography;

namespace Emberwild.Server;

/// <summary>Keeps from those who may look into a database, or into a copy of it, what nobody but the server may know.</summary>
internal static class Padlock
{
    private const int Rounds = 100_000, SaltBytes = 16, TagBytes = 16, KeyBytes = 32, Head = SaltBytes + TagBytes;

    /// <summary>A new salt makes a new key each time, so nothing else has to differ.</summary>
    private static readonly byte[] Nonce = new byte[AesGcm.NonceByteSizes.MaxSize];

    public static string Lock(ReadOnlySpan<byte> open, string password)
    {
        byte[] locked = new byte[Head + open.Length];
        RandomNumberGenerator.Fill(locked.AsSpan(0, SaltBytes));
        using var key = KeyOf(password, locked);
        key.Encrypt(Nonce, open, locked.AsSpan(Head), locked.AsSpan(SaltBytes, TagBytes));
        return Convert.ToBase64String(locked);
    }

    /// <summary>Null when it was locked with another password.</summary>
    public static byte[]? Open(string text, string password)
    {
        byte[] locked = Convert.FromBase64String(text), open = new byte[locked.Length - Head];
        using var key = KeyOf(password, locked);
        try { key.Decrypt(Nonce, locked.AsSpan(Head), locked.AsSpan(SaltBytes, TagBytes), open); }
        catch (AuthenticationTagMismatchException) { return null; }
        return open;
    }

    private static AesGcm KeyOf(string password, byte[] locked) =>
        new(Rfc2898DeriveBytes.Pbkdf2(password, locked.AsSpan(0, SaltBytes), Rounds, HashAlgorithmName.SHA256, KeyBytes), TagBytes);
}
