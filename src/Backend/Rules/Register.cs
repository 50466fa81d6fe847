using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>Records of a book, and in mind what is asked of all of them: nobody's save waits while tens of thousands are read.</summary>
/// <param name="make">what is kept in mind of a record</param>
internal sealed class Register<T>(string book, string list, Func<Json, T> make)
{
    private SortedDictionary<string, T>? known;

    public Json Find(Documents documents, string key) => documents.Read(book, list, key);

    /// <param name="record">null for none any more</param>
    public void Keep(Documents documents, string key, Json record)
    {
        documents.Write(book, [list, key], record);
        Note(documents, key, record);
    }

    /// <summary>Only the first time the records are read.</summary>
    public IReadOnlyDictionary<string, T> All(Documents documents)
    {
        if (known is not null) return known;
        documents.WhenLost(() => known = null);
        return known = new(Documents.Children(documents.Read(book, list)).ToDictionary(static one => one.Key, one => make(one.Value)), StringComparer.Ordinal);
    }

    /// <summary>Another server has changed something there.</summary>
    public void Hear(Documents documents, Place change)
    {
        if (known is null) return;
        if (change == Place.Anywhere) known = null;
        else if (change.Database == book && change.Path.Split('/') is [var its, var key, ..] && its == list) Note(documents, key, Find(documents, key));
        All(documents);
    }

    private void Note(Documents documents, string key, Json record)
    {
        if (known is not { } all) return;
        if (all.TryGetValue(key, out var before)) documents.WhenLost(() => all[key] = before);
        else documents.WhenLost(() => all.Remove(key));
        if (record.IsNull) all.Remove(key);
        else all[key] = make(record);
    }
}
