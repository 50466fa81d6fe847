/*
 * Lists the sort keys for characters, eggs, equipment and relics.
 */
namespace Emberwild.Game;

public enum ECharacterSortType { Rank, Lv, Power, Atk, Def, Hp, Id }

public enum EEggSortType { Rank, RemainStage, Id }

public enum EEquipmentSortType { Rank, Lv, Id }

public enum ERelicSortType { Rank, Lv, Id }
