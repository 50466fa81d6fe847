namespace Emberwild.Game.Tests;

/// <summary>Reads all tables as the game does and lists everything that is wrong with them at once.</summary>
public class TableTests
{
    private readonly List<string> findings = [];

    [Fact]
    public void Every_cell_of_every_table_is_sound()
    {
        Load("TableDragon", r => new DragonInfo(r));
        Load("TableDragonElite", r => new DragonEliteInfo(r));
        Load("TableDragonLevelBuff", r => new LevelBuffInfo(r));
        Load("TableDragonParts", r => new DragonPartsInfo(r));
        Load("TableDragonPartsMaterial", r => new DragonPartsMaterialInfo(r));
        Load("TableDragonMix", r => new DragonMixRecipe(r));
        Load("TableDragonLord", r => new DragonLordInfo(r));
        Load("TableDragonLordSkill", r => new DragonLordSkillInfo(r));
        Load("TableMonster", r => new MonsterInfo(r));
        Load("TableSkill", r => new SkillInfo(r));
        Load("TableBuff", r => new BuffInfo(r));
        Load("TableEquipment", r => new EquipmentInfo(r));
        Load("TableRelic", r => new RelicInfo(r));
        Load("TableRelicLevelUp", r => new RelicLevelInfo(r));
        Load("TableSynergy", r => new SynergyInfo(r));
        Load("TableSynergyActiveCondition", r => new SynergyActiveConditionInfo(r));
        Load("TableSynergyInclusionEffect", r => new SynergyInclusionEffectInfo(r));
        Load("TableSynergyLevelData", r => new SynergyLevelDataInfo(r));
        Load("TableItem", r => new PlainItemInfo(r));
        Load("TableItemBundle", r => new ItemBundleInfo(r));
        Load("TableItemRankBox", r => new RankBoxItemInfo(r));
        Load("TableItemShopProduct", r => new ShopProductInfo(r));
        Load("TableItemEgg", r => new EggItemInfo(r));
        Load("TableItemEggBoost", r => new EggBoostItemInfo(r));
        Load("TableShopList", r => new ShopListInfo(r));
        Load("TablePromotionList", r => new PromotionInfo(r));
        Load("TableStage", r => new StageInfo(r));
        Load("TableAttrDungeon", r => new AttrStageInfo(r));
        Load("TableRiftRound", r => new RiftRoundInfo(r));
        Load("TableAdventDungeonStage", r => new AdventStageInfo(r));
        Load("TableQuest", r => new QuestInfo(r));
        Load("TableAchievement", r => new AchievementRow(r));
        Load("TableStoryMission", r => new StoryMissionInfo(r));
        Load("TableEventQuest", r => new EventQuestInfo(r));
        Load("TableBingoQuest", r => new TimedQuestRow(r));
        Load("TableRift", r => new RiftDungeonInfo(r));
        Load("TableLoginRewardList", r => new LoginRewardInfo(r));
        Load("TableExpedition", r => new ExpeditionInfo(r));
        Load("TableDropEvent", r => new DropEventInfo(r));
        Load("TableContentsLock", r => new ContentsUnlockInfo(r));
        Load("TableLimitation", r => new CategoryProgressRow(r));
        Load("TablePassReward", r => new PassRewardInfo(r));
        Load("TablePortrait", r => new Portrait(r));
        Load("TableAdventDungeonInfo", r => new AdventDungeonInfo(r));
        Load("TableAdventDungeonDebuff", r => new EventBuffInfo(r));
        Load("TableTotalEvent", r => new TotalEventInfo(r));
        Load("TableEventReward", r => new TotalEventQuestInfo(r));
        Load("TableTutorialBasic", r => new TutorialStepRecord(r));
        Load("TableStoryBookDialogue", r => new TutorialStepInfo(r));
        Load("TableContentsTutorial", r => new TutorialGuideInfo(r));
        Load("TableUserCondition", r => new UserConditionInfo(r));
        Assert.True(findings.Count == 0, string.Join("\n", findings));
    }

    private void Load<T>(string name, Func<CsvRow, T> read)
    {
        var table = GameFiles.Table(name);
        table.Ignored = e => findings.Add(e.Message);
        table.Asked = new HashSet<string>();
        foreach (var row in table)
        {
            try { read(row); }
            catch (CsvException e) { findings.Add(e.Message); }
        }
        foreach (string column in table.Columns.Except(table.Asked))
        {
            bool empty = table.All(row => row.Raw(column) is "" or "0");
            if (!empty && column != "type") findings.Add($"{name}:1:{column}: nobody reads this column");
        }
    }
}
