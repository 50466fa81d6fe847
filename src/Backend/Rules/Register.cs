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
        Note(key, record);
    }

    /// <summary>Only the first time the records are read.</summary>
    public IReadOnlyDictionary<string, T> All(Documents documents) => known ??=
        new(Documents.Children(documents.Read(book, list)).ToDictionary(static one => one.Key, one => make(one.Value)), StringComparer.Ordinal);

    /// <summary>Another server has changed something there.</summary>
    public void Hear(Documents documents, Place change)
    {
        if (known is null) return;
        if (change == Place.Anywhere) known = null;
        else if (change.Database == book && change.Path.Split('/') is [var its, var key, ..] && its == list) Note(key, Find(documents, key));
        All(documents);
    }

    private void Note(string key, Json record)
    {
        if (record.IsNull) known?.Remove(key);
        else known?[key] = make(record);
    }
}
