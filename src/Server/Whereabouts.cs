using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Emberwild.Server;

/// <summary>Where friends find this computer: at what its keeper has said, or else at its own number in the network, which may change.</summary>
internal sealed class Whereabouts
{
    private readonly Options options;
    private readonly Func<IEnumerable<Number>> find;
    private Number? own;

    /// <param name="former">where it was when it was last open</param>
    /// <param name="find">tells the numbers that it has just now</param>
    public Whereabouts(Options options, string? former, Func<IEnumerable<Number>>? find = null)
    {
        (this.options, this.find, Host) = (options, find ?? FindNumbers, former ?? $"{IPAddress.Loopback}");
        Look();
    }

    public string Host { get; private set; }

    /// <summary>A number stays for as long as it leads here as well as any other. While there is no network, nobody needs another one.</summary>
    /// <returns>whether friends have to look elsewhere than before</returns>
    public bool Look()
    {
        string before = Host;
        if (options.Address is { } given) Host = given;
        else if (!options.ListensToAll) Host = options.Only.ToString();
        else if (find().ToArray() is { Length: > 0 } all)
        {
            int best = all.Max(static one => one.Worth);
            if (own is null || (best >= own.Worth && !all.Any(one => one.Address.Equals(own.Address) && one.Worth == best)))
                own = all.First(one => one.Worth == best);
            Host = own.Address.ToString();
        }
        return Host != before;
    }

    /// <summary>Who doesn't find in there, for whoever keeps the server. Null where that can't be told from the number.</summary>
    public string? Limit()
    {
        const string Elsewhere = "For friends elsewhere see \"Read me.txt\" or --help.";
        if (options.Address is null && options.ListensToAll && own is null) return "This computer is in no network now. Until it is, nobody finds in.";
        bool isNumber = IPAddress.TryParse(Host, out var number);
        if (Host == "localhost" || (isNumber && IPAddress.IsLoopback(number!)))
            return $"{Host} can be reached from this computer only. With another --address, and without --only, friends find in.";
        if (!isNumber) return null;
        if (find().FirstOrDefault(one => one.Address.Equals(number)) is { IsHouse: false } line)
            return $"{Host} belongs to the line \"{line.Line}\": only who is on that line, too, finds in. {Elsewhere}";
        return IsPrivate(number!) ? $"{Host} can be reached from this house only. {Elsewhere}" : null;
    }

    private static bool IsPrivate(IPAddress number) => number.IsIPv6UniqueLocal || number.GetAddressBytes()
        is [10, _, _, _] or [172, >= 16 and < 32, _, _] or [192, 168, _, _] or [169, 254, _, _] or [100, >= 64 and < 128, _, _];

    private static IEnumerable<Number> FindNumbers()
    {
        try
        {
            return
            [
                .. from line in NetworkInterface.GetAllNetworkInterfaces()
                where line.OperationalStatus is OperationalStatus.Up or OperationalStatus.Unknown && line.NetworkInterfaceType != NetworkInterfaceType.Loopback
                let properties = line.GetIPProperties()
                from one in properties.UnicastAddresses
                where one.Address.AddressFamily == AddressFamily.InterNetwork
                select new Number(one.Address, line.Name, properties.GatewayAddresses.Count > 0,
                    line.NetworkInterfaceType is NetworkInterfaceType.Ethernet or NetworkInterfaceType.Wireless80211 or NetworkInterfaceType.GigabitEthernet),
            ];
        }
        // A line went while it was looked at. On Linux that may show as an address without a single number.
        catch (Exception e) when (e is NetworkInformationException or ArgumentException) { return []; }
    }

    /// <param name="HasRouter">leads further than to its neighbours</param>
    /// <param name="IsHouse">is no line to elsewhere, as to an office</param>
    internal sealed record Number(IPAddress Address, string Line, bool HasRouter, bool IsHouse)
    {
        /// <summary>A computer gives itself such a number when nobody else does.</summary>
        private bool IsMakeshift => Address.GetAddressBytes() is [169, 254, ..];

        public int Worth => IsMakeshift ? 0 : 1 + (HasRouter ? 2 : 0) + (IsHouse ? 1 : 0);
    }
}
