namespace Emberwild.Game;

/// <summary>A letter with a gift, as it is stored.</summary>
public sealed class Post
{
    public string Uid { get; set; } = "";
    public string Title { get; set; } = "";
    public string Desc { get; set; } = "";
    public int RewardType { get; set; }

    /// <summary>The id of an item, or of a product of the shop.</summary>
    public string RewardKey { get; set; } = "";
    public int RewardCount { get; set; }
    public int RecvComplete { get; set; }

    /// <summary>In ticks of the server's clock.</summary>
    public long DateToDelete { get; set; }

    public EPostType Kind => (EPostType)RewardType;

    /// <summary>Parcels of a delivery and whole products were paid for. They wait until they are opened.</summary>
    public bool IsPaid => Kind is EPostType.Attend or EPostType.Shop;

    /// <summary>In ticks.</summary>
    public long KeptUntil => IsPaid ? DateTime.MaxValue.Ticks : DateToDelete;
    public bool IsValid => KeptUntil > ServerTime.Now.Ticks;

    public ItemAmount Reward => new(GameUtils.ParseIntOr(RewardKey, 0), RewardCount);

    public Json ToJson() => Stored.From(this);
}
