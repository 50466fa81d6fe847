using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Emberwild.Game;
using Emberwild.Services;
using Npgsql;

namespace Emberwild.Server;

internal sealed record Options
{
    public static readonly string Help = $"""
        Options:
          --data FOLDER    keeps all adventures and the certificate there
          --address NAME   what friends reach this computer by: its name or number. Stays for later starts
          --port NUMBER    listens there instead of at 2021. Stays as well
          --only ADDRESS   listens to one address of this computer only
          --postgres TEXT  keeps the adventures in a PostgreSQL, which other servers may share: "Host=nest;Database=emberwild"
          --name NAME      what this server is called among those that share one
          --holds NAMES    looks after these databases for all who share it: "shard-100-1,shard-100-2"

        The invitation leads to this computer's number in its own network, where only the same house finds it. For friends elsewhere let
        the router pass the port on to this computer, and say with --address what the router is called outside: its name or number.
        What stays lies in {KeptFile} beside the adventures. Delete that file to take it back.

        Several computers can carry one world. Start a server on each, with the same --postgres, a --name of its own and copies
        of the first one's server.pfx and word.txt in its folder. Friends may come to any of them. Their work is spread by --holds: give each
        some of shard-100-1 to shard-100-{BackendClient.Shards}, where adventures lie, of login-100 and of community-100, the chat. While one is away,
        another does its work. One that has lost its folder gets both files back by its --name. Keep the password of PostgreSQL in the
        variable PGPASSWORD, where nobody else sees it.

        While it runs, its window understands:
        {Keeper.Words}
        """;

    private const string KeptFile = "options.txt";
    private const int UsualPort = 2021;

    /// <summary>What friends' games use.</summary>
    private static readonly string[] Databases =
        [Endpoints.Login(Endpoints.Global), Endpoints.Community(Endpoints.Global),
            .. Enumerable.Range(1, BackendClient.Shards).Select(static number => Endpoints.Shard(Endpoints.Global, number))];

    public string Data { get; init; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
            "Emberwild", "server");

    public string? Address { get; init; }
    public int Port { get; init; } = UsualPort;
    public IPAddress Only { get; init; } = IPAddress.Any;

    /// <summary>How to reach it. Null keeps the adventures in a file.</summary>
    public string? Postgres { get; init; }
    public string Name { get; init; } = string.Concat(Environment.MachineName.Select(static letter => char.IsAsciiLetterOrDigit(letter) ? letter : '-'));

    /// <summary>Far more than ever play, and as many as anybody's save can bear.</summary>
    public int MostAccounts { get; init; } = 50_000;

    /// <summary>Lines on which nobody has said yet who she is. Beyond these the longest silent makes way.</summary>
    public int MostSilent { get; init; } = 3000;

    /// <summary>For these, games open a line of their own to this server.</summary>
    public string[] Holds { get; init; } = [];

    /// <summary>What is typed now comes before what stays of earlier starts.</summary>
    /// <exception cref="OptionException">Says which one can't be understood.</exception>
    public static Options Read(string[] words)
    {
        string kept = Read(new Options(), words).KeptIn;
        if (!File.Exists(kept)) return Read(new Options(), words);
        try { return Read(Read(new Options(), File.ReadAllText(kept).Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)), words); }
        catch (OptionException e) { throw new OptionException($"{e.Message} That stands in {kept}: delete the file, and start anew."); }
    }

    private static Options Read(Options options, string[] words)
    {
        for (int i = 0; i < words.Length; i += 2)
        {
            string value = i + 1 < words.Length ? words[i + 1] : throw new OptionException($"{words[i]} wants a value.");
            options = words[i] switch
            {
                "--data" when value.Length > 0 => options with { Data = Path.GetFullPath(value) },
                "--address" when ReadAddress(value) is { } address => options with { Address = address },
                "--port" when ushort.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out ushort port) => options with { Port = port },
                "--only" when IPAddress.TryParse(value, out var address) => options with { Only = address },
                "--postgres" when IsSource(value) => options with { Postgres = value },
                "--name" when Account.IsValidId(value) => options with { Name = value },
                "--holds" when value.Split(',') is var names && names.All(Databases.Contains) => options with { Holds = names },
                "--data" or "--address" or "--port" or "--only" or "--postgres" or "--name" or "--holds" =>
                    throw new OptionException($"{words[i]} can't be {(value.Length > 0 ? value : "empty")}."),
                _ => throw new OptionException($"{words[i]} isn't an option."),
            };
        }
        return options;
    }

    /// <summary>Of the PostgreSQL, as far as it is given here. Empty for a file, which is the keeper's own already.</summary>
    public string FindPassword() =>
        Postgres is { } source ? new NpgsqlConnectionStringBuilder(source).Password ?? Environment.GetEnvironmentVariable("PGPASSWORD") ?? "" : "";

    public bool ListensToAll => Only.Equals(IPAddress.Any) || Only.Equals(IPAddress.IPv6Any);

    /// <summary>Numbers of the newer kind find in only where somebody listens for them.</summary>
    public IPAddress Listens => Only.Equals(IPAddress.Any) && IPAddress.TryParse(Address, out var number) && number.AddressFamily == AddressFamily.InterNetworkV6
        ? IPAddress.IPv6Any : Only;

    public string KeptIn => Path.Combine(Data, KeptFile);

    /// <summary>What friends know the server by needn't be typed at each start.</summary>
    /// <returns>what stays from now on, or nothing if that was so before</returns>
    public string Keep()
    {
        string kept = string.Join(' ', [.. Address is null ? [] : (string[])["--address", Address],
            .. Port == UsualPort ? [] : (string[])["--port", Port.ToString(CultureInfo.InvariantCulture)]]);
        if (kept == (File.Exists(KeptIn) ? File.ReadAllText(KeptIn) : "")) return "";
        if (kept.Length == 0) File.Delete(KeptIn);
        else PrivateFile.Write(KeptIn, Encoding.UTF8.GetBytes(kept));
        return kept;
    }

    /// <returns>null for what leads nowhere: a number of the newer kind can hold for one line of one computer only</returns>
    private static string? ReadAddress(string text) =>
        IPAddress.TryParse(text, out var number) && number.AddressFamily == AddressFamily.InterNetworkV6
            ? number.IsIPv6LinkLocal ? null : number.ToString()
            : Uri.CheckHostName(text) is UriHostNameType.Dns or UriHostNameType.IPv4 ? text : null;

    private static bool IsSource(string text)
    {
        try { return new NpgsqlConnectionStringBuilder(text).Host is { Length: > 0 }; }
        catch (ArgumentException) { return false; }
    }
}

internal sealed class OptionException(string message) : Exception(message);
