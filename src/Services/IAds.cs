namespace Emberwild.Services;

/// <summary>Shows films that earn a reward.</summary>
public interface IAds
{
    bool IsReady { get; }

    /// <summary>True when the player has seen enough of it to earn the reward.</summary>
    Task<bool> ShowAsync();
}
