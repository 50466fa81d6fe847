namespace Emberwild.Services;

/// <summary>The lasting connection that carries rankings, raids and pushes as text frames.</summary>
public interface ICommunityServer
{
    bool IsOpen { get; }

    /// <summary>Connects without waiting. Each frame that arrives goes to the listener.</summary>
    void Open(string endpoint, Action<string> received, Action<bool> openChanged);

    /// <summary>Sends a frame; false when the connection isn't open.</summary>
    bool Send(string frame);

    void Close();
}
