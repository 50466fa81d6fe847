using System.Runtime.InteropServices;
using Emberwild.Engine;
using SDL;
using static SDL.SDL3;

namespace Emberwild.Desktop;

/// <summary>The player's desktop: language, clipboard and browser.</summary>
internal sealed unsafe class DesktopSystem(Preferences preferences) : SystemInfo(preferences)
{
    public override string Language { get; } = PreferredLanguage();

    public override string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    /// <summary>Opens while the game is being made.</summary>
    public GameWindow? Window { get; set; }

    public override bool FullScreen
    {
        get => Window is { FullScreen: true };
        set { if (Window is { } window) window.FullScreen = value; }
    }

    protected override bool Launch(Uri address) => SDL_OpenURL(address.AbsoluteUri);

    private static string PreferredLanguage()
    {
        using var locales = SDL_GetPreferredLocales();
        return locales is { Count: > 0 } ? Marshal.PtrToStringUTF8((nint)locales[0].language) ?? "en" : "en";
    }
}
