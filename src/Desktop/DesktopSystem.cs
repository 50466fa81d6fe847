/*
 * Answers the game's questions about the desktop through SDL and .NET. Language and documents
 * folder are looked up once, when the object is made, while clipboard and full screen are asked
 * anew each time. Choosing a folder spans two methods: ChooseFolderAsync hands SDL a handle to a
 * pending task, and TakeFolder completes that task when the answer comes.
 */
using System.Runtime.CompilerServices;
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

    /// <summary>
    /// While there is no window this reads as false, and setting it does nothing.
    /// </summary>
    public override bool FullScreen
    {
        get => Window is { FullScreen: true };
        set { if (Window is { } window) window.FullScreen = value; }
    }

    public override string Documents { get; } = Environment.GetFolderPath(Environment.SpecialFolder.MyDocuments, Environment.SpecialFolderOption.DoNotVerify);

    public override Task<string?> ChooseFolderAsync(string first)
    {
        // Continuations are queued elsewhere, so code awaiting the choice doesn't run inside SDL's
        // callback.
        var answer = new TaskCompletionSource<string?>(TaskCreationOptions.RunContinuationsAsynchronously);
        var window = Window is { } open ? open.Handle : null;
        // The handle keeps the answer from being collected while only native code refers to it.
        // TakeFolder frees it.
        SDL_ShowOpenFolderDialog(&TakeFolder, GCHandle.ToIntPtr(GCHandle.Alloc(answer)), window, Directory.Exists(first) ? first : Documents, false);
        return answer.Task;
    }

    /// <summary>Some systems answer on a thread of their own. Without a list there was no window, with an empty one or an empty name no choice.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void TakeFolder(nint data, byte** folders, int filter)
    {
        var handle = GCHandle.FromIntPtr(data);
        var answer = (TaskCompletionSource<string?>)handle.Target!;
        handle.Free();
        if (folders is null) answer.SetException(new NotSupportedException(SDL_GetError()));
        else answer.SetResult(Marshal.PtrToStringUTF8((nint)folders[0]) is { Length: > 0 } folder ? folder : null);
    }

    protected override bool Launch(Uri address) => SDL_OpenURL(address.AbsoluteUri);

    public static string PreferredLanguage()
    {
        using var locales = SDL_GetPreferredLocales();
        // Only the first locale counts, and only its language: Korean as spoken in Korea gives
        // "ko", without the country.
        return locales is { Count: > 0 } ? Marshal.PtrToStringUTF8((nint)locales[0].language) ?? "en" : "en";
    }
}
