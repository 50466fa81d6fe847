/*
 * Reaches a fixed set of incubators by slot, and stores and loads each under its own numbered
 * name.
 */
namespace Emberwild.Game;

public enum EDragonIncubation { None, Incubation_1, Incubation_2, Incubation_3 }

/// <summary>The player's three incubators, the same objects for as long as the world lives.</summary>
public sealed class DragonIncubation
{
    public IReadOnlyList<Incubation> Slots { get; } = [new(), new(), new()];

    /// <summary>
    /// Slots count from 1 and the list from 0: Incubation_3 is index 3 - 1 = 2. None gives null.
    /// </summary>
    public Incubation? this[EDragonIncubation slot] => slot is >= EDragonIncubation.Incubation_1 and <= EDragonIncubation.Incubation_3
        ? Slots[slot - EDragonIncubation.Incubation_1]
        : null;

    public Json ToJson()
    {
        var json = Json.Object();
        for (int i = 0; i < Slots.Count; i++) json[Name(i)] = Slots[i].ToJson();
        return json;
    }

    public void FromJson(Json json)
    {
        // An incubator that the document lacks keeps its state.
        for (int i = 0; i < Slots.Count; i++)
            if (json.Has(Name(i))) Slots[i].FromJson(json[Name(i)]);
    }

    private static string Name(int slot) => $"DragonIncubation_{slot + 1}";
}
