using System.Globalization;
using Emberwild.Services;

namespace Emberwild.Desktop;

/// <summary>What was asked for when the program was started.</summary>
internal sealed record Options
{
    public const string Help = """
        Options:
          --data FOLDER         keeps settings and saves there
          --size WxH            opens the window in this size
          --silent              plays no sound
          --seed NUMBER         draws the same chances again
          --server INVITATION   adds a friend's server to the choices at sign-in
        """;

    public string Data { get; private init; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Emberwild");

    public (int Width, int Height)? Size { get; private init; }
    public bool Silent { get; private init; }
    public ulong? Seed { get; private init; }
    public Invitation? Server { get; init; }

    /// <exception cref="OptionException">Says which one can't be understood.</exception>
    public static Options Read(string[] words)
    {
        var options = new Options();
        for (int i = 0; i < words.Length; i++)
        {
            string name = words[i];
            string Value() => ++i < words.Length ? words[i] : throw new OptionException($"{name} wants a value.");
            options = name switch
            {
                "--data" => options with { Data = ReadFolder(Value()) },
                "--size" => options with { Size = ReadSize(Value()) },
                "--silent" => options with { Silent = true },
                "--server" => options with { Server = ReadInvitation(Value()) },
                "--seed" => options with { Seed = ReadSeed(Value()) },
                _ => throw new OptionException($"{name} isn't an option."),
            };
        }
        return options;
    }

    private static string ReadFolder(string text)
    {
        try { return Path.GetFullPath(text); }
        catch (ArgumentException) { throw new OptionException($"\"{text}\" isn't a folder."); }
    }

    private static (int, int) ReadSize(string text)
    {
        var parts = text.Split('x');
        return parts.Length == 2 && IsLength(parts[0], out int width) && IsLength(parts[1], out int height)
            ? (width, height)
            : throw new OptionException($"{text} isn't a size: write 1280x720.");
    }

    private static bool IsLength(string text, out int length) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out length) && length is > 0 and <= 16384;

    private static Invitation ReadInvitation(string text) =>
        Invitation.Read(text) ?? throw new OptionException($"{text} isn't an invitation: copy the whole line that the server has printed.");

    private static ulong ReadSeed(string text) =>
        ulong.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out ulong seed) ? seed : throw new OptionException($"{text} isn't a number.");
}

internal sealed class OptionException(string message) : Exception(message);
