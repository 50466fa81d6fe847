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

    /// <param name="folder">where it is kept; without one it lasts as long as the game</param>
    public static string For(Invitation server, string? folder)
    {
        byte[] secret = folder is null ? RandomNumberGenerator.GetBytes(Bytes) : Read(FileIn(folder)) ?? Read(CopyIn(folder)) ?? Make(folder);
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

    /// <summary>Null when it is missing or damaged. A power cut may leave nothing but zeros.</summary>
    private static byte[]? Read(string file) =>
        new FileInfo(file) is { Exists: true, Length: Bytes } && File.ReadAllBytes(file) is var secret && secret.AsSpan().ContainsAnyExcept((byte)0) ? secret : null;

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
