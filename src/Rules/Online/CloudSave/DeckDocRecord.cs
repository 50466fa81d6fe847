using System.Text.Json.Serialization;

namespace Emberwild.Game;

/// <summary>A dragon in a deck, or an empty place, as the cloud save keeps it.</summary>
public sealed class DeckDragonDocRecord
{
    public string Did { get; set; } = "";

    [JsonPropertyName("Pos_x")] public float PosX { get; set; }
    [JsonPropertyName("Pos_y")] public float PosY { get; set; }

    public DeckDragonDocRecord CopyFrom(DeckDragon? place)
    {
        if (place is not null) (Did, PosX, PosY) = (place.Did, place.Pos.X, place.Pos.Y);
        return this;
    }
}

public sealed class DeckDocRecord
{
    /// <summary>One for each place of the deck.</summary>
    public DeckDragonDocRecord[] DeckDragons { get; set; } = [];

    public DeckDocRecord CopyFrom(Deck deck)
    {
        DeckDragons = [.. deck.DeckDragons.Select(static place => new DeckDragonDocRecord().CopyFrom(place))];
        return this;
    }
}
