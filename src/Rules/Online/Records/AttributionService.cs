namespace Emberwild.Game;

/// <summary>Would tell which advertisement brought the player here. Nobody asks, so a debug build only notes that it began.</summary>
public sealed class AttributionService : Singleton<AttributionService>
{
    public void Initialize()
    {
        if (World.Current.Find<SystemInfo>() is { IsDebugBuild: true }) World.Current.Log.Info("Attribution: sandbox, nothing is sent");
    }
}
