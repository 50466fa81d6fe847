using Emberwild.Services;

namespace Emberwild.Backend;

// Services that don't exist on a computer by itself. The game finds them closed and does without.

internal sealed class NoStore : IStore
{
    public bool IsOpen => false;
    public Task<bool> BuyAsync(string product) =>
        Task.FromException<bool>(new ServiceException(ServiceError.Unavailable, "Nothing is sold for money here"));
}
