namespace Emberwild.Game;

/// <summary>Compares the rows of the portraits with the player.</summary>
public static class PortraitConditions
{
    public static bool IsUnlockConditionMet(this Portrait portrait) => portrait.get_con_type switch
    {
        EPortraitCondition.get_dragon => DragonsData.Instance.FindDragonDataById(portrait.get_con_id) is { } dragon
            && (int)dragon.Evol >= portrait.get_con_evol,
        EPortraitCondition.clr_achievemission =>
            QuestsData.Instance.AchievementDic.GetValueOrDefault(portrait.get_con_id) is { } achievement && achievement.RewardCnt >= portrait.get_con_count,
        EPortraitCondition.check_condition => UserConditionData.Instance.CheckCondition(portrait.get_con_id),
        _ => false,
    };
}
