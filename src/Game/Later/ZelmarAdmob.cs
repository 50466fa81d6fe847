namespace Emberwild.Game;

/// <summary>Stands in until there are advertisements.</summary>
public sealed class ZelmarAdmob : MonoSingleton<ZelmarAdmob>
{
    public void Initialize() { }
}
