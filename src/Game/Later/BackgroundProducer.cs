/*
 * Hands out no background: each Make method returns null, and clearing or scrolling does nothing.
 * Callers must therefore check for null before they call StartScroll or UpdateScroll on what they
 * got.
 */
namespace Emberwild.Game;

/// <summary>Stands in until there are lands behind the battle.</summary>
public sealed class BackgroundProducer : MonoSingleton<BackgroundProducer>
{
    public void Clear() { }
    public BackgroundScrollerManager? MakeMainStageBg() => null;
    public BackgroundScrollerManager? MakeRaidStageBg() => null;
    public BackgroundScrollerManager? MakeAttrStageBg() => null;
    public BackgroundScrollerManager? MakeAtendDungeonBg() => null;
    public BackgroundScrollerManager? MakeRiftStageBg() => null;
}

public sealed class BackgroundScrollerManager
{
    public void StartScroll() { }
    public void UpdateScroll(float seconds) { }
}
