namespace Emberwild.Game;

/// <summary>The player's mailbox. A letter pays once: it leaves the box in the step in which its gift arrives, and in the same save.</summary>
public sealed class PostData : ZelmarData<PostData>, IPermanentData
{
    private static readonly TimeSpan Kept = TimeSpan.FromDays(14);

    private readonly StoredChildren children = new();

    public override string SaveKey => "posts";

    public OrderedDictionary<string, Post> DIC_POSTINSTANCE { get; private set; } = [];

    /// <summary>Letters in the mailbox.</summary>
    public int Count => DIC_POSTINSTANCE.Count;

    public override Task InitializeAsync()
    {
        DIC_POSTINSTANCE = [];
        return Task.CompletedTask;
    }

    public override string JsonStr
    {
        get
        {
            var json = Json.Object();
            foreach (var (id, post) in DIC_POSTINSTANCE) json[id] = post.ToJson();
            return children.AddUnread(json).ToString();
        }
    }

    protected override void Read(Json stored)
    {
        DIC_POSTINSTANCE = [];
        children.Read(stored, (_, child) =>
        {
            var post = Stored.To<Post>(child);
            DIC_POSTINSTANCE.TryAdd(post.Uid, post);
        });
    }

    /// <summary>True once the letter lies in the mailbox and is marked for saving. A mailbox that couldn't be read keeps nothing new.</summary>
    public bool PushPostBox(string title, string desc, int rewardType, string itemKey, int count)
    {
        if (Unreadable) return false;
        var post = new Post
        {
            Uid = Stored.Text(BitConverter.ToInt64(Guid.NewGuid().ToByteArray())),
            Title = title, Desc = desc, RewardType = rewardType, RewardKey = itemKey, RewardCount = count,
            DateToDelete = (ServerTime.Now + Kept).Ticks,
        };
        if (!DIC_POSTINSTANCE.TryAdd(post.Uid, post)) return false;
        LogManager.Instance.AddPostBoxLog(post);
        SaveStep();
        return true;
    }

    public void RemovePost(Post post)
    {
        if (!DIC_POSTINSTANCE.Remove(post.Uid)) return;
        LogManager.Instance.RemovePostBoxLog(post);
        SaveData();
    }

    /// <summary>Throws away what has expired; true when there was something.</summary>
    public bool RefreshPost()
    {
        var expired = DIC_POSTINSTANCE.Values.Where(static post => !post.IsValid).ToArray();
        foreach (var post in expired) RemovePost(post);
        return expired.Length > 0;
    }

    /// <summary>What is thrown away first stands first.</summary>
    public List<Post> GetListPostBox()
    {
        long now = ServerTime.Now.Ticks;
        return [.. DIC_POSTINSTANCE.Values.Where(post => post.KeptUntil >= now).OrderBy(static post => post.KeptUntil)];
    }

    /// <summary>Opens letters and gives what is in them. One whose gift this version doesn't know stays in the box.</summary>
    /// <param name="opened">how many were opened</param>
    public List<ItemAmount> Receive(IEnumerable<Post> posts, out int opened)
    {
        var gains = new List<ItemAmount>();
        opened = 0;
        foreach (var post in posts.ToArray())
        {
            if (!IsHere(post) || Unpack(post) is not { Count: > 0 } goods) continue;
            RemovePost(post);
            gains.AddRange(ItemsData.Instance.Grant(goods, post.Kind == EPostType.RelicRankBox ? EItemLogReason.I_RIFT_CLEAR : EItemLogReason.I_GET_POST_ITEM));
            opened++;
        }
        if (opened > 0)
        {
            QuestTracker.Instance.AddQuestCount(QuestBehaviour.read_post, opened);
            SaveStep();
        }
        return ItemsData.ArrangeReward(gains);
    }

    private List<ItemAmount>? Unpack(Post post)
    {
        try { return ItemsData.Instance.DrawDirect([post.Reward], arrange: true, directHatch: false); }
        catch (Exception e)
        {
            World.Log.Error($"The letter {post.Uid} holds {post.RewardCount} of \"{post.RewardKey}\", which can't be given", e);
            return null;
        }
    }

    private bool IsHere(Post post) => post.IsValid && DIC_POSTINSTANCE.ContainsKey(post.Uid);

    /// <summary>A whole product of the shop. It shows by itself what it brought.</summary>
    public bool ReceiveProduct(Post post)
    {
        if (!IsHere(post) || ItemsData.Instance.GetItemShopProduct(post.Reward.Id) is not { } product || !ItemsData.Instance.ForceAddProductItem(product))
            return false;
        RemovePost(post);
        return true;
    }
}
