/*
 * Reads each table through the row classes the game uses and then compares the loaded cells with
 * one another, gathering problems in one list so that a single run shows them together. Load has
 * to run for all tables first, because the later checks look cells up in what it stored. Those
 * checks name their cells by places such as TableDragon.skill_*, a table and a column pattern,
 * which Cells turns into single cells. Each finding is worded by the row it concerns, so it
 * carries its own location, and the test fails at the end if the list holds anything.
 */
using System.Text.RegularExpressions;

namespace Emberwild.Game.Tests;

/// <summary>Reads all tables as the game does and lists everything that is wrong with them at once.</summary>
public partial class TableTests
{
    /// <summary>
    /// Shared by the loading and the checks, which add to it and go on instead of throwing. The
    /// test fails only when it looks at the list at its end.
    /// </summary>
    private readonly List<string> findings = [];
    /// <summary>
    /// Filled by Load under the name of the table. Cells indexes it directly, so a place that names
    /// a table without a reader throws instead of becoming a finding.
    /// </summary>
    private readonly Dictionary<string, CsvTable> tables = [];

    [Fact]
    public void Every_cell_of_every_table_is_sound()
    {
        // Every table must be loaded before the first check, since a reference may point to any
        // other table.
        foreach (var (name, read) in Readers) Load(name, read);
        // A table that is written by hand and by a program as well would be in it twice.
        var files = GameFiles.Find();
        // Both sides are sorted, so only the names count. A table file without an entry in Readers
        // makes the right side longer, and the test stops here, before any finding is shown.
        Assert.Equal(tables.Keys.Order(), Content.Names(files.Asset("tables")).Concat(Content.Names(files.Cooked("tables"))).Order());

        // One entry may list several columns separated by spaces. They then share one range of
        // keys: an id used in TableItem may not come again in TableRelic.
        foreach (string key in Keys) CheckUnique(key.Split(' '));
        foreach (var (cells, targets) in References) CheckReferences(cells, targets);
        CheckTexts();
        CheckRewards();
        CheckPictures();
        CheckActors();
        CheckStages();
        CheckQuests();
        // Distinct is needed because one cell can be reported repeatedly, for example when both
        // row classes of TableRiftRound stumble over it.
        Assert.True(findings.Count == 0, string.Join("\n", findings.Distinct()));
    }

