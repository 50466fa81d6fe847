namespace Emberwild.Game;

/// <summary>Stands in until there is a chat.</summary>
public sealed class ChatMessageManager : MonoSingleton<ChatMessageManager>
{
    public void InitData() { }
}
