namespace Emberwild.Game;

/// <summary>How a blow relates to whom it hits; also the style of its number.</summary>
public enum EDamageType { Normal, AttrWeak, AttrStrong, AttrSuperWeak, AttrSuperStrong, Skill, Dot, Heal }
