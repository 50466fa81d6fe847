namespace Emberwild.Game;

/// <summary>Whom a synergy needs. It works for a deck that meets all of its conditions.</summary>
public sealed partial class Synergy
{
    /// <summary>Conditions that a deck met when it was last looked at; one that stands there twice was met twice.</summary>
    public List<int> ActiveConditionList { get; } = [];

    /// <summary>The same for a deck that is still being put together.</summary>
    public List<int> SimulationActiveConditionList { get; } = [];

    /// <summary>For the deck in use. Here one dragon can serve conditions of different kinds with the same trait.</summary>
    public void CheckActiveConditions() => Evaluate(DeckData.Instance.CurrDeck, ActiveConditionList, static kind => $"_{kind}");

    public void CheckActiveConditions(int deckIndex) => Evaluate(DeckData.Instance[deckIndex], ActiveConditionList);
    public void SimulateConditions(Deck deck) => Evaluate(deck, SimulationActiveConditionList);

    /// <summary>A deck that is still being put together meets all conditions.</summary>
    public bool SuitsDeck(Deck deck)
    {
        SimulateConditions(deck);
        return SimulationActiveConditionList.Count >= SynergyConditionList.Count;
    }

    private void Evaluate(Deck? deck, List<int> met, Func<ESynergyConditionType, string>? mark = null)
    {
        met.Clear();
        Dragon[] team = [.. deck?.Dragons ?? []];
        HashSet<(string Trait, string Dragon)> claims = [];
        foreach (int condition in SynergyConditionList)
        {
            if (SynergyData.Instance.FindConditionInfoByID(condition) is not { } row) continue;
            string end = mark?.Invoke(row.activeType) ?? "";
            if (Array.Exists(team, dragon => Serves(dragon, row, trait => claims.Add((trait + end, dragon.Uid))))) met.Add(condition);
        }
    }

    /// <param name="claim">False when the dragon has served with that trait already.</param>
    private static bool Serves(Dragon dragon, SynergyActiveConditionInfo row, Func<string, bool> claim) => row.activeType switch
    {
        ESynergyConditionType.INCLUDE =>
            dragon.Attr == row.attrType && claim(dragon.AttrStr) || dragon.Role == row.roleType && claim(dragon.RoleStr)
                || dragon.Rank == row.rank && claim($"{dragon.Rank}"),
        ESynergyConditionType.EXCLUDE =>
            dragon.Attr != row.attrType && claim(dragon.AttrStr) || dragon.Role != row.roleType && claim(dragon.RoleStr)
                || dragon.Rank != row.rank && claim($"{dragon.Rank}"),
        ESynergyConditionType.OVER => dragon.Rank >= row.rank && claim($"{dragon.Rank}"),
        _ => false,
    };
}
