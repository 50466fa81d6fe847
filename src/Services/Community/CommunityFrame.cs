using System.Globalization;

namespace Emberwild.Services;

/// <summary>One message of the community's connection: {"PACKET":"5","BODY":"…"} with the body's JSON in Base64.</summary>
/// <param name="Body">an object; null when none came or it can't be read as one</param>
public sealed record CommunityFrame(CommunityPacketId Packet, Json? Body)
{
    public string Write()
    {
        var frame = Json.Object();
        frame["PACKET"] = ((int)Packet).ToString(CultureInfo.InvariantCulture);
        frame["BODY"] = Convert.ToBase64String((Body ?? Json.Object()).ToUtf8().Span);
        return frame.ToString();
    }

    /// <summary>Null for anything that isn't a frame.</summary>
    public static CommunityFrame? Read(string text)
    {
        if (!Json.TryParse(text, out var frame) || frame.Kind != JsonKind.Object) return null;
        string body = frame["BODY"].AsText;
        byte[] bytes = new byte[body.Length];
        if (!Convert.TryFromBase64String(body, bytes, out int length)) return null;
        return new((CommunityPacketId)frame["PACKET"].AsInt, ReadBody(bytes.AsSpan(0, length)));
    }

    private static Json? ReadBody(ReadOnlySpan<byte> utf8)
    {
        try { return Json.Parse(utf8) is { Kind: JsonKind.Object } body ? body : null; }
        catch (FormatException) { return null; }
    }
}
