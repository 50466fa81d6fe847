/*
 * Declares one Feature per row, from which the doors, the lock check and the lookup by EContents
 * draw. Whatever changes stands in delegates, so Waits, Tab, Closed and IsFree read the game data
 * when asked, while icons, texts and screens are fixed when the table is made. Lists gathers the
 * rows by reflection at the first use of All, Menu, Medals or Of. ShortcutManager finds a row
 * through Of, checks it, and lets Feature.Open show its screen.
 */
namespace Emberwild.Game;

/// <summary>All features, one row each, in the order of their doors. A new one needs nothing else to stand in the menu with its red dot.</summary>
public static class Features
{
    /// <summary>
    /// Names no Door and so gets EDoor.Menu, the enum's zero value, like the other rows without
    /// one. During a raid or a rift GotoContents refuses it and shows this Disturbance in place of
    /// the default text.
    /// </summary>
    public static readonly Feature DragonManagement = new("IconMenuDragon", "UI/Contents_DragonManagement")
    {
        Contents = EContents.DragonManagement, Screen = UIDragonList.Template, DisturbsFights = true, Disturbance = "덱 변경 불가",
    };

    /// <summary>
    /// Opens the same screen as DragonManagement under another EContents, so the lock table can
    /// treat it differently. DisturbsFights stays false, and GotoContents lets it through during a
    /// raid or a rift.
    /// </summary>
    public static readonly Feature DragonDeck = new("IconMenuDragon", "UI/Contents_DragonDeck") { Door = EDoor.Elsewhere, Contents = EContents.DragonDeck, Screen = UIDragonList.Template };

    public static readonly Feature LordManagement = new("IconMenuLord", "UI/Contents_LordManagement") { Contents = EContents.LordManagement, Screen = UILordManagement.Template };

    public static readonly Feature Summon = new("IconMenuSummon", "UI/Contents_Summon")
    {
        Contents = EContents.Summon, Screen = UISummon.Template,
        Waits = static () => UserData.Instance.TicketFreeSummonDragon.ReadyToUse || UserData.Instance.TicketFreeSummonMultiDragon.ReadyToUse,
    };

    public static readonly Feature DragonMix = new("IconMenuMix", "UI/Contents_DragonMix")
    {
        Contents = EContents.DragonMix, Screen = UIDragonMix.Template, Waits = static () => DragonsData.Instance.PossibleMix(),
    };

    /// <summary>
    /// Open asks for FirstTab anew each time, after the screen has been made, and hands it over
    /// through IOpensOnTab.
    /// </summary>
    public static readonly Feature DragonEggs = new("IconMenuIncubation", "UI/Contents_DragonEggs")
    {
        Contents = EContents.DragonEggs, Screen = UIIncubation.Template, Tab = static () => UIIncubation.FirstTab,
        Waits = static () => UserData.Instance.IsFinishIncubate() || Hatchery.CanLay,
    };

    public static readonly Feature AutoHatching = new("IconMenuIncubation", "UI/Contents_AutoHatching")
    {
        Door = EDoor.Elsewhere, Contents = EContents.AutoHatching, Screen = UIAutoHatching.Template, AboveTopBar = true,
    };

    public static readonly Feature Relic = new("IconMenuRelic", "UI/Contents_Relic")
    {
        Contents = EContents.Relic, Screen = UIRelic.Template, Waits = static () => RelicsData.Instance.PossibleLevelUp(),
    };

    public static readonly Feature AttrStage = new("IconMenuAttrStage", "UI/Contents_AttrStage")
    {
        Contents = EContents.AttrStage, Screen = UIAttrStage.Template, DisturbsFights = true, Waits = static () => UserData.Instance.TicketAttrStage.ReadyToUse,
    };

