namespace Emberwild.Game;

/// <summary>
/// All lasting bonuses, summed up by kind: what levels of dragons and relics bring for good,
/// and what the synergies of the fighting deck add while it fights.
/// </summary>
public sealed class BonusManager : Singleton<BonusManager>
{
    private const int Stats = 3, MostInSingle = 1 << 24;

    private readonly float[] lasting = NewSums(), ofDeck = NewSums();
    private readonly HashSet<LevelBuffInfo> activeLevelBuffs = [];
    private readonly HashSet<SynergyInclusionEffectInfo> activeInclusionEffects = [];
    private List<Synergy> activeSynergies = [];
    private StatBlock inclusion;
    private Dragon[] team = [];

    private static float[] NewSums() => new float[Enum.GetValues<EBonusType>().Length];

    public float GetBonusValue(EBonusType type) => lasting[(int)type] + ofDeck[(int)type];

    public void ApplyBonus(ref int value, EBonusType type) => value = Scaled(value, 1 + GetBonusValue(type));

    public void ApplyGoldBonus(ref int gold, EBonusType type) =>
        gold = Scaled(gold, GetBonusValue(type) + 1 + GetBonusValue(EBonusType.gold_up_all));

    /// <summary>Where only the general discount counts, <paramref name="type"/> is none.</summary>
    public void ApplyGoldDiscount(ref int price, EBonusType type) =>
        price = Scaled(price, 1 - GetBonusValue(type) - GetBonusValue(EBonusType.gold_down_all));

    /// <summary>Single precision lets 15 and a tenth be 16.5, which goes to the even 16. Beyond the whole numbers it holds, decimals reckon.</summary>
    private static int Scaled(int value, float factor)
    {
        float product = factor * value;
        if (Math.Max(value, product) <= MostInSingle) return (int)MathF.Round(product);
        return (int)Math.Clamp(Math.Round((decimal)factor * value), int.MinValue, int.MaxValue);
    }

    /// <summary>What is added for good to the values of those with an attribute and a role.</summary>
    public StatBlock GetStatBonus(EAttr attr, ERole role) => Sum(lasting, attr, role) + inclusion;

    /// <summary>What the deck adds to those who fight in it.</summary>
    public StatBlock GetDeckStatBonus(EAttr attr, ERole role) => Sum(ofDeck, attr, role);

    public StatBlock AllBonus => Spread(lasting, EBonusType.atk_up_all, EBonusType.all_stat_up, 0) + inclusion;
    public StatBlock AttrBonus(EAttr attr) => OfAttr(lasting, attr);
    public StatBlock RoleBonus(ERole role) => OfRole(lasting, role);

    private static StatBlock Sum(float[] sums, EAttr attr, ERole role) =>
        OfAttr(sums, attr) + OfRole(sums, role) + Spread(sums, EBonusType.atk_up_all, EBonusType.all_stat_up, 0);

    private static StatBlock OfAttr(float[] sums, EAttr attr) =>
        attr >= EAttr.None ? default : Spread(sums, EBonusType.atk_up_earth, EBonusType.all_stat_up_earth, (int)attr);

    private static StatBlock OfRole(float[] sums, ERole role) =>
        role >= ERole.None ? default : Spread(sums, EBonusType.atk_up_dealer, EBonusType.all_stat_up_dealer, (int)role);

    /// <summary>Each group has a kind for each value and one for all three, in the order of the groups.</summary>
    private static StatBlock Spread(float[] sums, EBonusType first, EBonusType all, int group)
    {
        int own = (int)first + group * Stats;
        float together = sums[(int)all + group];
        return new StatBlock(sums[own] + together, sums[own + 1] + together, sums[own + 2] + together);
    }

    /// <summary>Counts everything anew, after the player's state was loaded.</summary>
    public void RefreshAll()
    {
        Array.Clear(lasting);
        activeLevelBuffs.Clear();
        activeInclusionEffects.Clear();
        inclusion = default;
        foreach (var dragon in DragonsData.Instance.DragonObjectDic.Values)
            foreach (var buff in Reached(dragon)) Activate(buff);
        foreach (var relic in RelicsData.Instance.RelicObjectDic.Values) lasting[(int)relic.BuffType] += relic.CurrBuffValue;
        RefreshCurrentDeckSynergyBonus();
        foreach (var effect in SynergyData.Instance.SynergyInclusionEffectDic.Values) ActivateInclusionEffect(effect);
    }

    /// <summary>Counts others than the player's, to try out fights.</summary>
    /// <param name="levelBuffs">Ids of dragons and how many of their bonuses count: "103009;4,102002;2".</param>
    /// <param name="relics">Ids of relics and their levels.</param>
    public void RebuildFromLists(string levelBuffs, string relics)
    {
        Array.Clear(lasting);
        activeLevelBuffs.Clear();
        foreach (var (dragon, count) in Pairs(levelBuffs))
            foreach (var buff in LevelBuffs(dragon).Take(count)) Activate(buff);
        foreach (var (relic, level) in Pairs(relics))
            if (RelicsData.Instance.RelicInfoDic.GetValueOrDefault(relic) is { } row) lasting[(int)row.buffType] += new Relic(row) { Lv = level }.CurrBuffValue;
    }

