using Emberwild.Engine;
using Emberwild.Game;

namespace Emberwild.Desktop;

/// <summary>What a box of the system says, where the game and its texts aren't at hand. The log keeps the English words.</summary>
internal sealed record BoxText(string English, string Korean)
{
    /// <summary>Linux leaves boxes to the program zenity. Where that is missing, they are drawn in letters that leave out all Korean ones.</summary>
    private static readonly bool KnowsKorean = !OperatingSystem.IsLinux()
        || (Environment.GetEnvironmentVariable("PATH") ?? "").Split(Path.PathSeparator).Any(static folder => File.Exists(Path.Combine(folder, "zenity")));

    /// <summary>As the player has chosen, or as her computer speaks.</summary>
    public string For(Preferences preferences) =>
        KnowsKorean && BackendClient.FindLanguage(preferences, DesktopSystem.PreferredLanguage()) == ELanguage.KOR ? Korean : English;
}
