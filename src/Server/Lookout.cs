using Emberwild.Backend;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>Sees what happens to a server by itself, and tells whoever keeps it: of what goes on for hours once, and once when it is over.</summary>
/// <param name="folder">on the disk that can be full</param>
internal sealed class Lookout(LocalBackend backend, Doors doors, string folder, Action<Notice> tell)
{
    private const int Room = 8 << 20;

    private static readonly TimeSpan BetweenCounts = TimeSpan.FromMinutes(1);

    /// <summary>On a disk that is nearly full small saves find room, and the large ones, which games try again all the time, don't.</summary>
    private static readonly TimeSpan Calm = TimeSpan.FromSeconds(15);

    private long counted;
    private long? full;

    /// <summary>Somebody may have left with what found no room.</summary>
    public bool IsFull => full is not null && !HasRoom();

    public void Look()
    {
        while (backend.TakeNotice() is { } notice)
        {
            bool isFull = notice.Kind == NoticeKind.StorageFull;
            if (!isFull || full is null) tell(notice);
            if (isFull) full = backend.Time.GetTimestamp();
        }
        LookForRoom();
        CountCrowd();
    }

    private void LookForRoom()
    {
        if (full is not { } last) return;
        if (backend.Trouble is not null) full = backend.Time.GetTimestamp();
        else if (backend.Time.GetElapsedTime(last) > Calm && HasRoom())
        {
            full = null;
            tell(new Notice(NoticeKind.SavesAgain, ""));
        }
    }

    private bool HasRoom()
    {
        var trial = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write, PreallocationSize = Room, Options = FileOptions.DeleteOnClose };
        try
        {
            new FileStream(Path.Combine(folder, "room"), trial).Dispose();
            return true;
        }
        catch (IOException) { return false; }
    }

    private void CountCrowd()
    {
        if (backend.Time.GetElapsedTime(counted) < BetweenCounts || doors.CountSentAway() is not (> 0 and var many)) return;
        tell(new Notice(NoticeKind.Crowded, $"{many} had to go"));
        counted = backend.Time.GetTimestamp();
    }
}
