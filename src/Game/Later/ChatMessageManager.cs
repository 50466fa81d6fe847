namespace Emberwild.Game;

/// <summary>Stands in until there is a chat.</summary>
public sealed class ChatMessageManager : MonoSingleton<ChatMessageManager>
{
    public void InitData() { }

    /// <summary>What was said, the latest last.</summary>
    public List<ChatMessageData> LIST_MESSAGE_DATA { get; } = [];

    /// <summary>Somebody has said something.</summary>
    public Action<ChatMessageData>? ACTION_ADD { get; set; }
}

public readonly record struct ChatMessageData(string Sender, string Message);