    /// <summary>
    /// Waits and IsFree answer different questions. With nothing to collect and no expedition away,
    /// the door shows no red dot, yet IsFree is true and the guide stops here.
    /// </summary>
    public static readonly Feature Expedition = new("IconMenuExpedition", "UI/Contents_Expedition")
    {
        Contents = EContents.Expedition, Screen = UIExpedition.Template, Waits = static () => ExpeditionData.Instance.CanCollect,
        IsFree = static () => !ExpeditionData.Instance.IsAway,
    };

    public static readonly Feature RiftDungeon = new("IconMenuRift", "UI/Contents_RiftDungeon")
    {
        Contents = EContents.RiftDungeon, Screen = UIRiftDungeon.Template, DisturbsFights = true, Waits = static () => RiftDungeonData.Instance.CanCollect,
    };

    public static readonly Feature Regression = new("IconMenuRegression", "UI/Contents_Regression")
    {
        Contents = EContents.Regression, Screen = UIRegression.Template, DisturbsFights = true,
    };

    public static readonly Feature Shop = new("IconMenuShop", "UI/Contents_Shop")
    {
        Contents = EContents.Shop, Screen = UIShop.Template, Waits = static () => ItemsData.Instance.HasFreeAdItem(ItemsData.Instance.TypeShopProductList(EProductType.FreeEvent)),
    };

    public static readonly Feature Dictionary = new("IconMenuBook", "UI/Contents_Dictionary") { Contents = EContents.Dictionary, Screen = UIDictionary.Template };

    public static readonly Feature Quest = new("IconMenuQuest", "UI/Contents_Quest")
    {
        Contents = EContents.Quest, Screen = UIQuest.Template, Waits = static () => QuestsData.Instance.HaveReward(),
    };

    public static readonly Feature Raid = new("IconMenuRaid", "UI/Contents_Raid")
    {
        Contents = EContents.Raid, Screen = UIRaid.Template, DisturbsFights = true, Waits = static () => RaidData.Instance.CanCollect,
        IsFree = static () => UIRaid.MayDiscover,
    };

    public static readonly Feature Statistics = new("IconMenuStatistics", "UI/Contents_Statistics") { Contents = EContents.Statistics, Screen = UIStatistics.Template };

    public static readonly Feature Setting = new("IconMenuSetting", "UI/Contents_Setting")
    {
        Contents = EContents.Setting, Screen = UISetting.Template,
    };

    public static readonly Feature StoryBook = new("IconMenuStory", "UI/Contents_StoryBook")
    {
        Door = EDoor.Elsewhere, Contents = EContents.StoryBook, Screen = UIStoryBookTotal.Template, Waits = static () => QuestsData.Instance.HaveRewardStory(),
    };

    /// <summary>
    /// Outside the event time Closed gives a text key, which GotoContents translates and shows as a
    /// toast instead of opening. Feature.Open itself doesn't ask Closed but does call Tab, so
    /// CurrentSeasonInstanceData must be there whichever way leads in.
    /// </summary>
    public static readonly Feature AdventDungeon = new("IconMenuAdvent", "UI/Contents_AdventDungeon")
    {
        Door = EDoor.Elsewhere, Contents = EContents.AdventDungeon, Screen = UIAdventDungeon.Template,
        Closed = static () => AdventDungeonData.Instance.IsOpenAdventDungeon() ? null : "INVALID_EVENT_TIME",
        Tab = static () => AdventDungeonData.Instance.CurrentSeasonInstanceData.SELECT_TAB_INDEX,
    };

    public static readonly Feature Post = new("IconMenuMail", "UI/Game_Mail")
    {
        Door = EDoor.Medal, Contents = EContents.Post, Screen = UIPost.Template, Waits = static () => PostData.Instance.Count > 0,
    };

    public static readonly Feature LoginReward = new("IconMenuAttend", "UI/Game_LoginReward")
    {
        Door = EDoor.Medal, Contents = EContents.LoginReward, Screen = UILoginReward.Template, Tab = static () => UILoginReward.FirstTab, Waits = static () => RewardSystemsData.Instance.CheckCanGetLoginReward(),
    };

