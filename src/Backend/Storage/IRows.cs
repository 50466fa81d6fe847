using System.Data.Common;
using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>
/// Where the documents lie: a file, or a database that several servers share. One thread at a time, but for
/// <see cref="HurryUp"/>. Whatever ends the whole transaction is thrown as a <see cref="DbException"/>.
/// </summary>
internal interface IRows : IDisposable
{
    /// <summary>Tells those who share the rows apart. Empty for the only one.</summary>
    string Server { get; }

    /// <summary>Also again, after it failed.</summary>
    void Open();

    /// <returns>all rows at, above and below the places but for whole databases, or null when they have to be asked for one by one</returns>
    IReadOnlyCollection<Row>? Begin(Intent intent);

    byte[]? Get(Place at);

    /// <summary>All rows under a place, which isn't among them. The empty path stands for the whole database.</summary>
    IReadOnlyCollection<Row> Below(Place at);

    /// <summary>The rows under a place in which these bytes occur.</summary>
    IReadOnlyCollection<Place> Holding(Place at, ReadOnlyMemory<byte> bytes);

    int Count(Place at);

    void Commit(IReadOnlyCollection<Row> changed);
    void Rollback();

    /// <summary>Between two attempts: makes room, and waits a little.</summary>
    void Recover();

    /// <summary>What has to be done now and then. Called after each round of work.</summary>
    void Tend();

    /// <summary>Ends all pauses, since the program ends. From any thread.</summary>
    void HurryUp();

    ServiceException Explain(DbException e);
}

/// <summary>What a transaction is going to do, as far as that is known.</summary>
/// <param name="Writes">Nobody else changes anything at, above or below the places until its end.</param>
/// <param name="Durable">It has to survive a power cut.</param>
internal sealed record Intent(IReadOnlyCollection<Place> Places, bool Writes, bool Durable);
