namespace Emberwild.Game;

/// <summary>One list of ranked players. For another kind of ranking than its own it has nothing.</summary>
public interface IRankingBoard
{
    IReadOnlyList<Represent>? GetEntries(ERankingType kind);
    Represent? GetMyEntry(ERankingType kind);
    void AddEntriesFromJson(Json? list);
    void AddFameEntriesFromJson(Json? list);
    void Clear();
    void ParseMyEntry(Json? record);
}
