namespace Emberwild.Game;

/// <summary>What players are ranked by: the highest stage of one attribute, or of all together.</summary>
public enum ERankingType
{
    MAX_STAGE_EARTH, MAX_STAGE_WATER, MAX_STAGE_FIRE, MAX_STAGE_WIND, MAX_STAGE_LIGHT, MAX_STAGE_DARK,
    TOTAL_MAX_STAGE = 100,
}
