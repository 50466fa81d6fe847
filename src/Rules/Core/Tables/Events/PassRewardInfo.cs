/*
 * Holds one step of a pass: the value that reaches it and what it gives on each track. IsReached
 * answers only whether the step is attained; it knows neither what the player has bought nor what
 * was already collected, so the caller has to check both.
 */
namespace Emberwild.Game;

/// <summary>One step of a pass, with the rewards of its three tracks.</summary>
public sealed class PassRewardInfo(CsvRow row)
{
    public const int StagePass = 1;

    public readonly int Id = row.Int("id");
    public readonly int PassType = row.Int("passtype");
    /// <summary>
    /// For a stage pass, the best stage that the step asks for.
    /// </summary>
    public readonly int Value = row.Int("value");
    public readonly string NameKey = row.AnyText("loc_name");
    public readonly string DescKey = row.AnyText("loc_desc");
    public readonly ItemAmount DefaultReward = row.Reward("default_reward");
    public readonly ItemAmount PassReward1 = row.Reward("pass_reward_1");
    /// <summary>
    /// GetReward also gives this one for any track number other than 0 and 1.
    /// </summary>
    public readonly ItemAmount PassReward2 = row.Reward("pass_reward_2");

    /// <param name="track">0 is everybody's</param>
    public ItemAmount GetReward(int track) => track switch { 0 => DefaultReward, 1 => PassReward1, _ => PassReward2 };

    public string GetDesc() => LocalizeText.GetText(DescKey);
    /// <summary>
    /// A best stage of 50 reaches a step of 50. Steps of other pass types are never reached by
    /// stages.
    /// </summary>
    public bool IsReached(int bestStage) => PassType == StagePass && bestStage >= Value;
}
