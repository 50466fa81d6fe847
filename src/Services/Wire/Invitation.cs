using System.Globalization;
using System.Text.RegularExpressions;

namespace Emberwild.Services;

/// <summary>Where a friend's server is, by which certificate it is known, and the word that lets newcomers in: "nest.example:2021/6F1D…/HONEYPOT".</summary>
/// <param name="Fingerprint">SHA-256 of the certificate in 64 hexadecimal digits</param>
/// <param name="Word">Empty in older invitations, which go on for whoever has an account there.</param>
public sealed partial record Invitation(string Host, int Port, string Fingerprint, string Word = "")
{
    /// <summary>Finds it in whatever a friend has passed on: the bare invitation, the line that the server printed, or a whole letter around it.</summary>
    /// <returns>null when there is none</returns>
    public static Invitation? Read(string text)
    {
        if (Form().Match(text) is not { Success: true, Groups: var parts } || Uri.CheckHostName(parts["host"].Value.Trim('[', ']')) == UriHostNameType.Unknown)
            return null;
        int port = int.Parse(parts["port"].Value, NumberStyles.None, CultureInfo.InvariantCulture);
        return port is > 0 and <= 65535
            ? new(parts["host"].Value, port, parts["fingerprint"].Value.ToUpperInvariant(), parts["word"].Value.ToUpperInvariant())
            : null;
    }

    /// <summary>A part of one was copied: its beginning or its end.</summary>
    public static bool IsPiece(string text) => Piece().IsMatch(text);

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Host}:{Port}/{Fingerprint}") + (Word.Length > 0 ? "/" + Word : "");

    [GeneratedRegex(@"(?<host>[\w.:\[\]-]{1,255}):(?<port>[0-9]{1,5})/(?<fingerprint>[0-9A-Fa-f]{64})(?![0-9A-Za-z])(/(?<word>[0-9A-Za-z]+))?",
        RegexOptions.ExplicitCapture | RegexOptions.CultureInvariant)]
    private static partial Regex Form();

    [GeneratedRegex(":[0-9]{1,5}/[0-9A-Fa-f]{4}|[0-9A-Fa-f]{20}")]
    private static partial Regex Piece();
}
