using System.Net;
using Microsoft.AspNetCore.Connections;

namespace Emberwild.Server;

/// <summary>
/// The lines from outside. While there is room anybody may take her time. Where it is crowded one makes way for each that comes, and
/// always of the house that has most: whoever comes with thousands keeps out nobody from elsewhere.
/// </summary>
/// <param name="mostSilent">who haven't said yet who they are, of strangers and of others each</param>
/// <param name="mostGuests">who have</param>
/// <param name="isKnown">whether somebody was let in from a house before</param>
internal sealed class Doors(TimeProvider time, int mostSilent, int mostGuests, Func<IPAddress, bool> isKnown)
{
    private const int OwnBytes = 7;

    private readonly Lock gate = new();
    private readonly Room strangers = new(mostSilent), friends = new(mostSilent), guests = new(mostGuests);
    private readonly Greetings greetings = new(time, isKnown);
    private int sentAway;

    /// <summary>How many have made way since this was last asked.</summary>
    public int CountSentAway() => Interlocked.Exchange(ref sentAway, 0);

    public ConnectionDelegate Guard(ConnectionDelegate next) => async connection =>
    {
        var caller = new Caller(HouseOf((connection.RemoteEndPoint as IPEndPoint)?.Address ?? IPAddress.None), connection.Abort);
        connection.Features.Set(caller);
        // Who has been silent for longest has least to say.
        Enter(isKnown(caller.House) ? friends : strangers, caller, static largest => largest.First!.Value);
        try
        {
            if (await greetings.WaitAsync(caller.House, connection.ConnectionClosed)) await next(connection);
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

    /// <summary>Whoever has one address of the newer kind has millions beside it: her line often holds all that begin with the same seven bytes.</summary>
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
        /// <summary>Of two that have as many, the one that came first makes way.</summary>
        private readonly OrderedDictionary<IPAddress, LinkedList<Caller>> houses = [];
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
