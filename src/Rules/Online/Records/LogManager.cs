/*
 * Turns each gain and cost into a record with the balance before and after, and queues it as JSON
 * text. The first record starts FlushLoop, which from then on sends whatever has gathered as one
 * message every ten seconds. Logins and post box changes skip the queue and go out at once.
 * Initialize must come first: without a user id, IsHeard is false and everything is dropped.
 */
namespace Emberwild.Game;

/// <summary>
/// Tells the log server, if there is one, what players gain and spend. It reads the balance by itself: gains are reported
/// before they are credited, costs after they were paid. Records wait for each other a few seconds; those that get lost are gone.
/// </summary>
public sealed class LogManager : MonoSingleton<LogManager>
{
    private const int Batch = 100, PostAdded = 102, PostRemoved = 103, Login = 105;
    private const float BetweenBatches = 10;

    private readonly Queue<string> records = [];
    private string userId = "";
    private Routine? batches;

    public bool LOG_ENABLE { get; set; } = true;

    /// <summary>Empty when there is no such server.</summary>
    public string LOG_URL
    {
        get
        {
            var backend = BackendClient.Instance;
            if (backend.IsTestVersion) return Endpoints.TestLog;
            // A global player's records go to the global server only if one is configured,
            // otherwise to the ordinary one.
            return backend.GetRegionCode() == Endpoints.Global && backend.GlobalLogServerUrl.Length > 0 ? backend.GlobalLogServerUrl : backend.LogServerUrl;
        }
    }

    private bool IsHeard => LOG_ENABLE && userId.Length > 0 && LOG_URL.Length > 0;

    public void Initialize() => userId = UserData.Instance.ThisUser.UserUid;

    public void AddItemLog(int itemId, double amount, EItemLogReason reason) => Gain(itemId, amount, Owned(itemId), reason);
    public void UseItemLog(int itemId, double amount, EItemLogReason reason) => Cost(itemId, amount, Owned(itemId), reason);

    public void AddItemLog(ECurrency currency, double amount, EItemLogReason reason)
    {
        if (IsKnown(currency)) Gain(IdOf(currency), amount, UserData.Instance.Currency(currency), reason);
    }

    public void UseItemLog(ECurrency currency, double amount, EItemLogReason reason)
    {
        if (IsKnown(currency)) Cost(IdOf(currency), amount, UserData.Instance.Currency(currency), reason);
    }

    public void AddRelicLog(int relicId, double amount, EItemLogReason reason) => Gain(relicId, amount, RelicsData.Instance.GetRelicStack(relicId), reason);
    public void UseRelicLog(int relicId, double amount, EItemLogReason reason) => Cost(relicId, amount, RelicsData.Instance.GetRelicStack(relicId), reason);
    public void AddDragonLog(int dragonId, double amount, EItemLogReason reason) =>
        Gain(dragonId, amount, DragonsData.Instance.GetDragonStack(dragonId), reason);
    public void UseDragonLog(int dragonId, double amount, EItemLogReason reason) =>
        Cost(dragonId, amount, DragonsData.Instance.GetDragonStack(dragonId), reason);

    /// <summary>After an attempt to raise a synergy.</summary>
    public void SynergyLog(int synergyId, int prevLevel, int nextLevel, EItemLogReason reason) => Add(synergyId, 0, prevLevel, nextLevel, reason);

    public void AddPostBoxLog(Post? post) => Tell(PostAdded, post);
    public void RemovePostBoxLog(Post? post) => Tell(PostRemoved, post);
    public void AddLoginLog(Json device) { if (IsHeard) _ = SendLog(Login, device.ToString()); }

    /// <summary>
    /// Currencies outside this range are left out of the log without a word.
    /// </summary>
    private static bool IsKnown(ECurrency currency) => currency is >= ECurrency.Gold and <= ECurrency.SummonMileage;
    /// <summary>
    /// Currencies are logged under item ids, counted on from that of gold, so the order of the enum
    /// decides what the server reads.
    /// </summary>
    private static int IdOf(ECurrency currency) => ItemsData.ITEM_ID_GOLD + (int)currency;

    /// <summary>
    /// Some item ids stand for currencies, whose balance lies with the user and not among the
    /// items.
    /// </summary>
    private static double Owned(int itemId) =>
        ItemsData.CurrencyDic.TryGetValue(itemId, out var currency) ? UserData.Instance.Currency(currency) : ItemsData.Instance.GetItemCount(itemId);

    /// <summary>
    /// Owning 50 and about to gain 20 is logged as 50 to 70. Called after crediting, it would say
    /// 70 to 90.
    /// </summary>
    private void Gain(int id, double amount, double now, EItemLogReason reason) => Add(id, amount, now, now + amount, reason);
    /// <summary>
    /// With 50 left after paying 20, this logs a change of -20, from 70 to 50.
    /// </summary>
    private void Cost(int id, double amount, double now, EItemLogReason reason) => Add(id, -amount, now + amount, now, reason);

    private void Add(int id, double change, double before, double after, EItemLogReason reason)
    {
        if (!IsHeard) return;
        records.Enqueue(new LogRecord(userId, id, change, before, after, reason).ToJson().ToString());
        // The loop never ends, so one is enough; a second would send from the same queue.
        batches ??= Run(FlushLoop());
    }

    private void Tell(int type, Post? post)
    {
        if (post is null || !IsHeard) return;
        var json = post.ToJson();
        json["USER_ID"] = userId;
        _ = SendLog(type, json.ToString());
    }

    private Steps FlushLoop()
    {
        while (true)
        {
            if (records.Count > 0)
            {
                string all = string.Join('/', records);
                // Emptied before the sending is waited for, so that records which come meanwhile
                // stay for the next batch.
                records.Clear();
                yield return SendLog(Batch, all);
            }
            yield return GameUtils.GetCachedWait(BetweenBatches);
        }
    }

    /// <summary>
    /// A batch of two reads S_LOG&amp;100&amp;{...}/{...}. The address is looked up anew each time,
    /// so a change of region or server counts from the next message on.
    /// </summary>
    private Task SendLog(int type, string data) => World.Get<IServices>().Log.SendAsync(LOG_URL, $"S_LOG&{type}&{data}");
}
