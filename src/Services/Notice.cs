namespace Emberwild.Services;

public enum NoticeKind
{
    /// <summary>Nothing can be stored until there is room again; what was stored stays.</summary>
    StorageFull,
    /// <summary>There is room again, and what waited for it is stored.</summary>
    SavesAgain,
    /// <summary>Nothing can be stored, for another reason.</summary>
    SavingFails,
    /// <summary>The stored data was damaged. The file was kept and the newest sound backup took its place.</summary>
    BackupRestored,
    /// <summary>The stored data couldn't be used and no backup was there. The file was kept; all starts anew.</summary>
    StartedEmpty,
    /// <summary>Somebody has laid an older save in the place of the newer one, and it counts. The detail says where that is.</summary>
    OlderTakenBack,
    /// <summary>A friend's server has gone back to a day before what this game has stored there. It takes nothing more of it.</summary>
    WorldIsOlder,
    /// <summary>The computer's clock went back a long way, and the server clock with it.</summary>
    ClockWentBack,
    /// <summary>More lines came to a server than it has room for. The detail says how many had to go.</summary>
    Crowded,
    /// <summary>A server's certificate isn't the one that its adventures know. The detail names the file in which that lies now, if there is one.</summary>
    OtherCertificate,
    /// <summary>A server is found elsewhere than before. The detail is the invitation that leads there.</summary>
    Moved,
    /// <summary>A server without a certificate came to a world that others share. The detail names them.</summary>
    NewServer,
}

/// <summary>Something that happened by itself and concerns the player. The detail is for the log.</summary>
public sealed record Notice(NoticeKind Kind, string Detail);