    /// <summary>
    /// The objects made here are thrown away. What counts is which columns a reader asks for and
    /// whether it throws. A table that serves two row classes, like TableRiftRound, needs both in
    /// its reader, or the columns of the second would be reported as unread. A new table needs an
    /// entry here before the test passes.
    /// </summary>
    private static readonly Dictionary<string, Action<CsvRow>> Readers = new()
    {
        ["TableAchievement"] = r => new AchievementRow(r),
        ["TableAdventDungeonDebuff"] = r => new EventBuffInfo(r),
        ["TableAdventDungeonInfo"] = r => new AdventDungeonInfo(r),
        ["TableAdventDungeonStage"] = r => new AdventStageInfo(r),
        ["TableAttrDungeon"] = r => new AttrStageInfo(r),
        ["TableBingoQuest"] = r => new TimedQuestRow(r),
        ["TableBuff"] = r => new BuffInfo(r),
        ["TableContentsLock"] = r => new ContentsUnlockInfo(r),
        ["TableContentsTutorial"] = r => new TutorialGuideInfo(r),
        ["TableDragon"] = r => new DragonInfo(r),
        ["TableDragonElite"] = r => new DragonEliteInfo(r),
        ["TableDragonLevelBuff"] = r => new LevelBuffInfo(r),
        ["TableDragonLevelUp"] = r => { r.Int("dragon"); r.Int("lord"); },
        ["TableDragonLord"] = r => new DragonLordInfo(r),
        ["TableDragonLordSkill"] = r => new DragonLordSkillInfo(r),
        ["TableDragonMix"] = r => new DragonMixRecipe(r),
        ["TableDragonParts"] = r => new DragonPartsInfo(r),
        ["TableDragonPartsMaterial"] = r => new DragonPartsMaterialInfo(r),
        ["TableDropEvent"] = r => new DropEventInfo(r),
        ["TableEquipment"] = r => new EquipmentInfo(r),
        ["TableEventQuest"] = r => new EventQuestInfo(r),
        ["TableEventReward"] = r => new TotalEventQuestInfo(r),
        ["TableExpedition"] = r => new ExpeditionInfo(r),
        ["TableHost"] = r => new HostInfo(r),
        ["TableItem"] = r => new PlainItemInfo(r),
        ["TableItemBundle"] = r => new ItemBundleInfo(r),
        ["TableItemEgg"] = r => new EggItemInfo(r),
        ["TableItemEggBoost"] = r => new EggBoostItemInfo(r),
        ["TableItemRankBox"] = r => new RankBoxItemInfo(r),
        ["TableItemShopProduct"] = r => new ShopProductInfo(r),
        ["TableLimitation"] = r => new CategoryProgressRow(r),
        ["TableLoginReward"] = r => { r.AnyText("id"); r.Int("rewardday"); r.Reward("rewarditem"); },
        ["TableLoginRewardList"] = r => new LoginRewardInfo(r),
        ["TableMonster"] = r => new MonsterInfo(r),
        ["TableNeighbour"] = r => VillageTables.ReadNeighbour(r),
        ["TableNeighbourBoard"] = r => VillageTables.ReadLine(r),
        ["TablePassReward"] = r => new PassRewardInfo(r),
        ["TablePortrait"] = r => new Portrait(r),
        ["TablePromotionList"] = r => new PromotionInfo(r),
        ["TableQuest"] = r => new QuestInfo(r),
        ["TableRaidCouponReward"] = r => { r.AnyText("rewardkey"); r.Int("rewardday"); r.Reward("rewarditem"); },
        ["TableRelic"] = r => new RelicInfo(r),
        ["TableRelicLevelUp"] = r => new RelicLevelInfo(r),
        ["TableRift"] = r => new RiftDungeonInfo(r),
        ["TableRiftRound"] = r => { new RiftRoundInfo(r); new RaidRoundInfo(r); },
        ["TableShopList"] = r => new ShopListInfo(r),
        ["TableSkill"] = r => new SkillInfo(r),
        ["TableStage"] = r => new StageInfo(r),
        ["TableStoryBookDialogue"] = r => new TutorialStepInfo(r),
        ["TableStoryMission"] = r => new StoryMissionInfo(r),
        ["TableStringFilter"] = r => r.AnyText("filter"),
        ["TableSynergy"] = r => new SynergyInfo(r),
        ["TableSynergyActiveCondition"] = r => new SynergyActiveConditionInfo(r),
        ["TableSynergyInclusionEffect"] = r => new SynergyInclusionEffectInfo(r),
        ["TableSynergyLevelData"] = r => new SynergyLevelDataInfo(r),
        ["TableTotalEvent"] = r => new TotalEventInfo(r),
        ["TableTutorialBasic"] = r => new TutorialStepRecord(r),
        ["TableUserCondition"] = r => new UserConditionInfo(r),
    };

    /// <summary>Columns whose values, taken together, never come twice.</summary>
    private static readonly string[] Keys =
    [
        "TableDragon.id TableRelic.id TableItem.id TableItemEgg.id TableItemEggBoost.id TableItemBundle.id TableItemRankBox.id TableItemShopProduct.id",
        "TableSkill.id", "TableBuff.id", "TableBuff.code", "TableMonster.id", "TableDragonLord.id", "TableEquipment.id", "TableDragonLevelBuff.id",
        "TableDragonMix.mix_dragon", "TableSynergy.id", "TableSynergyActiveCondition.id", "TableSynergyInclusionEffect.id", "TableUserCondition.id", "TableNeighbour.id",
        "TableQuest.id TableAchievement.id TableEventQuest.id TableBingoQuest.id TableEventReward.id", "TablePassReward.id", "TablePortrait.id",
        "TableStage.stage", "TableAttrDungeon.stage_id", "TableAdventDungeonStage.stage_id", "TableAdventDungeonDebuff.id", "TableRift.rift_id",
        "TableRiftRound.round_id", "TableExpedition.id", "TableContentsLock.contents", "TableDropEvent.id", "TableTotalEvent.id", "TableLoginRewardList.id",
        "TablePromotionList.id", "TableShopList.id", "TableTutorialBasic.key", "TableStringFilter.filter",
    ];

    /// <summary>
    /// Places whose ids may stand wherever goods are named. A reference is fulfilled if its id
    /// occurs in any one of them, because Values pools them.
    /// </summary>
    private const string Goods =
        "TableItem.id TableItemEgg.id TableItemEggBoost.id TableItemBundle.id TableItemRankBox.id TableRelic.id TableDragon.id";

