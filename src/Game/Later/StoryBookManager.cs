namespace Emberwild.Game;

/// <summary>Stands in until the story books open.</summary>
public sealed class StoryBookManager : MonoSingleton<StoryBookManager>
{
    public void Initialize() { }
    public void StartStoryBook() { }
}
