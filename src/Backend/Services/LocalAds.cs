using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>The village always has news.</summary>
internal sealed class LocalAds(Session session, Faults faults) : IAds
{
    public async Task LoadAsync(string unit)
    {
        if (await session.AnswerAsync(() => faults.AdFault) is { } reason) throw new ServiceException(ServiceError.Unavailable, reason);
    }
}
