namespace Emberwild.Services;

/// <summary>The lasting connection that carries rankings, raids and pushes as text frames.</summary>
public interface ICommunityServer
{
    bool IsOpen { get; }

    /// <summary>
    /// Connects the signed-in account without waiting. Each frame that arrives goes to the listener, and every end of the
    /// connection is told, also of one that never came about.
    /// </summary>
    void Open(string endpoint, Action<string> received, Action<bool> openChanged);

    /// <summary>Sends a frame; false when the connection isn't open.</summary>
    bool Send(string frame);

    void Close();
}
