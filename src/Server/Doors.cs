using System.Net;
using Microsoft.AspNetCore.Connections;

namespace Emberwild.Server;

/// <summary>
/// The lines from outside. While there is room anybody may take her time. Where it is crowded one makes way for each that comes, and
/// always of the house that has most: whoever comes with thousands keeps out nobody from elsewhere.
/// </summary>
/// <param name="mostSilent">who haven't said yet who they are</param>
/// <param name="mostGuests">who have</param>
internal sealed class Doors(TimeProvider time, int mostSilent, int mostGuests)
{
    private const int OwnBytes = 8;

    private readonly Lock gate = new();
    private readonly Room silent = new(mostSilent), guests = new(mostGuests);
    private readonly Ledger<IPAddress, Greetings> greetings = new(time, static house => house.AreForgotten);
    private int sentAway;

    /// <summary>How many have made way since this was last asked.</summary>
    public int CountSentAway() => Interlocked.Exchange(ref sentAway, 0);

    public ConnectionDelegate Guard(ConnectionDelegate next) => async connection =>
    {
        var caller = new Caller(HouseOf((connection.RemoteEndPoint as IPEndPoint)?.Address ?? IPAddress.None), connection.Abort);
        connection.Features.Set(caller);
        // Who has been silent for longest has least to say.
        Enter(silent, caller, static largest => largest.First!.Value);
        try
        {
            if (await greetings.Find(caller.House, () => new Greetings(time)).WaitAsync(connection.ConnectionClosed)) await next(connection);
        }
        finally
        {
            lock (gate) caller.Room?.Remove(caller);
        }
    };

    /// <summary>She has said who she is. Where all houses have as many lines as hers, those who are here already stay.</summary>
    public void LetIn(Caller caller) =>
        Enter(guests, caller, largest => largest.Count > caller.Place!.List!.Count ? largest.Last!.Value : caller);

    private void Enter(Room room, Caller caller, Func<LinkedList<Caller>, Caller> choose)
    {
        Caller other;
        lock (gate)
        {
            caller.Room?.Remove(caller);
            room.Add(caller);
            if (!room.IsTooFull) return;
            room.Remove(other = choose(room.LargestHouse));
        }
        Interlocked.Increment(ref sentAway);
        other.SendAway();
    }

    /// <summary>Whoever has one address of the newer kind has millions beside it.</summary>
    public static IPAddress HouseOf(IPAddress address)
    {
        if (address.IsIPv4MappedToIPv6) return address.MapToIPv4();
        byte[] bytes = address.GetAddressBytes();
        return bytes.Length > OwnBytes ? new([.. bytes[..OwnBytes], .. new byte[bytes.Length - OwnBytes]]) : address;
    }

    /// <summary>Whoever is at the other end of a line.</summary>
    /// <param name="sendAway">ends the line</param>
    public sealed class Caller(IPAddress house, Action sendAway)
    {
        public IPAddress House => house;
        public Action SendAway => sendAway;
        public Room? Room { get; set; }
        public LinkedListNode<Caller>? Place { get; set; }
    }

    public sealed class Room(int most)
    {
        private readonly Dictionary<IPAddress, LinkedList<Caller>> houses = [];
        private int count;

        public bool IsTooFull => count > most;
        public LinkedList<Caller> LargestHouse => houses.Values.MaxBy(static house => house.Count)!;

        public void Add(Caller caller)
        {
            if (!houses.TryGetValue(caller.House, out var house)) houses[caller.House] = house = [];
            (caller.Room, caller.Place) = (this, house.AddLast(caller));
            count++;
        }

        public void Remove(Caller caller)
        {
            var house = houses[caller.House];
            house.Remove(caller.Place!);
            if (house.Count == 0) houses.Remove(caller.House);
            caller.Room = null;
            count--;
        }
    }
}
