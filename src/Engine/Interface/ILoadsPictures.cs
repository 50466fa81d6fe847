namespace Emberwild.Engine;

/// <summary>Shows something that is read when it appears. Screens wait for all of theirs before they come into sight.</summary>
public interface ILoadsPictures
{
    bool IsLoaded { get; }
}
