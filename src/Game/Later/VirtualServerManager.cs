namespace Emberwild.Game;

/// <summary>Stands in until players meet on the community server.</summary>
public sealed class VirtualServerManager : MonoSingleton<VirtualServerManager>
{
    public void Initialize() { }
    public void SendStageScore(string userUid, string name, EAttr attr, int stage) { }
    public void SendUserInfo(Represent profile) { }
}
