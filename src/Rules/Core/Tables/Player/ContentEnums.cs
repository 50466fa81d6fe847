namespace Emberwild.Game;

public enum EStageKind { Main, Atdg, Raid, RiftDungeon, AdventDungeon }

public enum ELimitationType { lv, inuse, mainstage }

public enum ETotalEventType { None, shop, roulette, shortcut, quest, attend, bingo }

public enum EEventRewardType { bingo_reward, bingo_final_reward }

public enum EPortraitCondition { get_dragon, clr_achievemission, check_condition }

/// <summary>What a tutorial step makes free or points at.</summary>
public enum ETutorialSpecial
{
    none, mix_free, mix_card, mix_materials, evolution_free, transfer_free, summon10_free,
    pointing_lvup, pointing_inuse, pointing_powerup, pointing_summon_relic, pointing_lord_skill_2,
    pointing_summon_equip, pointing_equip, pointing_regression, pointing_deck,
}

/// <summary>What a newcomer is spared until a step of the guide: gifts that open by themselves, red dots.</summary>
public enum EGuideStart { none, gifts, dots }