    /// <summary>Cells that name rows of other tables. Empty cells and zeros name none.</summary>
    private static readonly (string Cells, string Targets)[] References =
    [
        ("TableNeighbour.dragon_*", "TableDragon.id"),
        ("TableNeighbour.portrait", "TablePortrait.id"),
        ("TableNeighbourBoard.neighbour", "TableNeighbour.id"),
        ("TableDragon.skill_*", "TableSkill.id"),
        ("TableMonster.skill_*", "TableSkill.id"),
        ("TableEquipment.skill_id", "TableSkill.id"),
        ("TableEquipment.id", "TableItem.id"),
        ("TableDragonLordSkill.lord_skill_id", "TableSkill.id"),
        ("TableDragonLordSkill.lord_id", "TableDragonLord.id"),
        ("TableSkill.buff_type?", "TableBuff.code"),
        ("TableDragonLevelBuff.owner", "TableDragon.id"),
        ("TableDragonMix.mix_dragon", "TableDragon.id"),
        ("TableDragonMix.mat_id_*", "TableDragon.id"),
        ("TableItemEgg.specificId", "TableDragon.id"),
        ("TableItemBundle.item_*", Goods),
        ("TableItemShopProduct.price_type", "TableItem.id"),
        ("TableItemShopProduct.user_condition", "TableUserCondition.id"),
        ("TableShopList.product_type", "TableItemShopProduct.product_type"),
        ("TablePromotionList.promotion_condition", "TableUserCondition.id"),
        ("TablePromotionList.shopproduct_id", "TableItemShopProduct.id"),
        ("TablePromotionList.totalevent_id", "TableTotalEvent.id"),
        ("TableSynergy.user_condition_id", "TableUserCondition.id"),
        ("TableSynergy.active_condition_*", "TableSynergyActiveCondition.id"),
        ("TableStage.boss", "TableMonster.id"),
        ("TableHost.boss", "TableMonster.id"),
        ("TableAttrDungeon.boss", "TableMonster.id"),
        ("TableAdventDungeonStage.boss", "TableMonster.id"),
        ("TableRiftRound.*boss_id*", "TableMonster.id"),
        ("TableRift.round_*", "TableRiftRound.round_group"),
        ("TableAdventDungeonInfo.stage_id", "TableAdventDungeonStage.stage_id"),
        ("TableAdventDungeonInfo.dragon_id", "TableDragon.id"),
        ("TableExpedition.userconditionid", "TableUserCondition.id"),
        ("TableDropEvent.dropItemId", "TableItem.id"),
        ("TableLoginReward.id", "TableLoginRewardList.id"),
        ("TableLoginRewardList.id", "TableLoginReward.id"),
        ("TableTotalEvent.shop_product_id", "TableItemShopProduct.id"),
        ("TableTotalEvent.quest_id", "TableEventQuest.id"),
        ("TableTotalEvent.attend_id", "TableLoginRewardList.id"),
        ("TableTotalEvent.drop_event_id", "TableDropEvent.id"),
        ("TableTotalEvent.cost_id", "TableItem.id"),
        ("TableStoryMission.dialogeid", "TableStoryBookDialogue.id"),
        ("TableStoryMission.usedrop", "TableDropEvent.id"),
        ("TableAchievement.key_id", "TableDragon.id"),
        ("TableTutorialBasic.about", Goods + " TableEquipment.id"),
    ];

    /// <summary>Cells that name a picture of the interface.</summary>
    private static readonly string[] Pictures =
    [
        "TableItemEgg.icon", "TableItemEgg.code", "TableItemEggBoost.icon", "TableItemShopProduct.icon", "TableEquipment.id", "TableRelic.code",
        "TableSkill.id", "TableDragonLevelBuff.type", "TableRelic.buff_type", "TableSynergy.type", "TablePromotionList.promotion_img",
        "TableExpedition.*img", "TableExpedition.background", "TableRift.*img", "TableRiftRound.img", "TableAdventDungeonInfo.img",
        "TableDropEvent.dropItemImg", "TableContentsTutorial.img", "TableStoryMission.icon", "TableTotalEvent.load_img",
    ];

