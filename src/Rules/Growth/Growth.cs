namespace Emberwild.Game;

/// <summary>
/// What the player buys for her dragons and lords. Each of these checks everything, then pays, then grows:
/// all of it happens or none, and the player hears why not.
/// </summary>
public static class Growth
{
    /// <summary>How many of so many levels are open now.</summary>
    public static int GetLevelUpCount(PlayableCharacter character, int wanted)
    {
        if (character is Dragon) return DragonsData.Instance.RemainLimitLv(character, wanted);
        var (lv, nextStage) = MiscellaneousData.Instance.CharacterLevelLimitInfo;
        int most = nextStage == 0 ? DragonsData.Instance.DragonLordLevelUpCostList.Count : lv;
        return Math.Clamp(most - character.Lv, 0, wanted);
    }

    /// <summary>
    /// Raises the character by as many of the levels as are open. Who buys one after the other calls
    /// <see cref="PlayableCharacter.SyncBattleCharacter"/> at the end, which also heals the one who fights, and saves then.
    /// </summary>
    public static bool LevelUp(PlayableCharacter character, int levels)
    {
        if (!Owns(character) || DragonsData.Instance.IsMaxLevel(character)) return false;
        levels = GetLevelUpCount(character, levels);
        if (levels == 0) return RefuseLevel(character);
        if (!UserData.Instance.Spend(ECurrency.Gold, DragonsData.Instance.GoldForLevelUp100(character, levels))) return false;
        character.LevelUp(levels);
        character.SaveData();
        return true;
    }

    public static bool EliteUp(Dragon dragon)
    {
        if (!Owns(dragon) || !dragon.CanEliteUp(showToast: true)) return false;
        int copies = DragonsData.Instance.DragonStackForEliteUp(dragon), gold = DragonsData.Instance.GoldForEliteUp(dragon);
        dragon.TrySpendStack(copies);
        LogManager.Instance.UseDragonLog(dragon.Id, copies, EItemLogReason.D_DRAGON_ELITE_UP);
        Pay(gold, EItemLogReason.D_DRAGON_ELITE_UP);
        dragon.EliteUp();
        Grown(dragon);
        return true;
    }

    public static bool Evolve(Dragon dragon)
    {
        if (!Owns(dragon) || !dragon.CanEvolve(showToast: true)) return false;
        int stones = DragonsData.Instance.EvolStone_2ForEvolution(dragon), gold = DragonsData.Instance.GoldForEvolution(dragon);
        if (stones > 0)
        {
            ItemsData.Instance.UseItem(ItemsData.ITEM_ID_EVOL_STONE_2, stones);
            LogManager.Instance.UseItemLog(ItemsData.ITEM_ID_EVOL_STONE_2, stones, EItemLogReason.D_DRAGON_EVOL);
        }
        Pay(gold, EItemLogReason.D_DRAGON_EVOL);
        dragon.Evolve();
        Grown(dragon);
        return true;
    }

    /// <summary>Trains a part of the body by so many levels. The one who fights hears of it as after <see cref="LevelUp"/>.</summary>
    public static bool TrainPart(Dragon dragon, int slot, int levels)
    {
        if (!Owns(dragon)) return false;
        if (dragon.IsPartsLevelMax(slot, levels)) return GameUtils.Refuse("MAX_PARTS_LV");
        int stones = DragonsData.Instance.StonesForTraining(dragon, slot, levels);
        if (stones > 0 && !ItemsData.Instance.UseItem(ItemsData.MakePowerStoneID(dragon.Attr), stones)) return GameUtils.Refuse("NOT_ENOUGH_POWERSTONE");
        dragon.PartsLevelUp(slot, levels);
        dragon.RefreshStats();
        dragon.SaveData();
        return true;
    }

    /// <summary>One step more mana for all lords.</summary>
    public static bool ExpandMana(DragonLord lord)
    {
        if (lord.IsPlusManaMaxed()) return GameUtils.Refuse("MAX_ELITE_WORD");
        int stones = lord.GetPlusManaCost();
        if (!ItemsData.Instance.UseItem(ItemsData.ITEM_ID_EVOL_STONE_2, stones)) return GameUtils.Refuse("NOT_ENOUGH_WEALTH");
        LogManager.Instance.UseItemLog(ItemsData.ITEM_ID_EVOL_STONE_2, stones, EItemLogReason.D_PLUS_MANA);
        UserData.Instance.SaveStep();
        return lord.AddPlusMana();
    }

    /// <summary>Puts a piece on that nobody wears, in place of what was worn.</summary>
    public static bool Wear(PlayableCharacter character, Equipment piece)
    {
        if (!Owns(character) || piece.IsEquipped) return false;
        if (character.Equipment is { } before) TakeOff(before);
        character.Equip(piece);
        Dressed(character, piece, wears: true);
        return true;
    }

    /// <summary>Off whoever wears it.</summary>
    public static bool TakeOff(Equipment piece)
    {
        if (EquipmentsData.Instance.FindWearer(piece) is not { } wearer) return false;
        wearer.Unequip();
        Dressed(wearer, piece, wears: false);
        return true;
    }

    private static void Dressed(PlayableCharacter character, Equipment piece, bool wears)
    {
        character.SyncEquipmentSkill(piece, wears);
        (character as Dragon)?.RefreshStats();
        Grown(character);
    }

    /// <summary>Screens also show dragons that the player hasn't got.</summary>
    private static bool Owns(PlayableCharacter character) =>
        character is not Dragon || DragonsData.Instance.FindDragonDataById(character.Id) == character || GameUtils.Refuse("NOT_HAVE_DRAGON");

    private static bool RefuseLevel(PlayableCharacter character) => character is Dragon
        ? GameUtils.Refuse("NEED_ELITE_LVUP")
        : GameUtils.Refuse("SHORTCUT_NEED_STAGE", MiscellaneousData.Instance.CharacterLevelLimitInfo.highest_stage);

    private static void Pay(int gold, EItemLogReason reason)
    {
        UserData.Instance.Spend(ECurrency.Gold, gold);
        LogManager.Instance.UseItemLog(ECurrency.Gold, gold, reason);
    }

    /// <summary>Saves the change, and lets whoever is fighting take it over.</summary>
    private static void Grown(PlayableCharacter character)
    {
        character.SaveData();
        character.SyncBattleCharacter();
        UserData.Instance.SaveStep();
    }
}
