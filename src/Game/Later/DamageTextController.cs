namespace Emberwild.Game;

/// <summary>Stands in until damage is shown as numbers.</summary>
public sealed class DamageTextController : MonoSingleton<DamageTextController>
{
    public void UpdateController() { }
    public void ReturnToPoolAll() { }
}
