namespace Emberwild.Services;

/// <summary>Has short films whose viewers earn a reward. The game shows them itself.</summary>
public interface IAds
{
    const string NoFill = "No fill";

    /// <summary>Completes once there is a film to show. Faults with the reason, which holds <see cref="NoFill"/> when there is none to be had.</summary>
    Task LoadAsync(string unit);
}
