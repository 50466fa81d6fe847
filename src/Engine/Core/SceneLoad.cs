namespace Emberwild.Engine;

/// <summary>A scene on its way. It waits at 0.9 until it may begin.</summary>
public sealed class SceneLoad
{
    public float Progress { get; internal set; }
    public bool MayBegin { get; set; } = true;
    public bool Done { get; internal set; }
}
