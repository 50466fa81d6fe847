using System.Globalization;

namespace Emberwild.Services;

/// <summary>Where a friend's server is, and by which certificate it is known: "nest.example:2021/6F1D…".</summary>
/// <param name="Fingerprint">SHA-256 of the certificate in 64 hexadecimal digits</param>
public sealed record Invitation(string Host, int Port, string Fingerprint)
{
    private const int Digits = 64;

    /// <summary>Null for anything else.</summary>
    public static Invitation? Read(string text)
    {
        int slash = text.LastIndexOf('/'), colon = text.LastIndexOf(':');
        if (colon < 1 || slash < colon) return null;
        var (host, port, fingerprint) = (text[..colon], text[(colon + 1)..slash], text[(slash + 1)..].Trim().ToUpperInvariant());
        return Uri.CheckHostName(host.Trim('[', ']')) != UriHostNameType.Unknown
            && int.TryParse(port, NumberStyles.None, CultureInfo.InvariantCulture, out int number) && number is > 0 and <= 65535
            && fingerprint.Length == Digits && fingerprint.All(char.IsAsciiHexDigit) ? new(host, number, fingerprint) : null;
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Host}:{Port}/{Fingerprint}");
}
