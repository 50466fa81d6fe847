/*
 * Maps enum values to Korean keys, which Name looks up in the language the running world shows at
 * the time of the call. The result is a plain string, so one that a caller keeps doesn't follow a
 * later change of language. A value without an arm becomes a null key and then an empty string,
 * not an exception. GetAttrColor stands apart: it needs no world and no texts.
 */
using SkiaSharp;

namespace Emberwild.Game;

/// <summary>Turns enumerations into visible names and colours.</summary>
public static partial class EnumUtils
{
    public static string ToLocalizedString(EContents contents) => Name(contents switch
    {
        EContents.DragonMix => "조합",
        EContents.Relic => "유물",
        EContents.Expedition => "차원 탐사대",
        EContents.RiftDungeon => "차원 던전",
        _ => null,
    });

    public static string ToLocalizedString(EEvolution evolution) => Name(evolution switch
    {
        EEvolution.Hatch => "해치",
        EEvolution.Hatchling => "해츨링",
        EEvolution.Adult => "성룡",
        _ => null,
    });

    /// <summary>
    /// EAttr.None, which ParseAttr gives for unknown text, has no arm and shows as an empty string.
    /// </summary>
    public static string ToLocalizedString(EAttr attr) => Name(attr switch
    {
        EAttr.Earth => "땅 속성",
        EAttr.Water => "물 속성",
        EAttr.Fire => "불 속성",
        EAttr.Wind => "풍 속성",
        EAttr.Light => "명 속성",
        EAttr.Dark => "암 속성",
        _ => null,
    });

    /// <summary>
    /// With an arm for each day, only a cast number such as (DayOfWeek)7 comes out empty.
    /// </summary>
    public static string ToLocalizedString(DayOfWeek day) => Name(day switch
    {
        DayOfWeek.Sunday => "일요일",
        DayOfWeek.Monday => "월요일",
        DayOfWeek.Tuesday => "화요일",
        DayOfWeek.Wednesday => "수요일",
        DayOfWeek.Thursday => "목요일",
        DayOfWeek.Friday => "금요일",
        DayOfWeek.Saturday => "토요일",
        _ => null,
    });

    /// <summary>
    /// Here None has a key of its own, unlike EAttr.None above.
    /// </summary>
    public static string ToLocalizedString(ERole role) => Name(role switch
    {
        ERole.Dealer => "공격형",
        ERole.Tanker => "방어형",
        ERole.Supporter => "지원형",
        ERole.None => "미정",
        _ => null,
    });

    public static string ToLocalizedString(EEggSortType type) => Name(type switch
    {
        EEggSortType.Rank => "등급",
        EEggSortType.RemainStage => "필요스테이지",
        EEggSortType.Id => "이름",
        _ => null,
    });

    public static string ToLocalizedString(ECharacterSortType type) => Name(type switch
    {
        ECharacterSortType.Rank => "등급",
        ECharacterSortType.Lv => "레벨",
        ECharacterSortType.Power => "전투력",
        ECharacterSortType.Atk => "공격력",
        ECharacterSortType.Def => "방어력",
        ECharacterSortType.Hp => "생명력",
        ECharacterSortType.Id => "번호",
        _ => null,
    });

    /// <summary>
    /// Both keys also serve characters and relics, so a new wording in the text tables changes all
    /// three.
    /// </summary>
    public static string ToLocalizedString(EEquipmentSortType type) => Name(type switch
    {
        EEquipmentSortType.Rank => "등급",
        EEquipmentSortType.Id => "번호",
        _ => null,
    });

    public static string ToLocalizedString(ERelicSortType type) => Name(type switch
    {
        ERelicSortType.Rank => "등급",
        ERelicSortType.Lv => "레벨",
        ERelicSortType.Id => "번호",
        _ => null,
    });

    /// <summary>The land that an attribute calls home.</summary>
    public static string GetAttrRegionName(EAttr attr) => Name(attr switch
    {
        EAttr.Earth => "모래의 땅",
        EAttr.Water => "사파이어 해안",
        EAttr.Fire => "화룡의 산",
        EAttr.Wind => "칼바람 협곡",
        EAttr.Light => "하늘 유적",
        EAttr.Dark => "그림자 폐허",
        _ => null,
    });

    /// <summary>
    /// An attribute without an arm gives opaque white, not a transparent colour.
    /// </summary>
    public static SKColor GetAttrColor(EAttr attr) => attr switch
    {
        EAttr.Earth => new SKColor(254, 211, 51),
        EAttr.Water => new SKColor(49, 211, 249),
        EAttr.Fire => new SKColor(238, 104, 61),
        EAttr.Wind => new SKColor(80, 247, 111),
        EAttr.Light => new SKColor(245, 246, 248),
        EAttr.Dark => new SKColor(237, 107, 251),
        _ => new SKColor(255, 255, 255),
    };

    /// <summary>
    /// The null check keeps Translate from failing on key.Length. The keys have no slash, so they
    /// are looked up below Script: "조합" without a text shows as "Script/조합".
    /// </summary>
    private static string Name(string? key) => key is null ? "" : LocalizeText.Translate(key);
}
