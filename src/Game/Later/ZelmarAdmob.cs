namespace Emberwild.Game;

/// <summary>Stands in until there are advertisements.</summary>
public sealed class ZelmarAdmob : MonoSingleton<ZelmarAdmob>
{
    public void Initialize() { }

    /// <summary>Whether there is something to watch. Without it, nobody offers any.</summary>
    public bool IsReady => false;
    public void ShowAd(Action watched) { }
}
