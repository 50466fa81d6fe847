namespace Emberwild.Game;

/// <summary>Stands in until there is a mailbox: mail is lost.</summary>
public sealed class PostData : ZelmarData<PostData>
{
    public override Task InitializeAsync() => Task.CompletedTask;

    /// <summary>Letters in the mailbox.</summary>
    public int Count => 0;
    public void PushPostBox(string title, string desc, int rewardType, string itemKey, int count) { }

    /// <summary>True when something expired.</summary>
    public bool RefreshPost() => false;
}
