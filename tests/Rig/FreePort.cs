using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;

namespace Emberwild.Rig;

/// <summary>Below those that the system gives to whoever asks for any: these take none away before it is opened, or opened again.</summary>
public static class FreePort
{
    public static int Find()
    {
        while (true)
        {
            int port = RandomNumberGenerator.GetInt32(20_000, 30_000);
            using var listener = new TcpListener(IPAddress.Loopback, port);
            try
            {
                listener.Start();
                return port;
            }
            catch (SocketException) { }
        }
    }
}
