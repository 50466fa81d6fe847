using System.Text.Json.Serialization;

namespace Emberwild.Game;

/// <summary>The player's decks; the one in use comes first.</summary>
public sealed class FirestoreDecksDoc : FirestoreDataBase
{
    [JsonPropertyName("Decks")]
    public List<DeckDocRecord> DeckList { get; set; } = [.. DeckData.Instance.DeckList.Select(static deck => new DeckDocRecord().CopyFrom(deck))];
}
