using System.Security.Cryptography;
using System.Text;

namespace Emberwild.Game;

/// <summary>
/// Texts among the preferences that can't be read or changed by hand. The keys belong to one installation:
/// they are drawn at the first use and stand in a file that only the player's account can read.
/// </summary>
public sealed class SecurePrefs
{
    private const int Iterations = 1000, CheckLength = 32;

    private readonly Preferences preferences;
    private readonly string nameSuffix;
    private readonly byte[] aesKey, aesIv;

    public SecurePrefs(Preferences preferences, string keyFile)
    {
        this.preferences = preferences;
        var secret = Secret.LoadOrDraw(keyFile);
        nameSuffix = Convert.ToBase64String(Derive(secret.NamePhrase, secret.Salt, 16));
        byte[] keys = Derive(secret.ValuePhrase, secret.Salt, 48);
        (aesKey, aesIv) = (keys[..32], keys[32..]);
    }

    private static byte[] Derive(string phrase, byte[] salt, int length) =>
        Rfc2898DeriveBytes.Pbkdf2(phrase, salt, Iterations, HashAlgorithmName.SHA1, length);

    public void SetString(string key, string value) => preferences.Set(NameOf(key), Encrypt(value + Md5Hex(value)));

    /// <summary>An entry that is missing, damaged or empty gives the default.</summary>
    public string GetString(string key, string defaultValue)
    {
        string text = Decrypt(preferences.GetText(NameOf(key)));
        if (text.Length <= CheckLength) return defaultValue;
        string body = text[..^CheckLength];
        return Md5Hex(body) == text[^CheckLength..] ? body : defaultValue;
    }

    private string NameOf(string key) => Md5Hex(key) + nameSuffix;
    private static string Md5Hex(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    private string Encrypt(string text)
    {
        using var aes = Aes.Create();
        aes.Key = aesKey;
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(text), aesIv));
    }

    /// <summary>Empty for what was never encrypted here.</summary>
    private string Decrypt(string text)
    {
        try
        {
            using var aes = Aes.Create();
            aes.Key = aesKey;
            return Encoding.UTF8.GetString(aes.DecryptCbc(Convert.FromBase64String(text), aesIv));
        }
        catch (Exception e) when (e is FormatException or CryptographicException) { return ""; }
    }

    private sealed record Secret(string NamePhrase, string ValuePhrase, byte[] Salt)
    {
        private const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

        public static Secret LoadOrDraw(string file)
        {
            if (File.Exists(file) && File.ReadAllText(file).Split('\n') is [{ Length: 40 } name, { Length: 32 } value, { Length: 16 } salt]
                && salt.All(char.IsAsciiHexDigit))
                return new Secret(name, value, Convert.FromHexString(salt));
            var drawn = new Secret(RandomNumberGenerator.GetString(Letters, 40),
                RandomNumberGenerator.GetHexString(32, lowercase: true), RandomNumberGenerator.GetBytes(8));
            drawn.Save(file);
            return drawn;
        }

        private void Save(string file)
        {
            var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
            // On Windows the player's own folder is closed to others already.
            if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            File.Delete(file);
            using var writer = new StreamWriter(file, options);
            writer.Write($"{NamePhrase}\n{ValuePhrase}\n{Convert.ToHexStringLower(Salt)}");
        }
    }
}
