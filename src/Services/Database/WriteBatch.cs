namespace Emberwild.Services;

public readonly record struct Write(DatabaseReference At, string Json);

/// <summary>Writes that are stored all together or not at all, in their order, over any places of any databases.</summary>
public sealed class WriteBatch
{
    private readonly List<Write> writes = [], conditions = [];

    /// <summary>
    /// Survives a power cut once it is reported as done: for purchases, rewards and whatever can't be repeated.
    /// Without it a power cut may take the newest batches, whole ones, while the end of the program takes none.
    /// </summary>
    public bool Durable { get; init; }

    public IReadOnlyList<Write> Writes => writes;

    /// <summary>What must be there at the moment of storing.</summary>
    public IReadOnlyList<Write> Conditions => conditions;

    /// <summary>Otherwise nothing is stored, and the answer is <see cref="ServiceError.Outdated"/>.</summary>
    public void Require(DatabaseReference at, Json value) => conditions.Add(new Write(at, value.ToString()));

    public void Set(DatabaseReference at, Json value) => SetRaw(at, value.ToString());
    public void SetRaw(DatabaseReference at, string json) => writes.Add(new Write(at, json));
    public void Remove(DatabaseReference at) => SetRaw(at, "null");
}
