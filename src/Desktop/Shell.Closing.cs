using System.Diagnostics;
using System.Text;
using Emberwild.Game;
using SDL;
using static SDL.SDL3;

namespace Emberwild.Desktop;

// The end of the program: nothing of the game may get lost.
internal sealed unsafe partial class Shell
{
    private static readonly TimeSpan LongestSaving = TimeSpan.FromSeconds(5);

    /// <summary>Windows takes a program that doesn't answer for five seconds for one that hangs.</summary>
    private static readonly TimeSpan LongestAtSessionEnd = TimeSpan.FromSeconds(3);

    private static readonly BoxText
        DiskIsGone = new("The last moments couldn't be saved. Is the disk full, or gone?", "마지막 순간을 저장하지 못했어요. 디스크가 꽉 찼거나 빠졌나요?"),
        ServerIsSilent = new("The last moments couldn't be saved: your friend's server doesn't answer.", "마지막 순간을 저장하지 못했어요. 친구의 서버가 대답하지 않아요."),
        TryAgain = new("Try again", "다시 해 보기"), QuitWithoutSaving = new("Quit without saving", "저장하지 않고 끄기");

    private bool mustEnd, displayLost;
    private Task<bool>? saving;
    private long savingSince;

    /// <summary>The window goes at once; frames go on until everything is saved, but not for long.</summary>
    private bool HasEnded()
    {
        quitting |= signals.Came;
        if (!quitting && !host.Lifecycle.Quitting) return false;
        if (saving is null)
        {
            if (!displayLost) window.Hide(preferences);
            report.Write();
            Save();
        }
        var patience = mustEnd ? LongestAtSessionEnd : LongestSaving;
        if (saving!.IsCompleted ? saving.Result : Stopwatch.GetElapsedTime(savingSince) < patience) return saving.IsCompleted;
        log.Warn("The last moments couldn't be saved");
        if (mustEnd || signals.Came || !WantsToTryAgain()) return true;
        Save();
        return false;
    }

    /// <summary>One that is still under way goes on.</summary>
    private void Save()
    {
        if (saving is null or { IsCompleted: true }) saving = host.Lifecycle.Close();
        savingSince = Stopwatch.GetTimestamp();
    }

    private bool WantsToTryAgain()
    {
        signals.AtOnce = true;
        var why = FriendServer.FindChosen(preferences) is null || OnlyBacksUp ? DiskIsGone : ServerIsSilent;
        fixed (byte* title = "Emberwild\0"u8, question = ToUtf8(why), retry = ToUtf8(TryAgain), quit = ToUtf8(QuitWithoutSaving))
        {
            var buttons = stackalloc SDL_MessageBoxButtonData[]
            {
                new() { flags = SDL_MessageBoxButtonFlags.SDL_MESSAGEBOX_BUTTON_ESCAPEKEY_DEFAULT, buttonID = 0, text = quit },
                new() { flags = SDL_MessageBoxButtonFlags.SDL_MESSAGEBOX_BUTTON_RETURNKEY_DEFAULT, buttonID = 1, text = retry },
            };
            var box = new SDL_MessageBoxData
            {
                flags = SDL_MessageBoxFlags.SDL_MESSAGEBOX_WARNING, title = title, message = question, numbuttons = 2, buttons = buttons,
            };
            int chosen;
            bool again = SDL_ShowMessageBox(&box, &chosen) && chosen == 1;
            signals.AtOnce = false;
            return again;
        }
    }

    /// <summary>Her friend's server takes nothing more of this game, so all of it goes into her own folders.</summary>
    private bool OnlyBacksUp
    {
        get
        {
            using var entered = host.World.Enter();
            return BackendClient.Instance.Hold == Hold.WorldIsOlder;
        }
    }

    private byte[] ToUtf8(BoxText text) => Encoding.UTF8.GetBytes(text.For(preferences) + "\0");

    /// <summary>Nothing can be asked of the window any more.</summary>
    private void LoseDisplay()
    {
        log.Warn("The display is gone");
        displayLost = true;
        EndAtOnce();
    }

    /// <summary>Returns once all is saved: the system ends the program right after.</summary>
    private void EndAtOnce()
    {
        quitting = mustEnd = true;
        // Called from within a frame, it can't run others; then the loop ends the game, if there is time.
        if (inFrame) return;
        working = true;
        try
        {
            while (!HasEnded())
            {
                Frame();
                SDL_Delay(ClosingTurn);
            }
        }
        catch (Exception e) { log.Error("Saving at the end of the session failed", e); }
        finally { working = false; }
    }
}
