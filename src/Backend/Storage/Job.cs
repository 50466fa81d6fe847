namespace Emberwild.Backend;

/// <summary>One piece of work on the documents. It may run again after a failure, until its outcome is told.</summary>
/// <param name="tell">Called once: after the commit with null, or with the reason why nothing was done.</param>
internal sealed class Job(Action<Documents> work, Action<Exception?> tell)
{
    public bool Writes { get; init; }
    public bool Durable { get; init; }

    /// <summary>Whose work it is, and on which databases: what is still waiting can be discarded by these.</summary>
    public object? Owner { get; init; }

    /// <summary>At a server: from where it comes. Houses take turns.</summary>
    public object? House { get; init; }
    public IReadOnlySet<string> Databases { get; init; } = new HashSet<string>();

    /// <summary>What it will read or write, as far as that is known. Then it is brought, and kept from other servers, all at once.</summary>
    public IReadOnlyCollection<Place> Places { get; init; } = [];

    /// <summary>Why this job alone did nothing, while the others of its transaction went through.</summary>
    public Exception? Error { get; set; }

    /// <summary>How long everybody else has waited for it.</summary>
    public TimeSpan Took { get; set; }

    public void Run(Documents documents) => work(documents);
    public void Tell(Exception? error) => tell(error);
}
