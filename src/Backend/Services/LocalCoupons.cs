using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>
/// Answers coupons within the game. One counts as used when the player's mailbox is saved with its gift: if the
/// program ends before that, the coupon is still good.
/// </summary>
/// <param name="isUsed">what the server has noted</param>
/// <param name="now">the time in ticks</param>
internal sealed class LocalCoupons(Mailbox mailbox, IAccounts accounts, Func<UsedCoupon, Task<bool>> isUsed, Func<long> now) : ICouponServer
{
    private readonly HashSet<UsedCoupon> answered = [], unsaved = [];

    public Task<string> AskAsync(string endpoint, string question)
    {
        if (Http.Address(endpoint) is { } address) return Http.PutAsync(mailbox, address, question, "application/json");
        string account = accounts.Current?.Id ?? "";
        if (!Json.TryParse(question, out var asked) || account.Length == 0 || asked["USER_ID"].AsText != account)
            return mailbox.AnswerAsync(static () => Coupons.Refuse(used: false));
        if (asked["AUTO_COUPON"].AsBool) return mailbox.AnswerAsync(() => Coupons.HandOut(account, asked["TYPE_LIST"], now()));
        if (Coupons.Find(asked["COUPON_NUMBER"].AsText) is not { } number) return mailbox.AnswerAsync(static () => Coupons.Refuse(used: false));

        var coupon = new UsedCoupon(endpoint, account, number);
        // With await the answer would come on another thread.
        return isUsed(coupon).ContinueWith(used => used.IsCompletedSuccessfully ? Answer(coupon, used.Result) : "",
            CancellationToken.None, TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
    }

    private string Answer(UsedCoupon coupon, bool used)
    {
        if (used || !answered.Add(coupon)) return Coupons.Refuse(used: true);
        unsaved.Add(coupon);
        return Coupons.Give(coupon.Number);
    }

    /// <summary>What a write of the player's letters makes used. To be noted in the same transaction.</summary>
    public UsedCoupon[] UsedWith(IEnumerable<Write> writes)
    {
        if (unsaved.Count == 0 || !writes.Any(static write => write.At.Keys is [LettersPlace, ..])) return [];
        UsedCoupon[] taken = [.. unsaved];
        unsaved.Clear();
        return taken;
    }

    /// <summary>The write failed: they go with the next one.</summary>
    public void Return(UsedCoupon[] coupons) => unsaved.UnionWith(coupons);

    private const string LettersPlace = "posts";
}
