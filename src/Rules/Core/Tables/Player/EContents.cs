namespace Emberwild.Game;

/// <summary>The features of the game that have a screen, a lock or a guide. The names are table cells.</summary>
public enum EContents
{
    None, DragonManagement, DragonManagement_PowerUp, DragonManagement_Equip, DragonManagement_LevelBuff,
    DragonSkillTransfer, DragonDeck, DragonMix, LordManagement, Relic, Regression, Excavation, AttrStage, Summon,
    Shop, Dictionary, Statistics, Setting, Quest, DragonEggs, Raid, Expedition, RiftDungeon, StoryBook, TotalEvent,
    AutoHatching, LoginReward, AdventDungeon, CloseAll, Post, PassReward, Ranking, GameSpeed, AutoAttack,
}
