/*
 * Tells two languages apart; KOR is zero, hence the default.
 */
namespace Emberwild.Game;

public enum ELanguage { KOR, ENG }