    /// <summary>
    /// Runs the reader over each row, turns its complaints into findings and then compares the
    /// columns of the table with those that were asked for. The two hooks on the table must be set
    /// before the first row is read, or what that row reports and asks for would be lost.
    /// </summary>
    private void Load(string name, Action<CsvRow> read)
    {
        // Stored before reading, so that the table is there for the later checks even if some of
        // its rows are bad.
        var table = tables[name] = Content.Table(name);
        table.Ignored = e => findings.Add(e.Message);
        // A fresh set for each table. After the rows are read, it is taken as the list of columns
        // somebody has used.
        table.Asked = new HashSet<string>();
        foreach (var row in table)
        {
            // Caught row by row, so that one bad row doesn't hide those below it. Other exceptions
            // than CsvException aren't table faults and end the test. A reader that throws asks
            // for no further columns in that row, so if all rows fail early, their later columns
            // are reported as unread too.
            try { read(row); }
            catch (CsvException e) { findings.Add(e.Message); }
        }
        // One row that asks for a column is enough. A column read only under some condition
        // therefore passes as long as one row meets it.
        foreach (string column in table.Columns.Except(table.Asked))
        {
            // A column holding nothing but empty cells and zeros may stay unread, and so may any
            // column of a table without rows, as All is true there. A column called type is let
            // through whatever it holds. The 1 in the finding points to the header line.
            bool empty = table.All(row => row.Raw(column) is "" or "0");
            if (!empty && column != "type") findings.Add($"{name}:1:{column}: nobody reads this column");
        }
    }

    private void CheckUnique(string[] places)
    {
        // Keys are compared as text, so 7 and 07 would count as different.
        var seen = new Dictionary<string, Cell>();
        foreach (var cell in places.SelectMany(Cells))
            if (!seen.TryAdd(cell.Text, cell))
                Find(cell, $"{cell.Text} stands already at {seen[cell.Text].Table}:{seen[cell.Text].Row.Line}{NextFree(cell.Text, places)}");
    }

    /// <summary>For whoever has copied a row.</summary>
    private string NextFree(string taken, string[] places)
    {
        // Keys that are words, such as TableBuff.code, have no next number, and the finding ends
        // without a proposal.
        if (!int.TryParse(taken, out int number)) return "";
        // Numbers of all the places are pooled, because the proposal must be free in each table
        // that shares the range. With 7, 8 and 10 taken, a second 7 leads to 9.
        var all = Values(string.Join(' ', places));
        while (all.Contains($"{number}")) number++;
        return $"; the next free number is {number}";
    }

    /// <summary>
    /// A cell may name several rows, separated by semicolons, and each name is looked up by itself.
    /// In 5;0;9 the 5 and the 9 must exist while the 0 is passed over. The finding quotes only the
    /// missing part but is placed at the whole cell.
    /// </summary>
    private void CheckReferences(string cells, string targets)
    {
        // Collected once, before the loop, since each call goes through all rows of the target
        // tables.
        var known = Values(targets);
        foreach (var cell in Cells(cells))
            foreach (string part in cell.Text.Split(';'))
                if (part is not ("" or "0") && !known.Contains(part)) Find(cell, $"{part} isn't in {targets}");
    }

    /// <summary>
    /// Pools the texts of all the places, so a caller learns that a value exists but not in which
    /// table.
    /// </summary>
    private HashSet<string> Values(string places) => [.. places.Split(' ').SelectMany(Cells).Select(c => c.Text)];

    /// <summary>All cells of a place like TableDragon.skill_*.</summary>
    private IEnumerable<Cell> Cells(string place)
    {
        // The part before the dot is the table and the part after it the column pattern.
        string[] parts = place.Split('.');
        // A star stands for any number of characters, none included, and a question mark for
        // exactly one. So buff_type? takes buff_type1 but not buff_type. The anchors make the
        // pattern cover the whole name; without them, id would also match stage_id.
        var pattern = new Regex("^" + parts[1].Replace("*", ".*").Replace("?", ".") + "$");
        var table = tables[parts[0]];
        // Goes column by column and within each column row by row, which decides which of two
        // equal cells CheckUnique sees first. Cells for which Has says no are left out.
        return from column in table.Columns.Where(c => pattern.IsMatch(c)).ToArray()
               from row in table
               where row.Has(column)
               select new Cell(row, column, row.Raw(column));
    }

    /// <summary>
    /// Takes the message of an exception that is never thrown, so these findings look like those
    /// that the readers cause in Load.
    /// </summary>
    private void Find(Cell cell, string problem) => findings.Add(cell.Says(problem).Message);

    /// <summary>
    /// Keeps the row beside the text, because a finding needs the row to say where the cell stands.
    /// </summary>
    private readonly record struct Cell(CsvRow Row, string Column, string Text)
    {
        /// <summary>
        /// The row's exception knows the name of the table, so one is made with an empty problem
        /// just to ask it.
        /// </summary>
        public string Table => Says("").Table;
        public CsvException Says(string problem) => Row.Wrong(Column, problem);
    }
}
