using System.Runtime.InteropServices;

namespace Emberwild.Engine;

/// <summary>What the game may know of the computer and ask of it. This one has no desktop around it; the window's has.</summary>
public class SystemInfo(Preferences preferences)
{
    private const string DeviceKey = "DeviceId";

    /// <summary>The player's language in two letters, as the system says it.</summary>
    public virtual string Language => "en";

    public string Version { get; } = typeof(SystemInfo).Assembly.GetName().Version!.ToString(3);

#if DEBUG
    public bool IsDebugBuild { get; init; } = true;
#else
    public bool IsDebugBuild { get; init; }
#endif

    public string Model { get; } = $"{(OperatingSystem.IsMacOS() ? "Mac" : "PC")} {RuntimeInformation.OSArchitecture}";
    public string SystemName { get; } = RuntimeInformation.OSDescription;

    /// <summary>Drawn at the first question and kept: says nothing about the computer or its owner.</summary>
    public string DeviceId
    {
        get
        {
            if (!preferences.Has(DeviceKey)) preferences.Set(DeviceKey, Guid.NewGuid().ToString("N"));
            return preferences.GetText(DeviceKey);
        }
    }

    /// <summary>Wanted drawings in a second. The window draws 60 or 30, whichever is nearer; the game always runs at 60 frames.</summary>
    public int FrameRate { get; set; } = 60;

    /// <summary>The game fills the whole screen. Without a window it is only remembered.</summary>
    public virtual bool FullScreen { get; set; }

    public bool KeepsScreenLit { get; set; }

    public virtual string Clipboard { get; set; } = "";

    /// <summary>The folder of the player's own files. Empty without a desktop.</summary>
    public virtual string Documents => "";

    /// <summary>Lets the player choose a folder; none when she thinks better of it. Faults when the system can't ask her.</summary>
    public virtual Task<string?> ChooseFolderAsync(string first) => Task.FromException<string?>(new NotSupportedException("There is no desktop."));

    /// <summary>Opens a web page or a new mail. Anything else, a file or a program, is refused.</summary>
    public bool Open(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https" or "mailto" && Launch(uri);

    protected virtual bool Launch(Uri address) => false;
}
