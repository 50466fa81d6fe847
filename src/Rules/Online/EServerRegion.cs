/*
 * Numbers the regions explicitly; an unset value, zero, matches neither.
 */
namespace Emberwild.Game;

public enum EServerRegion { KOR = 1, GLOBAL = 100 }
