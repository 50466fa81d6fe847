using System.Security.Cryptography;
using System.Text;
using Emberwild.Engine;
using Emberwild.Game;
using Emberwild.Services;

namespace Emberwild.Desktop;

/// <summary>
/// Proves to friends' servers that this is the same computer. Each sees one of its own, so none can pose as the player at another.
/// Her adventures there hang on it, so it lies beside the saves twice. Backups may be given away, and never hold it.
/// </summary>
internal static class ComputerSecret
{
    private const int Bytes = 32;

    /// <summary>Where nothing can be kept, she is the same until the game is closed.</summary>
    private static readonly byte[] Passing = RandomNumberGenerator.GetBytes(Bytes);

    /// <param name="folder">where it is kept, if it can be</param>
    /// <exception cref="StartException">It can't be read or written now, and another one would make her a stranger.</exception>
    public static string For(Invitation server, string? folder)
    {
        byte[] secret = Passing;
        try
        {
            // One of the two files is enough: once that is written, the next attempt finds it.
            if (folder is not null) Patience.With(() => secret = Find(folder) ?? Make(folder));
        }
        catch (IOException e) when (PrivateFile.HasNoRoom(e)) { throw new StartException(NoRoom(FileIn(folder!))); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { throw new StartException(Unreachable(FileIn(folder!))); }
        return Convert.ToHexStringLower(HMACSHA256.HashData(secret, Encoding.ASCII.GetBytes(server.Fingerprint)));
    }

    /// <summary>Where one of the two is missing or damaged, the other takes its place.</summary>
    /// <returns>what the player must know when that isn't enough</returns>
    public static BoxText? LookAfter(string folder, Preferences preferences, Log log)
    {
        string file = FileIn(folder), copy = CopyIn(folder);
        try
        {
            var (secret, second) = (Read(file), Read(copy));
            if (secret is null && second is null)
                return FriendServer.FindChosen(preferences) is not null && (FriendServer.IsAnyKnown(preferences) || File.Exists(file)) ? Lost(file) : null;
            if (secret is null) PrivateFile.Write(file, second);
            else if (second is null) PrivateFile.Write(copy, secret);
            else if (!secret.SequenceEqual(second))
            {
                // Somebody has put it there, and knows best whom friends expect.
                string former = $"{file}-{Convert.ToHexStringLower(SHA256.HashData(second))[..8]}";
                File.Move(copy, former, overwrite: true);
                PrivateFile.Write(copy, secret);
                return Changed(file, former);
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { log.Warn($"{file} and its copy can't be looked after: {e.Message}"); }
        return null;
    }

    private static string FileIn(string folder) => Path.Combine(folder, "secret");
    private static string CopyIn(string folder) => Path.Combine(folder, "secret.copy");

    /// <summary>Where one of the two can't be read, the other serves. Faults when that is missing or damaged.</summary>
    private static byte[]? Find(string folder)
    {
        try
        {
            if (Read(FileIn(folder)) is { } secret) return secret;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            if (Read(CopyIn(folder)) is { } copy) return copy;
            throw;
        }
        return Read(CopyIn(folder));
    }

    /// <summary>Null when it is missing or damaged. A power cut may leave nothing but zeros. Faults when it is there and can't be read.</summary>
    private static byte[]? Read(string file) =>
        Path.Exists(file) && new FileInfo(file).Length == Bytes && File.ReadAllBytes(file) is var secret && secret.AsSpan().ContainsAnyExcept((byte)0) ? secret : null;

    private static byte[] Make(string folder)
    {
        byte[] made = RandomNumberGenerator.GetBytes(Bytes);
        PrivateFile.Write(FileIn(folder), made);
        PrivateFile.Write(CopyIn(folder), made);
        return made;
    }

    private static BoxText Lost(string file) => new(
        $"""
        Your friends' servers won't know this computer any more. This file is missing or damaged, and so is its copy:
        {file}
        Have you ever copied its folder? Then close Emberwild and put back "secret" from there.
        If not, press "Set off". Where there is a backup of your adventure, you can go on with it.
        """,
        $"""
        친구들의 서버가 이 컴퓨터를 못 알아볼 거예요. 이 파일이 없거나 상했고, 예비 파일도 그래요.
        {file}
        이 폴더를 복사해 둔 적이 있나요? 그러면 엠버와일드를 끄고 거기 있는 "secret"을 다시 넣어 주세요.
        없으면 "모험 떠나기"를 눌러요. 백업해 둔 모험이 있으면 이어 갈 수 있어요.
        """);

    private static BoxText Unreachable(string file) => new(
        $"""
        Your friends' servers know this computer by a file that is protected, or that another program holds just now:
        {file}
        Meanwhile you play on this computer. The next start knocks at your friend's again.
        """,
        $"""
        친구들의 서버가 이 컴퓨터를 알아보는 파일이 보호되어 있거나, 지금 다른 프로그램이 쓰고 있어요.
        {file}
        그동안은 이 컴퓨터에서 놀아요. 다음에 켜면 친구네를 다시 두드려 볼게요.
        """);

    private static BoxText NoRoom(string file) => new(
        $"""
        The disk is full, and there is no room for the file by which friends' servers know this computer:
        {file}
        Meanwhile you play on this computer. Make some room before you close Emberwild, and the next start leads to your friend.
        """,
        $"""
        디스크가 꽉 차서, 친구들의 서버가 이 컴퓨터를 알아볼 파일을 둘 자리가 없어요.
        {file}
        그동안은 이 컴퓨터에서 놀아요. 엠버와일드를 끄기 전에 자리를 조금 만들어 두면, 다음에 켤 때 친구에게 가요.
        """);

    private static BoxText Changed(string file, string former) => new(
        $"""
        Your friends' servers know this computer by another file than last time:
        {file}
        If they take you for somebody new, close Emberwild and put back the former one. It is called {Path.GetFileName(former)} now.
        """,
        $"""
        친구들의 서버가 이제 지난번과 다른 파일로 이 컴퓨터를 알아봐요.
        {file}
        서버가 나를 처음 보는 것 같으면 엠버와일드를 끄고 원래 파일을 다시 넣어 주세요. 지금 이름은 {Path.GetFileName(former)}예요.
        """);
}
