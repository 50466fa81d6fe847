namespace Emberwild.Game;

/// <summary>Stands in until dragons that suit each other gain by it. What is stored stays as it is.</summary>
public sealed class SynergyData : ZelmarData<SynergyData>
{
    public override Task InitializeAsync() => Task.CompletedTask;

    /// <summary>How many more synergies than one a deck can have.</summary>
    public int SYNERGY_ADD_COUNT => 0;

    public Dictionary<int, SynergyInclusionEffectInfo> SynergyInclusionEffectDic { get; } = [];
    public Synergy? FindSynergyByID(int id) => null;
    public bool ContainSynergy(int id) => false;
    public int GetMaxSynergyCount() => 0;

    /// <summary>How many synergies have reached a level.</summary>
    public int GetSynergyLvCount(int lv) => 0;
}

public sealed class Synergy
{
    public int id { get; init; }
    public int Lv => 0;
    public ESynergyRank Rank => ESynergyRank.C;
    public string Name => "";
    public List<int> ActiveConditionList { get; } = [];

    /// <summary>Conditions that a deck would meet.</summary>
    public List<int> SimiulationActiveConditionList { get; } = [];
    public void SimulateConditions(Deck deck) { }
    public IReadOnlyList<int> SynergyConditionList => [];
    public EBonusType BuffType => EBonusType.none;
    public float RealBuffValue => 0;
    public void CheckActiveConditions() { }
    public void CheckActiveConditions(int deckIndex) { }
}
