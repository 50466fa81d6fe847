/*
 * Lists the phases by which fighters choose animations and firing.
 */
namespace Emberwild.Game;

public enum ECharacterState { Entry, Wait, Attack, Travel, Die }
