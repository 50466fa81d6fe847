/*
 * Tells how linking ended; NONE is the default value.
 */
namespace Emberwild.Game;

public enum ELinkResult { NONE, SUCCESS, FAIL, CANCEL, EXIST_LINK }
