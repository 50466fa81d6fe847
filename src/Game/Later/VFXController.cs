namespace Emberwild.Game;

/// <summary>Stands in until the battle shows its effects: none is played.</summary>
public sealed class VFXController : MonoSingleton<VFXController>
{
    public bool LoadDone { get; private set; }

    public void LoadCommonVFXList() => LoadDone = true;
    public void UpdateController() { }
    public void ClearFXQueue() { }
    public void ClearForMemory() { }
}
