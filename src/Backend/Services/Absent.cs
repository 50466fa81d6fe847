using Emberwild.Services;

namespace Emberwild.Backend;

// Services that don't exist on a computer by itself. The game finds them closed and does without.

internal sealed class NoCommunityServer : ICommunityServer
{
    public bool IsOpen => false;
    public void Open(string endpoint, Action<string> received, Action<bool> openChanged) { }
    public bool Send(string frame) => false;
    public void Close() { }
}

internal sealed class NoStore : IStore
{
    public bool IsOpen => false;
    public Task<bool> BuyAsync(string product) =>
        Task.FromException<bool>(new ServiceException(ServiceError.Unavailable, "Nothing is sold for money here"));
}
