namespace Emberwild.Game;

/// <summary>Stands in until there is a mailbox: it takes no mail.</summary>
public sealed class PostData : ZelmarData<PostData>
{
    public override Task InitializeAsync() => Task.CompletedTask;

    /// <summary>Letters in the mailbox.</summary>
    public int Count => 0;

    /// <summary>True once the letter lies in the mailbox and is marked for saving.</summary>
    public bool PushPostBox(string title, string desc, int rewardType, string itemKey, int count) => false;

    /// <summary>True when something expired.</summary>
    public bool RefreshPost() => false;
}

/// <summary>A letter as it is stored.</summary>
public sealed class Post
{
    public string Uid { get; set; } = "";
    public string Title { get; set; } = "";
    public string Desc { get; set; } = "";
    public int RewardType { get; set; }
    public string RewardKey { get; set; } = "";
    public int RewardCount { get; set; }
    public int RecvComplete { get; set; }

    /// <summary>In ticks of the server's clock.</summary>
    public long DateToDelete { get; set; }

    public Json ToJson()
    {
        var json = Json.Object();
        (json["Uid"], json["Title"], json["Desc"]) = (Uid, Title, Desc);
        (json["RewardType"], json["RewardKey"], json["RewardCount"]) = (RewardType, RewardKey, RewardCount);
        (json["RecvComplete"], json["DateToDelete"]) = (RecvComplete, DateToDelete);
        return json;
    }
}
