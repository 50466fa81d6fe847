/*
 * Carries bytes both ways between a loopback port of its own and the target port, with one
 * outgoing connection for each game that comes in. The constructor starts AcceptAsync, which hands
 * each newcomer to a JoinAsync of its own, and nobody awaits either. Cut closes the joined ends
 * kept in the locked list and turns newcomers away until Mend, while the listener keeps its port.
 */
using System.Net;
using System.Net.Sockets;
using Emberwild.Services;

namespace Emberwild.Server.Tests;

/// <summary>A line between games and a server that can be cut at any byte.</summary>
internal sealed class Cable : IDisposable
{
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly List<TcpClient> ends = [];
    private readonly int target;
    private volatile bool isCut;

    public Cable(int target)
    {
        this.target = target;
        listener.Start();
        _ = AcceptAsync();
    }

    public Invitation To(Invitation server) => server with { Port = ((IPEndPoint)listener.LocalEndpoint).Port };

    public void Cut()
    {
        // Set before the ends are closed, so that a game which dials again at once is dropped by
        // JoinAsync.
        isCut = true;
        lock (ends)
        {
            foreach (var end in ends) end.Dispose();
            ends.Clear();
        }
    }

    public void Mend() => isCut = false;

    private async Task AcceptAsync()
    {
        while (true)
        {
            TcpClient near;
            try { near = await listener.AcceptTcpClientAsync(); }
            catch (Exception e) when (e is SocketException or ObjectDisposedException) { return; }
            _ = JoinAsync(near);
        }
    }

    private async Task JoinAsync(TcpClient near)
    {
        using (near)
        using (var far = new TcpClient())
        {
            try
            {
                if (isCut) return;
                await far.ConnectAsync(IPAddress.Loopback, target);
                lock (ends) ends.AddRange([near, far]);
                // Whichever direction stops first ends the wait, and the using blocks then close
                // both ends.
                await Task.WhenAny(near.GetStream().CopyToAsync(far.GetStream()), far.GetStream().CopyToAsync(near.GetStream()));
            }
            catch (Exception e) when (e is SocketException or IOException or ObjectDisposedException or InvalidOperationException) { }
        }
    }

    public void Dispose()
    {
        listener.Dispose();
        Cut();
    }
}
