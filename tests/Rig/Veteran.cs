/*
 * Fills the game's singletons with the state of a long-played save, so it has to run where they
 * are known, as inside World.Enter. Begin makes the dragons, progress, purse and main deck;
 * Collect adds eggs, items, synergies and currencies, and puts two synergies into the deck that is
 * current by then. The draws come from fixed seeds, either a thing's own id or one constant, so
 * the same data gives the same choices in each run.
 */
using Emberwild.Engine;
using Emberwild.Game;

namespace Emberwild.Rig;

/// <summary>Somebody who has played for long: most dragons, of all ages and levels, some of every good, and a full purse.</summary>
public static class Veteran
{
    private const int Stage = 146;

    /// <summary>No news of them opens by itself.</summary>
    public static void KnowFeatures()
    {
        foreach (var known in Enum.GetValues<EContents>().Where(UIContentsOpenNotiPopup.Tells)) TutorialManager.Know(known);
    }

    public static void Begin()
    {
        var dragons = DragonsData.Instance;
        foreach (int id in dragons.DragonInfoDic.Keys)
        {
            var random = LuckWith(id);
            // The first draw decides whether she owns the dragon: 41 keeps it, 42 leaves it out.
            // The draws below come from the same generator in a fixed order, so one put in between
            // changes the values after it.
            if (random.Range(0, 72) > 41) continue;
            var dragon = dragons.AddDragon(id, random.Range(1, 30));
            (dragon.Elite, dragon.Evol) = (random.Range(1, 21), (EEvolution)random.Range(0, 3));
            // Counted down from the dragon's own limit and held at 1 where the draw is larger: a
            // limit of 50 and a draw of 70 would give -20.
            dragon.Lv = Math.Max(1, dragons.GetLimitLv(dragon) - random.Range(0, 80));
            for (int part = 0; part < Dragon.PartsCount; part++) dragon.PartsLvs[part] = random.Range(0, 90);
            dragon.RefreshSkillLevels();
        }
        // Keeps the first entry. There must be one, since an empty list would make the count -1,
        // which RemoveRange refuses.
        dragons.NewDuidList.RemoveRange(1, dragons.NewDuidList.Count - 1);
        for (var attr = EAttr.Earth; attr <= EAttr.Dark; attr++) UserData.UserStat.UpdateHighestStage(attr, Stage);
        KnowFeatures();
        UserData.UserStat.AddPlayTime(TimeSpan.FromHours(90).Ticks);
        UserData.Instance.SetEdit(ECurrency.Gold, 128_400_000);
        UserData.Instance.SetEdit(ECurrency.Diamond, 3250);
        BonusManager.Instance.RefreshAll();
        BonusManager.CalculateStatusAll();
        DeckData.Instance.RemoveDeck();
        // Levels and bonuses are set by now, so Power compares finished dragons.
        foreach (var dragon in dragons.DragonObjectDic.Values.OrderByDescending(static one => one.Power).Take(5)) DeckData.Instance.AddDragonToCurrDeck(dragon);
        DeckData.Instance.SaveDeck(EDeckType.Main);
    }

    /// <summary>A third of all eggs, relics and pieces of equipment, and every other currency.</summary>
    public static void Collect()
    {
        var (random, items) = (new RandomSource(11), ItemsData.Instance);
        int[] ids = [.. items.ItemEggInfoDic.Keys, .. RelicsData.Instance.RelicInfoDic.Keys, .. EquipmentsData.Instance.EquipmentInfoDic.Keys];
        foreach (int id in ids) if (LuckWith(id) is var luck && luck.Range(0, 3) == 0) items.AcquireReward(new ItemAmount(id, luck.Range(1, 12)), EItemLogReason.UNKNOWN);
        foreach (var help in items.ItemEggBoostInfoDic.Keys.Skip(1)) items.AcquireReward(new ItemAmount(help, 6), EItemLogReason.UNKNOWN);
        Incubate();
        // Chosen by position, not by luck: 0, 1, 5, 6, 10, 11 and so on. Luck only sets how many
        // upgrades are tried.
        foreach (int id in SynergyData.Instance.SynergyInfoDic.Keys.Where((_, i) => i % 5 < 2)) RaiseSynergy(id, LuckWith(id).Range(0, 26));
        SynergyData.Instance.CheckInclusionEffect();
        foreach (int id in SynergyData.Instance.SynergyObjectDic.Keys.Take(2)) DeckData.Instance.CurrDeck.AddSynergy(id);
        items.GetPowerStoneAll();
        for (var currency = ECurrency.TimeStone; currency <= ECurrency.SummonMileage; currency++) UserData.Instance.SetEdit(currency, random.Range(200, 9000));
    }

    /// <summary>Each thing has its own, so that a new one changes nothing of what she has of all others.</summary>
    private static RandomSource LuckWith(int id) => new((ulong)id);

    private static void RaiseSynergy(int id, int tries)
    {
        SynergyData.Instance.AddSynergy(id);
        for (var synergy = SynergyData.Instance.FindSynergyByID(id)!; tries > 0 && !synergy.IsMaxLv; tries--) synergy.TryUpgrade();
    }

    /// <summary>One egg counts, one is ready, and one takes long.</summary>
    private static void Incubate()
    {
        foreach (var (egg, passed) in ((int, int)[])[(761211, 12), (762321, 1000), (764004, 396)])
        {
            ItemsData.Instance.AddEggItem(egg, 1);
            UserData.Instance.StartIncubate(egg, ItemsData.Instance.ItemEggInfoDic[egg].HatchingStage);
            // The last filled slot is taken for the egg just started, which holds as long as slots
            // fill in order.
            Hatchery.Incubators.Last(static slot => !slot.IsEmpty).ReduceRemainStage(passed);
        }
    }
}