    public static readonly Feature PassReward = new("IconMenuPass", "UI/Game_Pass") { Door = EDoor.Medal, Contents = EContents.PassReward, Screen = UIPassReward.Template, Waits = static () => PassRewardsData.Instance.CheckCanGetReward() };

    public static readonly Feature TotalEvent = new("IconMenuEvent", "UI/Game_Event")
    {
        Door = EDoor.Medal, Contents = EContents.TotalEvent, Screen = UITotalEvent.Template, Waits = static () => TotalEventsData.Instance.HaveReward(),
    };

    public static readonly Feature Ranking = new("IconMenuRanking", "UI/Game_Ranking") { Door = EDoor.Medal, Contents = EContents.Ranking, Screen = UIRanking.Template };

    /// <summary>The deliveries that still come.</summary>
    public static readonly Feature MonthlyReward = new("IconMenuAttend", "UI/MonthlyReward_Title") { Door = EDoor.Elsewhere, Screen = UIMonthlyReward.Template };

    /// <summary>What makes the battle faster, and what lets the lord strike by himself.</summary>
    public static readonly Feature GameSpeed = new("IconSpeed", "") { Door = EDoor.Elsewhere, Contents = EContents.GameSpeed, Screen = UIConveniencePopup.GameSpeed };
    /// <summary>
    /// GotoAutoAttack calls Open on this row directly, so neither the lock check nor Closed is
    /// asked on that way.
    /// </summary>
    public static readonly Feature AutoAttack = new("IconAuto", "") { Door = EDoor.Elsewhere, Contents = EContents.AutoAttack, Screen = UIConveniencePopup.AutoAttack };

    /// <summary>A copy of the adventure for other computers. Its door stands in the settings.</summary>
    public static readonly Feature Backup = new("IconSave", "UI/Setting_Backup") { Door = EDoor.Elsewhere, Screen = UICloudSaveLoad.Template };

    /// <summary>The rows, as they stand.</summary>
    public static Feature[] All => Lists.All;

    /// <summary>
    /// Only Door decides what is in here: DragonManagement comes first, DragonDeck is left out as
    /// Elsewhere, LordManagement follows. A row without a Screen stays in, so Leads has to be asked
    /// separately. Callers share one array; changing it would change it for all.
    /// </summary>
    public static Feature[] Menu => Lists.Menu;

    /// <summary>At the upper right of the battle, from left to right.</summary>
    public static Feature[] Medals => Lists.Medals;

    /// <summary>None for what the tables name and the game doesn't have yet.</summary>
    public static Feature? Of(EContents contents) => Lists.ByContents.GetValueOrDefault(contents);

    /// <summary>Made after all rows, wherever those stand.</summary>
    private static class Lists
    {
        /// <summary>
        /// Has to stand first, since static fields are set from top to bottom and the three below
        /// read it. GetFields sees just the public fields, which is why the lists above are
        /// properties: a public field of another type in Features would make the cast throw.
        /// Sorting by MetadataToken gives the order in which the rows are declared, so moving a row
        /// moves its door.
        /// </summary>
        public static readonly Feature[] All = [.. typeof(Features).GetFields().OrderBy(static row => row.MetadataToken).Select(static row => row.GetValue(null)).Cast<Feature>()];
        public static readonly Feature[] Menu = [.. All.Where(static one => one.Door == EDoor.Menu)];
        public static readonly Feature[] Medals = [.. All.Where(static one => one.Door == EDoor.Medal)];
        /// <summary>
        /// Each EContents except None may stand in one row only: ToDictionary throws on a second,
        /// and then none of the lists can be used. MonthlyReward and Backup both have None and
        /// would collide without the filter; they are reached by their fields, not through Of.
        /// </summary>
        public static readonly Dictionary<EContents, Feature> ByContents = All.Where(static one => one.Contents != EContents.None).ToDictionary(static one => one.Contents);
    }
}
