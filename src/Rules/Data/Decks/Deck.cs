using System.Numerics;

namespace Emberwild.Game;

/// <summary>Up to five dragons that fight together, and the synergies chosen for them.</summary>
public sealed class Deck
{
    public const int Size = 5;
    private const int MostSynergies = 3;

    public DeckDragon?[] DeckDragons { get; } = new DeckDragon?[Size];

    /// <summary>In the order in which they were chosen, then 0 for none.</summary>
    public int[] SynergyID { get; private set; } = new int[MostSynergies];

    /// <summary>The synergies that count.</summary>
    private Span<int> Synergies => SynergyID.AsSpan(0, Math.Min(SynergyData.Instance.SYNERGY_ADD_COUNT + 1, MostSynergies));

    public int Length => DeckDragons.Length;
    public int Count => Placed.Count();

    /// <summary>Those who are there, in the order of their slots.</summary>
    public IEnumerable<DeckDragon> Placed => DeckDragons.OfType<DeckDragon>().Where(static place => !place.Empty);

    public DeckDragon? this[int slot]
    {
        get => DeckDragons[slot];
        set => DeckDragons[slot] = value;
    }

    public DeckDragon? this[string uid]
    {
        get
        {
            foreach (var place in DeckDragons) if (place is { Empty: false } && place.Did == uid) return place;
            return null;
        }
    }

    public bool HasDragon(string uid) => this[uid] is not null;

    /// <summary>Takes the first free slot. A full deck stays as it is.</summary>
    public void PlaceDragon(DeckDragon dragon)
    {
        int free = Array.FindIndex(DeckDragons, static place => place is null or { Empty: true });
        if (free >= 0) DeckDragons[free] = dragon;
    }

    public void RemoveDragon(string uid)
    {
        int slot = Array.IndexOf(DeckDragons, this[uid]);
        if (slot >= 0) DeckDragons[slot] = null;
    }

    public void Clear() => Array.Clear(DeckDragons);

    public IEnumerable<Dragon> Dragons
    {
        get
        {
            foreach (var place in DeckDragons)
                if (place is { Empty: false } && DragonsData.Instance.FindDragonDataByUid(place.Did) is { } dragon) yield return dragon;
        }
    }

    public List<int> GetDragonIds() => [.. Dragons.Select(static dragon => dragon.Id)];

    /// <summary>When all places are taken, the synergy that came first has to go.</summary>
    public void AddSynergy(int id)
    {
        if (!Synergies.Contains(0)) DropOldestSynergy();
        Synergies[Synergies.IndexOf(0)] = id;
    }

    public void DropOldestSynergy() => DropSynergy(0);

    public void RemoveSynergy(int id)
    {
        int place = Synergies.IndexOf(id);
        if (place >= 0) DropSynergy(place);
    }

    /// <summary>Those who were chosen later move up.</summary>
    private void DropSynergy(int place)
    {
        Synergies[(place + 1)..].CopyTo(Synergies[place..]);
        Synergies[^1] = 0;
    }

    public bool HasSynergy(int id) => Synergies.Contains(id);
    public void ClearSynergies() => Synergies.Clear();
    public int[] GetSynergyIds() => Synergies.ToArray();

    /// <summary>
    /// The copy shares the entries and the synergies on purpose: a dragon that is dragged on the field
    /// thereby takes its new place in the deck that the player keeps, too.
    /// </summary>
    public Deck Clone()
    {
        var copy = new Deck { SynergyID = SynergyID };
        DeckDragons.CopyTo(copy.DeckDragons, 0);
        return copy;
    }

    public Json ToJson()
    {
        var json = Json.Object();
        json["DeckDragons"] = Json.Array(DeckDragons.Select(static place => ToJson(place ?? new DeckDragon())));
        json["SynergyID"] = Json.Array(SynergyID.Select(static id => (Json)id));
        return json;
    }

    private static Json ToJson(DeckDragon place)
    {
        var at = Json.Object();
        (at["x"], at["y"], at["z"]) = (place.Pos.X, place.Pos.Y, place.Pos.Z);
        var json = Json.Object();
        (json["Did"], json["Pos"]) = (place.Did, at);
        return json;
    }

    public void FromJson(Json json)
    {
        for (int i = 0; i < Size; i++)
        {
            var place = json["DeckDragons"][i];
            var at = place["Pos"];
            DeckDragons[i] = place["Did"].AsText is { Length: > 0 } uid
                ? new DeckDragon { Did = uid, Pos = new Vector3(at["x"].AsFloat, at["y"].AsFloat, at["z"].AsFloat) }
                : null;
        }
        int[] chosen = [.. Enumerable.Range(0, MostSynergies).Select(i => json["SynergyID"][i].AsInt).Where(static id => id != 0)];
        for (int i = 0; i < MostSynergies; i++) SynergyID[i] = chosen.ElementAtOrDefault(i);
    }
}
