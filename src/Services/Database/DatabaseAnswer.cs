namespace Emberwild.Services;

public enum DatabaseOutcome { Value, NoValue, Failed }

/// <summary>
/// A value, the certainty that there is none, or neither: after a failure nobody knows what is stored,
/// so nothing may be written there on the strength of it.
/// </summary>
public sealed record DatabaseAnswer(DatabaseOutcome Outcome, Json Value, ServiceException? Error = null)
{
    public bool HasValue => Outcome == DatabaseOutcome.Value;
    public bool Failed => Outcome == DatabaseOutcome.Failed;

    /// <summary>The value as JSON text, empty when there is none.</summary>
    public string Text => HasValue ? Value.ToString() : "";
}
