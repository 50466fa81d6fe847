/*
 * Synergy rows name these members in their cells.
 */
namespace Emberwild.Game;

/// <summary>
/// U is 100 and so compares above A.
/// </summary>
public enum ESynergyRank { C, B, A, U = 100 }

public enum ESynergyConditionType { NONE, INCLUDE, EXCLUDE, OVER }

public enum ESynergyInclusionBuffType { rate_up, add_synergy, def_up_all, hp_up_all, atk_up_all, all_stat_up }
