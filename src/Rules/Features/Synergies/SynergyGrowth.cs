namespace Emberwild.Game;

/// <summary>Opening and raising synergies: paid, done, counted and saved in one step.</summary>
public static class SynergyGrowth
{
    public static bool Buy(Synergy synergy)
    {
        if (SynergyData.Instance.ContainSynergy(synergy.id) || !UserData.Instance.Spend(ECurrency.Diamond, synergy.BuyCost)) return false;
        LogManager.Instance.UseItemLog(ECurrency.Diamond, synergy.BuyCost, EItemLogReason.D_OPEN_SYNERGY);
        SynergyData.Instance.AddSynergy(synergy.id);
        SynergyData.Instance.SaveStep();
        return true;
    }

    /// <summary>Null when there was no try: it is fully raised, or the gold doesn't suffice.</summary>
    public static ESynergyTry? Upgrade(Synergy synergy)
    {
        if (synergy.IsMaxLv)
        {
            GameUtils.Refuse("MAX_PARTS_LV");
            return null;
        }
        int gold = synergy.NeedGold, before = synergy.Lv;
        if (!UserData.Instance.Spend(ECurrency.Gold, gold)) return null;
        LogManager.Instance.UseItemLog(ECurrency.Gold, gold, EItemLogReason.D_SYNERGY_LEVEL_UP);
        var result = synergy.TryUpgrade();
        if (result == ESynergyTry.Raised && synergy.IsMaxLv) ActivateSetBonuses();
        if (synergy.Lv != before) BonusManager.Instance.RecountSynergies();
        Count(synergy, result);
        LogManager.Instance.SynergyLog(synergy.id, before, synergy.Lv, result switch
        {
            ESynergyTry.Raised => EItemLogReason.SYNERGY_ENHANCE_SUCCESS,
            ESynergyTry.LostLevel => EItemLogReason.SYNERGY_ENHANCE_DOWN,
            _ => EItemLogReason.SYNERGY_ENHANCE_FAIL,
        });
        SynergyData.Instance.SaveStep();
        return result;
    }

    private static void ActivateSetBonuses()
    {
        SynergyData.Instance.CheckInclusionEffect();
        foreach (var effect in SynergyData.Instance.SynergyInclusionEffectDic.Values) BonusManager.Instance.ActivateInclusionEffect(effect);
        BonusManager.CalculateStatusAll();
    }

    private static void Count(Synergy synergy, ESynergyTry result)
    {
        QuestBehaviour? counter = result == ESynergyTry.Raised
            ? synergy.Lv switch
            {
                5 => QuestBehaviour.synergy_lv_5,
                10 => QuestBehaviour.synergy_lv_10,
                15 => QuestBehaviour.synergy_lv_15,
                20 => QuestBehaviour.synergy_lv_20,
                _ => null,
            }
            : synergy.Rank switch
            {
                ESynergyRank.A => QuestBehaviour.synergy_a_fail,
                ESynergyRank.B => QuestBehaviour.synergy_b_fail,
                ESynergyRank.C => QuestBehaviour.synergy_c_fail,
                _ => null,
            };
        if (counter is { } kind) QuestTracker.Instance.AddQuestCount(kind, 1);
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.synergy_lvup, 1);
    }
}
