using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>
/// Rows as trees. One message may name hundreds of places in a document of a quarter of a megabyte: in a transaction each
/// row is read once, and written out once for each piece of work.
/// </summary>
internal sealed class Trees(Draft draft)
{
    private readonly Dictionary<Place, Json> open = [];
    private readonly HashSet<Place> changed = [];

    /// <summary>A whole row, which belongs to whoever asks.</summary>
    public Json Read(Place at, byte[] data) => open.TryGetValue(at, out var tree) ? tree.Copy() : Json.Parse(data);

    /// <summary>The row itself, to look into and nothing else.</summary>
    public Json Open(Place at, byte[] data) => open.TryGetValue(at, out var tree) ? tree : open[at] = Json.Parse(data);

    /// <summary>Stores it when the work is done.</summary>
    public void Change(Place at, Json tree)
    {
        open[at] = tree;
        changed.Add(at);
    }

    public void Put(Place at, Json value)
    {
        Drop(at);
        draft.Put(at, value.ToUtf8().ToArray());
    }

    public void Delete(Place at)
    {
        Drop(at);
        draft.Delete(at);
    }

    public void Finish()
    {
        foreach (var at in changed) draft.Put(at, open[at].ToUtf8().ToArray());
        changed.Clear();
    }

    /// <summary>Whatever wasn't finished has never been.</summary>
    public void Forget()
    {
        open.Clear();
        changed.Clear();
    }

    private void Drop(Place at)
    {
        open.Remove(at);
        changed.Remove(at);
    }
}
