using System.Net;
using Emberwild.Backend;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>Somebody who asks for an account. Where many begin, that takes a while: what she wants is remembered, and she is heard meanwhile, or her line would be cut.</summary>
internal sealed class Newcomer(Computer computer, Toll toll, IPAddress house, CancellationToken stop)
{
    private const int MostWishes = 8;

    /// <summary>The account for which she waits, as often as she has asked for it, and who she was then.</summary>
    private readonly Queue<Json> wishes = [];
    private string asker = "";
    private Task? turn;

    private string Account => computer.Current?.Id ?? "";

    public static bool Asks(string what) => what is "guest" or "signIn" or "useCode";

    /// <summary>Whatever she asked before is answered: it may have changed who she is.</summary>
    public async Task<bool> HasToWaitAsync(string what, Json question)
    {
        if (wishes.TryPeek(out var earlier) && earlier["do"].AsText != what) wishes.Clear();
        if (!await BeginsAnewAsync(what)) return false;
        turn ??= toll.PayForAccountAsync(house, computer.Name, stop);
        if (turn.IsCompleted)
        {
            await EndWaitingAsync();
            return false;
        }
        if (wishes.Count == MostWishes) wishes.Dequeue();
        var wish = Wire.Ask(what);
        wish["id"] = question["id"].AsLong;
        // Nothing longer is kept while she waits.
        if (question["code"].AsText is { Length: OneTimeCode.Length } code) wish["code"] = code;
        wishes.Enqueue(wish);
        asker = Account;
        return true;
    }

    /// <returns>whether it is her turn before she says anything else</returns>
    public async Task<bool> IsCalledBeforeAsync(Task next)
    {
        if (turn is null || await Task.WhenAny(turn, next) != turn) return false;
        await EndWaitingAsync();
        return true;
    }

    /// <summary>Nothing any more when a code has brought her to her adventure meanwhile. Whoever has asked again finds the same account.</summary>
    public IEnumerable<Json> TakeWishes()
    {
        if (Account != asker) wishes.Clear();
        while (wishes.TryDequeue(out var wish)) yield return wish;
    }

    private async Task EndWaitingAsync()
    {
        await turn!;
        turn = null;
    }

    /// <summary>
    /// Whoever was sent away would come back as somebody new, or with a friend's code. The word counts once more: she may have come to
    /// the door before it changed.
    /// </summary>
    public async Task CheckAsync(string what, Pass pass)
    {
        if (!Asks(what)) return;
        if (pass.IsDistrusted && (what == "useCode" || await BeginsAnewAsync(what)))
            throw new ServiceException(ServiceError.SentAway, "Somebody was sent away from this computer");
        if (!pass.IsInvited && !await computer.IsKnownAsync()) throw new ServiceException(ServiceError.Uninvited, "The word at the door has changed");
    }

    /// <summary>
    /// Whether that makes a new account, or lets a new computer into one: both are remembered for good. Whoever is known finds in
    /// again however many come to begin.
    /// </summary>
    private async Task<bool> BeginsAnewAsync(string what) => what switch
    {
        "guest" => computer.Current is not { IsAnonymous: true },
        "signIn" => !await computer.IsLinkedAsync(),
        _ => !await computer.IsKnownAsync(),
    };
}
