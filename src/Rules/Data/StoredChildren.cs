namespace Emberwild.Game;

/// <summary>
/// A document that is read child by child: letters, levels, events. A child that can't be read costs only itself,
/// and goes back with the next save, so that a better version finds it again. Made anew for each player.
/// </summary>
public sealed class StoredChildren
{
    private readonly List<KeyValuePair<string, Json>> unread = [];

    /// <param name="read">gets the key of a record and the record; it changes nothing before it fails</param>
    public void Read(Json document, Action<string, Json> read)
    {
        unread.Clear();
        foreach (var child in document.Members)
        {
            if (child.Value.IsNull) continue;
            try { read(child.Key, child.Value.Kind == JsonKind.Object ? child.Value : throw new FormatException("It is no record.")); }
            catch (Exception e)
            {
                World.Current.Log.Error($"What is stored as {child.Key} can't be read and is left as it is", e);
                unread.Add(child);
            }
        }
    }

    /// <summary>Adds what couldn't be read. Where the player has something new under the same key, it lies beside that.</summary>
    public Json AddUnread(Json document)
    {
        foreach (var (key, child) in unread)
        {
            string free = key;
            while (document.Has(free)) free += "_";
            document[free] = child;
        }
        return document;
    }
}
