/*
 * Vocabulary in which character rows are read, compared and sorted.
 */
namespace Emberwild.Game;

public enum ECharType { Dragon, Lord, Monster }

public enum EAttr { Earth, Water, Fire, Wind, Light, Dark, None }

public enum ERole { Dealer, Tanker, Supporter, None }

public enum EStat { Atk, Def, Hp }

/// <summary>
/// U (100) and None (999) both compare above SSS.
/// </summary>
public enum ERank { C, B, A, S, SS, SSS, U = 100, None = 999 }

/// <summary>
/// Tables store the number and bonuses compare ages with &gt;=, so the order must stay.
/// </summary>
public enum EEvolution { Hatch, Hatchling, Adult }
