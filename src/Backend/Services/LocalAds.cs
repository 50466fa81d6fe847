using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>The village always has news.</summary>
internal sealed class LocalAds(Mailbox mailbox, Func<string?> fault) : IAds
{
    public async Task LoadAsync(string unit)
    {
        if (await mailbox.AnswerAsync(fault) is { } reason) throw new ServiceException(ServiceError.Unavailable, reason);
    }
}
