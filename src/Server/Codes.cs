using System.Security.Cryptography;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>Codes that bring one more computer to an account. They live for minutes, so they aren't kept over a restart.</summary>
internal sealed class Codes(TimeProvider time)
{
    private const int MostMistakes = 200;
    private static readonly TimeSpan Lifetime = TimeSpan.FromMinutes(10);

    private readonly Lock gate = new();
    private readonly Dictionary<string, (string Account, long Since)> open = [];
    private int mistakes;
    private long mistakesSince;

    public Json Make(string account)
    {
        if (account.Length == 0) throw new ServiceException(ServiceError.Refused, "Nobody is signed in");
        string letters = RandomNumberGenerator.GetString(OneTimeCode.Alphabet, OneTimeCode.Length);
        lock (gate)
        {
            foreach (var (old, made) in open.ToArray())
                if (made.Account == account || IsOver(made.Since)) open.Remove(old);
            open[letters] = (account, time.GetTimestamp());
        }
        return Json.Array([letters, (long)Lifetime.TotalSeconds]);
    }

    /// <summary>The account it opens, once. Whoever guesses makes everybody wait: too many wrong ones in ten minutes, and none counts.</summary>
    public string Use(string letters)
    {
        lock (gate)
        {
            if (IsOver(mistakesSince)) (mistakes, mistakesSince) = (0, time.GetTimestamp());
            if (mistakes < MostMistakes && open.Remove(letters, out var made) && !IsOver(made.Since)) return made.Account;
            mistakes++;
        }
        throw new ServiceException(ServiceError.Refused, "This code opens nothing");
    }

    private bool IsOver(long since) => time.GetElapsedTime(since) > Lifetime;
}
