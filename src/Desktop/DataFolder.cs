using Emberwild.Engine;
using Emberwild.Services;

namespace Emberwild.Desktop;

/// <summary>The folder of settings and saves. Two games at once would write over each other, so the second one doesn't start.</summary>
internal sealed class DataFolder : IDisposable
{
    private const int LeastRoom = 256 << 10;

    private readonly FileStream? held;

    /// <exception cref="StartException">Another game uses it, or the disk is full.</exception>
    public DataFolder(string path, Log log)
    {
        try
        {
            held = PrivateFile.HoldFolder(path) ?? throw new StartException(new("Emberwild is already running.", "엠버와일드가 이미 켜져 있어요."));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Problem = new($"Emberwild can't write into {path}. You can play, but nothing will be kept.", $"이 폴더에 쓸 수 없어요: {path}. 놀 수는 있지만 아무것도 남지 않아요.");
            log.Warn($"{Problem.English} {e.Message}");
            return;
        }
        Path = path;
        if (HasRoom(held)) return;
        held.Dispose();
        throw new StartException(new($"The disk is full, so Emberwild couldn't save. Make some room for {path} and start again.",
            $"디스크가 꽉 차서 저장할 수 없어요. 자리를 조금 만들고 다시 켜 주세요: {path}"));
    }

    /// <summary>Nothing when it can't be written: then all is kept in memory.</summary>
    public string? Path { get; }

    /// <summary>What the player must know about it.</summary>
    public BoxText? Problem { get; }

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

    public void Dispose() => held?.Dispose();
}
