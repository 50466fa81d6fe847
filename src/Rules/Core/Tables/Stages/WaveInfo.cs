/*
 * Turns the JSON of a wave into an index and lists of texts, which are kept as they stand. Parse
 * goes through the constructor, which reads all groups at once; the indexer then only picks one by
 * its exact name.
 */
namespace Emberwild.Game;

/// <summary>One wave file: up to five groups of spawn texts.</summary>
public sealed class WaveInfo(Json json)
{
    public readonly int Idx = json["Idx"].AsInt;
    public readonly IReadOnlyList<string>? Group1 = Group(json["Group1"]);
    public readonly IReadOnlyList<string>? Group2 = Group(json["Group2"]);
    public readonly IReadOnlyList<string>? Group3 = Group(json["Group3"]);
    public readonly IReadOnlyList<string>? Group4 = Group(json["Group4"]);
    public readonly IReadOnlyList<string>? Group5 = Group(json["Group5"]);

    public static WaveInfo Parse(string text) => new(Json.Parse(text));

    /// <summary>Nothing for a group that the wave doesn't have.</summary>
    public IReadOnlyList<string>? this[string group] => group switch
    {
        "Group1" => Group1,
        "Group2" => Group2,
        "Group3" => Group3,
        "Group4" => Group4,
        "Group5" => Group5,
        _ => null,
    };

    /// <summary>
    /// An empty array gives an empty list, while a value of another kind gives null, so callers
    /// must handle both.
    /// </summary>
    private static IReadOnlyList<string>? Group(Json texts) => texts.Kind == JsonKind.Array ? [.. texts.Select(t => t.AsText)] : null;
}
