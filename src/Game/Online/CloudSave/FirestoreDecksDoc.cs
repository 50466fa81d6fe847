namespace Emberwild.Game;

/// <summary>A document of the cloud save. Its members are those of the document.</summary>
public abstract class FirestoreDataBase
{
    public DateTimeOffset SaveAt { get; set; } = World.Current.SystemTime();
}

/// <summary>The player's decks; the one in use comes first.</summary>
public sealed class FirestoreDecksDoc : FirestoreDataBase
{
    public List<DeckDocRecord> DeckList { get; set; } = [.. DeckData.Instance.DeckList.Select(static deck => new DeckDocRecord().CopyFrom(deck))];
}
