using System.Diagnostics;
using Emberwild.Backend;
using Emberwild.Engine;
using Emberwild.Services;

namespace Emberwild.Desktop;

/// <summary>The folder of settings and saves. Two games at once would write over each other, so the second one doesn't start.</summary>
internal sealed class DataFolder : IDisposable
{
    private const int LeastRoom = 256 << 10;

    private static readonly TimeSpan LongestOpening = TimeSpan.FromSeconds(30);

    private readonly FileStream? held, opening;

    /// <exception cref="StartException">Another game uses it, or the disk is full.</exception>
    public DataFolder(string path, Log log)
    {
        try
        {
            opening = AwaitTurn(path);
            held = PrivateFile.HoldFolder(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Problem = new($"Emberwild can't write into {path}. You can play, but nothing will be kept.", $"이 폴더에 쓸 수 없어요: {path}. 놀 수는 있지만 아무것도 남지 않아요.");
            log.Warn($"{Problem.English} {e.Message}");
            (Preferences, Memory) = (new(), LocalBackend.InMemory());
            return;
        }
        if (held is null)
        {
            Dispose();
            throw new StartException(new("Emberwild is already running.", "엠버와일드가 이미 켜져 있어요."));
        }
        (Path, Preferences) = (path, new(path, log));
        if (HasRoom(held)) return;
        Dispose();
        throw new StartException(new($"The disk is full, so Emberwild couldn't save. Make some room for {path} and start again.",
            $"디스크가 꽉 차서 저장할 수 없어요. 자리를 조금 만들고 다시 켜 주세요: {path}"));
    }

    /// <summary>Nothing when it can't be written: then all is kept in memory.</summary>
    public string? Path { get; }

    /// <summary>What takes the place of saves there. It outlasts a new start, or whoever carries on with a backup would never get to it.</summary>
    public LocalBackend? Memory { get; }

    /// <summary>Where there is no room for them, they still outlast a new start: otherwise nobody could sign out.</summary>
    public Preferences Preferences { get; }

    /// <summary>What the player must know about it.</summary>
    public BoxText? Problem { get; }

    /// <summary>Whoever starts the game twice is told so once its window stands: it would cover the words.</summary>
    private static FileStream? AwaitTurn(string path)
    {
        FileStream? turn;
        long since = Stopwatch.GetTimestamp();
        while ((turn = PrivateFile.HoldFolder(path, "opening")) is null && Stopwatch.GetElapsedTime(since) < LongestOpening) Task.Delay(50).Wait();
        return turn;
    }

    public void WindowStands() => opening?.Dispose();

    private static bool HasRoom(FileStream file)
    {
        try
        {
            file.Write(new byte[LeastRoom]);
            file.SetLength(0);
            return true;
        }
        catch (IOException) { return false; }
    }

    public void Dispose()
    {
        opening?.Dispose();
        held?.Dispose();
        Memory?.Dispose();
    }
}