    /// <summary>Lasting bonuses are for dragons and lords alike: all of them take their values anew.</summary>
    public static void CalculateStatusAll()
    {
        DragonsData.Instance.CalculateStatusAll();
        // Aside of the way another deck fights than the one in use.
        foreach (var dragon in Instance.team) dragon.RecalcStats();
        DragonLordsData.Instance.CalculateStatusAll();
    }

    private static IEnumerable<(int Id, int Number)> Pairs(string list)
    {
        foreach (string pair in list.Split(','))
            if (pair.Split(';') is [var first, var second] && int.TryParse(first, Numbers.Culture, out int id)
                && int.TryParse(second, Numbers.Culture, out int number))
                yield return (id, number);
    }

    private static List<LevelBuffInfo> LevelBuffs(int dragonId) => DragonsData.Instance.DragonLevelBuffInfoDic.GetValueOrDefault(dragonId) ?? [];

    private static IEnumerable<LevelBuffInfo> Reached(Dragon dragon) => LevelBuffs(dragon.Id).Where(buff => buff.IsActive(dragon.Lv, dragon.Evol));

    /// <summary>A dragon's level or age has brought a bonus.</summary>
    public event Action<LevelBuffInfo>? LevelBuffOpened;

    /// <summary>True when the dragon's level or age brought a bonus that didn't count yet.</summary>
    public bool ActivateLevelBuffs(Dragon dragon)
    {
        var gained = Reached(dragon).Where(Activate).ToArray();
        foreach (var buff in gained) LevelBuffOpened?.Invoke(buff);
        return gained.Length > 0;
    }

    private bool Activate(LevelBuffInfo buff)
    {
        if (!activeLevelBuffs.Add(buff)) return false;
        lasting[(int)buff.type] += buff.value;
        return true;
    }

    /// <summary>The relic is new, or rose by one level.</summary>
    public void AddRelicBonus(Relic relic) =>
        lasting[(int)relic.BuffType] += relic.Lv <= 1 ? relic.RelicInfo.buffValue : relic.RelicInfo.addValue;

    /// <summary>Those that raise no values are the synergies' own business.</summary>
    public void ActivateInclusionEffect(SynergyInclusionEffectInfo effect)
    {
        float value = effect.RealBuffValue;
        StatBlock? added = effect.buffType switch
        {
            ESynergyInclusionBuffType.atk_up_all => new(value, 0, 0),
            ESynergyInclusionBuffType.def_up_all => new(0, value, 0),
            ESynergyInclusionBuffType.hp_up_all => new(0, 0, value),
            ESynergyInclusionBuffType.all_stat_up => new(value, value, value),
            _ => null,
        };
        if (added is null || !effect.isActived || !activeInclusionEffects.Add(effect)) return;
        inclusion += added.Value;
    }

    public bool IsBuffActive(SynergyInclusionEffectInfo effect) => activeInclusionEffects.Contains(effect);

    private void RefreshCurrentDeckSynergyBonus() => CountSynergies(DeckData.Instance.CurrDeck, static synergy => synergy.CheckActiveConditions());

    /// <summary>Another deck fights from now on, or its synergies have changed.</summary>
    /// <param name="refreshDragons">Computes the values of all dragons anew, those of the deck with its bonus.</param>
    public void RefreshDeckSynergyBonus(int deckIndex, bool refreshDragons)
    {
        var deck = DeckData.Instance[deckIndex];
        CountSynergies(deck, synergy => synergy.CheckActiveConditions(deckIndex));
        if (!refreshDragons) return;
        DragonsData.Instance.CalculateStatAll();
        foreach (var dragon in deck?.Dragons ?? []) dragon.RecalcStats();
    }

    /// <summary>It belongs to the deck that fights, and feels its synergies.</summary>
    public bool IsInTeam(Dragon dragon) => team.Contains(dragon);

    /// <summary>A synergy counts when the deck meets all of its conditions.</summary>
    private void CountSynergies(Deck? deck, Action<Synergy> check)
    {
        team = [.. deck?.Dragons ?? []];
        activeSynergies = [.. ChosenFor(deck).Where(synergy =>
        {
            check(synergy);
            return synergy.ActiveConditionList.Count >= synergy.SynergyConditionList.Count;
        })];
        SumUp(activeSynergies);
    }

    private static IEnumerable<Synergy> ChosenFor(Deck? deck) => (deck?.GetSynergyIds() ?? []).Select(SynergyData.Instance.FindSynergyByID).OfType<Synergy>();

    /// <summary>How strong a deck would be with its synergies, while it is still being put together. Those who fight keep theirs.</summary>
    public long PowerOf(Deck deck)
    {
        SumUp(ChosenFor(deck).Where(synergy => synergy.SuitsDeck(deck)));
        long power = deck.Dragons.Sum(PowerInDeck);
        SumUp(activeSynergies);
        return power;
    }

    private static long PowerInDeck(Dragon dragon)
    {
        var stat = dragon.Stat;
        dragon.RecalcStats();
        int power = dragon.Power;
        dragon.Stat = stat;
        return power;
    }

    private void SumUp(IEnumerable<Synergy> synergies)
    {
        Array.Clear(ofDeck);
        foreach (var synergy in synergies) ofDeck[(int)synergy.BuffType] += synergy.RealBuffValue;
    }

    /// <summary>One of them has another level. The deck that fights feels it, whichever the player is looking at.</summary>
    public void RecountSynergies()
    {
        SumUp(activeSynergies);
        foreach (var dragon in team) dragon.RecalcStats();
    }
}
