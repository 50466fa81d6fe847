using System.Net;
using Microsoft.AspNetCore.Connections;

namespace Emberwild.Server;

/// <summary>Whoever comes with thousands of lines from one address leaves room for those who come from elsewhere.</summary>
/// <param name="most">lines from one address</param>
internal sealed class Doors(int most)
{
    private const int OwnBytes = 8;

    private readonly Lock gate = new();
    private readonly Dictionary<IPAddress, int> inside = [];

    public ConnectionDelegate Guard(ConnectionDelegate next) => async connection =>
    {
        var address = HouseOf((connection.RemoteEndPoint as IPEndPoint)?.Address ?? IPAddress.None);
        try
        {
            if (Change(address, 1) <= most) await next(connection);
            else connection.Abort();
        }
        finally { Change(address, -1); }
    };

    /// <summary>Whoever has one address of the newer kind has millions beside it.</summary>
    public static IPAddress HouseOf(IPAddress address)
    {
        if (address.IsIPv4MappedToIPv6) return address.MapToIPv4();
        byte[] bytes = address.GetAddressBytes();
        return bytes.Length > OwnBytes ? new([.. bytes[..OwnBytes], .. new byte[bytes.Length - OwnBytes]]) : address;
    }

    private int Change(IPAddress address, int by)
    {
        lock (gate)
        {
            int now = inside.GetValueOrDefault(address) + by;
            if (now == 0) inside.Remove(address);
            else inside[address] = now;
            return now;
        }
    }
}
