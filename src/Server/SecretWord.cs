using System.Security.Cryptography;
using System.Text;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>
/// Lets newcomers in. Made at the first start; a new one comes by deleting this file alone, and then only old friends find in with the
/// old one.
/// </summary>
internal static class SecretWord
{
    public const int Length = 16;

    public static string Open(string file)
    {
        if (!File.Exists(file)) PrivateFile.Write(file, Encoding.ASCII.GetBytes(RandomNumberGenerator.GetString(OneTimeCode.Alphabet, Length)));
        string word = File.ReadAllText(file).Trim().ToUpperInvariant();
        return word.Length >= Length && word.All(char.IsAsciiLetterOrDigit)
            ? word
            : throw new IOException($"{file} is damaged. Delete it, and the next invitation has a new word.");
    }

    /// <summary>Takes as long for a word that is nearly right.</summary>
    public static bool Is(string word, string told) => CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(word), Encoding.UTF8.GetBytes(told));
}
