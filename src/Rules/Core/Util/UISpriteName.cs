/*
 * Builds picture names from enum members, item ids and numbers. Most methods put the member's own
 * name into a fixed pattern, so renaming an enum member changes the picture asked for. Values that
 * don't fit a pattern go through a switch, whose last arm gives the fallback. GetItemIcon picks
 * the rule for a table row and hands currencies and evolution stones to their own methods. Nothing
 * here checks that a picture exists.
 */
using SkiaSharp;

namespace Emberwild.Game;

/// <summary>Which picture belongs to which value of the game. A value without one has an empty name.</summary>
public static class UISpriteName
{
    public static string GetStageFrame(EAttr attr) => $"FrameStage{attr}";
    public static string GetAttrFrame(EAttr attr) => $"FrameAtdg{attr}";
    public static string GetCardAttrIcon(EAttr attr) => $"IconCardAttr{attr}";
    /// <summary>
    /// Both sizes are spelled out here, while GetRoleIcon leaves the word out for the large one.
    /// </summary>
    public static string GetAttrIcon(EAttr attr, bool small) => $"Icon{(small ? "Small" : "Big")}Attr{attr}";
    public static string GetAllAttrIcon() => "IconCardAttrAll";
    public static string GetHpAttrIcon(EAttr attr) => $"IconHPAttr{attr}";

    /// <summary>
    /// The middle arm takes whatever is declared from MAX_STAGE_EARTH to MAX_STAGE_DARK, so the
    /// order of ERankingType matters. Only that arm uses attr.
    /// </summary>
    public static string GetAttrIcon(ERankingType kind, EAttr attr) => kind switch
    {
        ERankingType.TOTAL_MAX_STAGE => "IconCardAttrNone",
        >= ERankingType.MAX_STAGE_EARTH and <= ERankingType.MAX_STAGE_DARK => GetCardAttrIcon(attr),
        _ => "",
    };

    public static string GetCardRoleIcon(ERole role) => $"IconCardRole{role}";
    public static string GetRoleIcon(ERole role, bool small) => $"Icon{(small ? "Small" : "")}Role{role}";
    public static string GetHpRoleIcon(ERole role) => $"IconHPRole{role}";

    public static string GetCardRankIcon(ERank rank) => $"IconCardRank{rank}";
    public static string GetRankIcon(ERank rank) => $"IconRank{rank}";
    public static string GetRankFrame(ERank rank) => $"FrameCharRank{rank}";
    public static string GetCharRankFrame(ERank rank) => GetRankFrame(rank);

    /// <summary>For a reward of a range of ranks. The higher one stands first.</summary>
    public static string GetAtdgRewardFrame(ERank min, ERank max) => $"FrameAtdgReward{max}{(min == max ? "" : min)}";

    /// <summary>
    /// The colours are written as alpha, red, green, blue; FF in front makes them opaque.
    /// </summary>
    public static SKColor GetRankColor(ERank rank) => rank switch
    {
        ERank.C => new SKColor(0xFFAEAEAE),
        ERank.B => new SKColor(0xFF24AF4B),
        ERank.A => new SKColor(0xFF2A93FF),
        ERank.S or ERank.U => new SKColor(0xFFC663FF),
        ERank.SS => new SKColor(0xFFFFB400),
        _ => SKColors.White,
    };

    /// <summary>
    /// Counts from 1 with two digits: an evolution with the value 1 gives IconGrade02.
    /// </summary>
    public static string GetGradeIcon(EEvolution evolution) => $"IconGrade{(int)evolution + 1:D2}";

    /// <param name="part">from 1</param>
    public static string GetPartsIcon(int part, EEvolution evolution) => $"IconParts{part:D2}{(int)evolution + 1:D2}";
    public static string GetDragonicIcon(int number) => $"IconDragonic{number}";

    /// <summary>
    /// Small gold is IconSmallGold01 and large gold IconGold150. The second arm ignores the size.
    /// The range below it depends on the order in which ECurrency is declared, and takes only what
    /// the arms above have left.
    /// </summary>
    public static string GetCurrencyIcon(ECurrency currency, bool small) => currency switch
    {
        ECurrency.Gold or ECurrency.Diamond => small ? $"IconSmall{currency}01" : $"Icon{currency}150",
        ECurrency.TimeStone or ECurrency.Cash or ECurrency.YellowStone => $"Icon{currency}Big",
        >= ECurrency.StrongToken and <= ECurrency.SummonMileage => small ? $"Icon{currency}" : $"Icon{currency}Big",
        _ => "",
    };

    public static string GetEvolutionStoneIcon(int itemId) => itemId switch
    {
        ItemsData.ITEM_ID_EVOL_STONE_1 => "EvolPiece",
        ItemsData.ITEM_ID_EVOL_STONE_2 => "EvolStone",
        ItemsData.ITEM_ID_EVOL_STONE_3 => "EvolCore",
        _ => "",
    };

    /// <summary>
    /// The first match wins: eggs, relics and dragons are known by the class of their row and bring
    /// their own picture, whatever their itemType. The arms after them go by itemType, and whatever
    /// is left uses its id as the name.
    /// </summary>
    public static string GetItemIcon(ItemInfo row) => row switch
    {
        EggItemInfo egg => egg.Icon,
        RelicInfo relic => relic.code,
        DragonInfo dragon => dragon.code,
        { itemType: EItemType.Common or EItemType.Bundle or EItemType.RankBox } => "strange_chest",
        { itemType: EItemType.Currency } => GetCurrencyIcon(EnumUtils.GetCurrencyType(row.id), small: false),
        { itemType: EItemType.PowerStone } => $"IconPowerStone{ItemsData.GetAttrByParsePowerStoneId(row.id)}",
        { itemType: EItemType.EvolStone } => GetEvolutionStoneIcon(row.id),
        _ => $"{row.id}",
    };

    /// <summary>
    /// Shop mail shares the picture of presents.
    /// </summary>
    public static string GetMailSlotIcon(EPostType type) => $"IconMailslot{(type == EPostType.Shop ? EPostType.Present : type)}";

    /// <summary>
    /// Places from 4 on share the last picture, as does anything below 1.
    /// </summary>
    public static string GetTrophyIcon(int place) => place switch
    {
        1 => "IconTrophy1st",
        2 => "IconTrophy2nd",
        3 => "IconTrophy3rd",
        _ => "IconTrophy4rh",
    };

    /// <summary>For the features that are announced when they open.</summary>
    public static string GetContentsButtonIcon(EContents contents) => contents switch
    {
        EContents.DragonMix => "BtnGameSubMix",
        EContents.Relic => "BtnGameSubRelic",
        EContents.Expedition => "BtnGameSubExcv",
        EContents.RiftDungeon => "BtnGameSubExploration",
        _ => "",
    };

    public static string GetHpBarSprite() => "progressHP0103";
    public static string GetEnemyHpBarSprite() => "progressHP0104";
}
