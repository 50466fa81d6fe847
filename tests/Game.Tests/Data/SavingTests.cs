/*
 * Plays, saves and loads whole player states to check that nothing is lost, and that damaged or
 * older documents do no harm. Most tests create a NewPlayer first, since the stores are reached
 * through static members that it shares with them. Save turns the stores into texts by key, and
 * Load hands such texts back and then works out the figures that depend on several stores. The
 * remaining tests feed hand-written documents straight to one store or to the guide's progress and
 * look at what was understood.
 */
using static Emberwild.Game.Tests.NewPlayer;

namespace Emberwild.Game.Tests;

public class SavingTests
{
    /// <summary>
    /// Stores without a document in the dictionary are passed over and keep what they hold. The
    /// bonuses and the status of dragons and lords are worked out only after the last store has
    /// been read, because figures taken earlier would miss whatever came in later.
    /// </summary>
    private static void Load(Dictionary<string, string> documents)
    {
        foreach (var store in Stores)
            if (documents.TryGetValue(store.SaveKey, out string? text)) store.LoadPermanentDataFromServer(text);
        BonusManager.Instance.RefreshAll();
        Dragons.CalculateStatusAll();
        Lords.CalculateStatusAll();
    }

    /// <summary>Somebody who has a bit of everything.</summary>
    private static void PlayForAWhile()
    {
        Dragons.AddAllDragon(3);
        Growth.LevelUp(First, 3);
        First.EliteUp();
        First.PartsLevelUp(2, 12);
        Lords.CurrentDragonLord!.LevelUp(45);
        Lords.CurrentDragonLord!.AddPlusMana();
        // Two draws are needed, because the dragon wears the piece at index 1 and the lord the one
        // at index 0.
        Equipments.Gacha(belowS: false);
        Equipments.Gacha(belowS: true);
        First.Equip(Equipments.OwnedEquipmentList[1]);
        Lords.CurrentDragonLord!.Equip(Equipments.OwnedEquipmentList[0]);
        Relics.AddAllRelic(2);
        Items.GetPowerStoneAll();
        Items.AddEggItem(ItemsData.TUTORIAL_EGG_ID, 3);
        Me.StartIncubate(ItemsData.TUTORIAL_EGG_ID, 30);
        Items.ShowFreePackAds(Items.TypeShopProductList(EProductType.FreeEvent)[0], static () => { });
        Decks.SaveDeck(EDeckType.CONTENTS_1);
        Me.TicketAttrStage.TryUse();
        Me.TutorialProgress.CompleteTutorial(ETutorialType.AttrStage);
        Me.ThisUser.SavedContentsOpen.AddOpenedContent(EContents.Relic);
        UserData.UserStat.UpdateHighestStage(EAttr.Wind, 44);
    }

    /// <summary>Steps may have been put between the others since. Older saves have nothing but a number.</summary>
    [Fact]
    public void Whoever_is_in_the_middle_of_the_guide_goes_on_at_the_same_step()
    {
        using var player = new NewPlayer(1);
        var progress = Me.TutorialProgress;
        // Within this test it stands in front of the class's own Load. It reads into the same
        // progress object each time, so a document must also replace what the one before it left
        // behind. The result is null when the guide has no step.
        string? Load(string document)
        {
            progress.FromJson(Json.Parse(document));
            return GuideMission.Step?.Key;
        }
        foreach (var step in TutorialsData.Instance.BasicSteps)
        {
            // The number is 7 for every step, so only the key can lead to the right one.
            Assert.Equal(step.Key, Load($$"""{"CurrTutoKey":"1","CurrTutoStep":"7","CurrTutoStepKey":"{{step.Key}}"}"""));
            // Writes what was just read and reads it again, which shows that the written form
            // names the step too.
            Assert.Equal(step.Key, Load(progress.ToJson().ToString()));
            // Younger steps have no number.
            if (step.Step != 0) Assert.Equal(step.Key, Load($$"""{"CurrTutoKey":"1","CurrTutoStep":"{{step.Step}}","CurrProgress":"2"}"""));
        }
        // A number such as 247 without a key leads to no step, and the next line checks that
        // saving this state doesn't bring one back.
        Assert.Null(Load("""{"CurrTutoKey":"1","CurrTutoStep":"247"}"""));
        Assert.Null(Load(progress.ToJson().ToString()));
        // An unknown key alone must not end the guide. With the number 40 beside it, some step
        // still has to be found.
        Assert.NotNull(Load("""{"CurrTutoKey":"1","CurrTutoStep":"40","CurrTutoStepKey":"a step that is gone"}"""));
    }

    /// <summary>A sentence has moved behind the mission that it led to, and others are gone. Nobody jumps over a mission, or gets one twice.</summary>
    [Theory]
    [InlineData("pado_in_front", 41, "pado_in_front")]
    [InlineData("damp_seat", 42, "three_of_us")]
    [InlineData("damp_seat", 44, "three_of_us")]
    [InlineData("damp_seat", 45, "front_row")]
    [InlineData(null, 43, "three_of_us")]
    [InlineData("three_of_us", 43, "three_of_us")]
    [InlineData("claw_caps_for_sale", 44, "claw_caps_for_sale")]
    [InlineData("third_place", 37, "room_for_three")]
    [InlineData("hourglass_explained", 87, "the_hourglass")]
    public void Whoever_stood_at_a_sentence_that_has_moved_goes_on_at_the_mission_that_came_next(string? key, int place, string next)
    {
        // A key that still has its step wins over the number, as with three_of_us at 43. For a
        // sentence that moved, the number decides what was already behind the player: damp_seat at
        // 42 or 44 goes on at three_of_us, but at 45 at front_row.
        using var player = new NewPlayer(1);
        var saved = Json.Object();
        (saved["CurrTutoKey"], saved["CurrTutoStep"]) = ("1", $"{place}");
        // Without a key the entry is left out altogether, which is the form of saves that have
        // only a number.
        if (key is not null) saved["CurrTutoStepKey"] = key;
        Me.TutorialProgress.FromJson(saved);
        Assert.Equal(next, GuideMission.Step?.Key);
    }

    /// <summary>
    /// One player plays and is saved, and a second one loads the texts. Equal texts alone would not
    /// be enough, so the test also compares what is derived or linked after loading: the stats, the
    /// worn piece, its wearer, a skill's level and the dragon's place in a deck.
    /// </summary>
    [Fact]
    public void Everything_is_there_again_after_a_restart()
    {
        // Declared outside the block because they are compared after the first player has been
        // disposed of.
        Dictionary<string, string> saved;
        StatBlock dragon, lord;
        using (var before = new NewPlayer(1))
        {
            PlayForAWhile();
            // Load ends with the same two calculations, so both sides compare stats that were
            // worked out from the complete state.
            Dragons.CalculateStatusAll();
            Lords.CalculateStatusAll();
            saved = Save();
            (dragon, lord) = (First.Stat, Lords.CurrentDragonLord!.Stat);
        }
        using var after = new NewPlayer(2);
        Load(saved);
        Assert.Equal(saved, Save());
        Assert.Equal((dragon, lord), (First.Stat, Lords.CurrentDragonLord!.Stat));
        // It must be the very object from the owned list. An equal copy would no longer follow
        // when the owned piece changes.
        Assert.Same(Equipments.OwnedEquipmentList[1], First.Equipment);
        Assert.Equal(First, Equipments.FindWearer(First.Equipment!));
        Assert.Equal((2, true), (First.SkBucket.Skills[0].SkLv, Decks.ContainDragon((int)EDeckType.CONTENTS_1, First.Uid)));
        Assert.Empty(after.Popups);
    }

    /// <summary>
    /// Runs one action after another on the same player and asks SavedChanges after each whether
    /// anything would be saved. An action that forgets to mark its store shows up as zero.
    /// </summary>
    [Fact]
    public void Whatever_happens_goes_with_the_next_save()
    {
        using var player = new NewPlayer();
        // The egg, the piece of equipment and the selected relic are there so that the actions
        // that need them have something to work on.
        Items.AddEggItem(ItemsData.TUTORIAL_EGG_ID, 1);
        Equipments.AddEquipment(Equipments.EquipmentInfoDic.GetAt(0).Key);
        Relics.listSelectRelic.Add(Relics.RelicInfoDic.GetAt(0).Key);
        // Two of one item for each item type. The query is lazy, so it runs only when the first
        // action hands it over.
        var goods = Items.ItemInfoDic.Values.DistinctBy(static row => row.itemType).Select(static row => new ItemAmount(row.id, 2));
        // The order matters: an incubation is started before it is advanced and cleared, and the
        // piece at index 0 is worn before it is removed.
        foreach (var happening in (Action[])[
            () => Items.AcquireReward(goods, EItemLogReason.UNKNOWN),
            static () => Items.ShowFreePackAds(Items.TypeShopProductList(EProductType.FreeEvent)[0], static () => { }),
            static () => Dragons.GachaDragon(),
            static () => Relics.GachaRelic(1),
            static () => Relics.GachaSelectedlist(1),
            static () => Equipments.Gacha(belowS: false),
            static () => First.Equip(Equipments.OwnedEquipmentList[0]),
            static () => Equipments.RemoveEquipment(Equipments.OwnedEquipmentList[0]),
            static () => Me.StartIncubate(ItemsData.TUTORIAL_EGG_ID, 30),
            static () => Me.ProgressIncubationAll(2),
            static () => Me.ClearIncubation(EDragonIncubation.Incubation_1),
            static () => Me.SetLv(50),
            static () => Me.CreateStatistics(),
            static () => Me.Regression(new RegressionReward(1, 1, 1, 1)),
            () => { player.Now = player.Now.AddHours(5); Me.CheckTimeForOfflineReward(); },
            static () => Decks.UpdateDragon(First.Uid, new(1, 2, 0)),
            static () => Decks.SaveDeck(EDeckType.CUSTOM_2),
            static () => Lords.CurrentDragonLord!.LevelUp(),
        ]) Assert.True(SavedChanges(happening) > 0);
    }

    /// <summary>
    /// Compares the texts literally, so a renamed field, another order or a number without quotes
    /// fails here. Numbers are written as texts, except in a dragon's Pos and in SynergyID.
    /// </summary>
    [Fact]
    public void Documents_have_the_forms_that_other_services_know()
    {
        using var player = new NewPlayer();
        Items.AddItem(705001, 12);
        Items.AddEggItem(ItemsData.TUTORIAL_EGG_ID, 1);
        Assert.Equal("""{"itemArray":[{"Id":"705001","Cnt":"12","IType":"0"}],"eggitemArray":[{"Id":"762011","Cnt":"1","IType":"10"}],"recordArray":[]}""", Items.JsonStr);

        // A fixed id and a single remaining dragon make the whole document predictable.
        First.Uid = "d";
        Dragons.DragonObjectDic.RemoveAt(1);
        Assert.Equal("""{"dragonArray":[{"CType":"0","Uid":"d","Id":"103009","Lv":"1","Elite":"1","Rank":"0","Evol":"0","EUid":"","Stack":"0","PartsLvs":["0","0","0","0","0"]}]}""", Dragons.JsonStr);

        var lord = Json.Parse(Lords.JsonStr)["lordArray"][0];
        Assert.Equal("""{"Mana":"5","ManaRegenSec":"1","PlusMana":"0"}""", lord["LordMana"].ToString());

        // An empty place in a deck is still written, with no dragon and a position of zeros.
        var deck = Json.Parse(Decks.JsonStr)["Items"][5];
        Assert.Equal("""{"Did":"","Pos":{"x":0,"y":0,"z":0}}""", deck["DeckDragons"][4].ToString());
        Assert.Equal("[0,0,0]", deck["SynergyID"].ToString());

        var user = Json.Parse(Me.JsonStr);
        Assert.Equal("""{"Gold":"500","TimeStone":"0","Diamond":"0","YellowStone":"0","StrongToken":"0","SummonPoint":"100","RiftStone":"0","Medal":"0","SummonMileage":"0"}""", user["UserWallet"].ToString());
        Assert.Equal("""{"ChargeGapStr":"1.00:00:00","Count":"1","Max":"1","NextChargeTimeBinary":"0"}""", user["UserTicketWallet"]["FreeRareSummonTicket"].ToString());
        Assert.Equal("EWX_" + user["UserUid"].AsText, user["Name"].AsText);
    }

    [Fact]
    public void Old_and_strange_documents_are_read_as_far_as_they_make_sense()
    {
        using var player = new NewPlayer();
        // Only the first dragon stays. Its Id and Elite are plain numbers instead of texts, and
        // its missing part levels count as 0. The second repeats the same Id without a level, the
        // third has the Id 1, and the unknown field is passed over.
        Dragons.LoadPermanentDataFromServer("""{"later":1,"dragonArray":[{"Uid":"a","Id":103009,"Lv":"7","Elite":1},{"Uid":"b","Id":"103009"},{"Uid":"c","Id":"1"}]}""");
        Assert.Equal([("a", 7, 0)], Dragons.DragonObjectDic.Values.Select(static dragon => (dragon.Uid, dragon.Lv, dragon.GetTotalPartsLevel())));

        // The id comes from the table, so the test doesn't depend on a certain relic. Replace
        // heeds case and therefore leaves the field name "Id" alone.
        string relic = $"{Relics.RelicInfoDic.GetAt(3).Key}";
        Relics.LoadPermanentDataFromServer("""{"relicArray":[{"Id":"1","Lv":"3"},{"Id":"ID","Lv":"2","Stack":"4"}]}""".Replace("ID", relic));
        Assert.Equal([(2, 4)], Relics.RelicObjectDic.Values.Select(static owned => (owned.Lv, owned.Stack)));

        // One stored lord is enough to have all three, each with its level of 50, and the stored
        // one comes first.
        Lords.LoadPermanentDataFromServer("""{"lordArray":[{"Id":"109002","Lv":"50"}]}""");
        Assert.Equal([(109002, 50), (109001, 50), (109003, 50)], Lords.LordDic.Values.Select(static lord => (lord.Id, lord.Lv)));

        Decks.LoadPermanentDataFromServer("""{"Items":[{"DeckDragons":[{"Did":"a"}]}]}""");
        Assert.Equal((11, 1), (Decks.DeckList.Count, Decks.CurrDeck.Count));

        // Gold of 7000000000 comes out as 5e9, and the Max is 5 although 3 is written. The missing
        // SummonPoint becomes 0, not the 100 of a new player, and the missing time of last
        // activity becomes the player's present time.
        Me.LoadPermanentDataFromServer("""{"UserUid":"u","Lv":"4","UserWallet":{"Gold":"7000000000"},"UserTicketWallet":{"FreeCommonSummonTicket":{"Count":"2","Max":"3"}}}""");
        Assert.Equal((5e9, 0, 5, 20001, player.Now), (Me.Gold, Me.SummonPoint, Me.TicketFreeSummonDragon.Max, Me.ThisUser.PortraitID, Me.ThisUser.LastActiveTime));
        Assert.Empty(player.Popups);
    }

    /// <summary>
    /// A text that breaks off, a list where an object belongs, a text where the list of dragons
    /// belongs, and nothing at all.
    /// </summary>
    public static TheoryData<string> Damaged => ["""{"dragonArray":[{"Id":"1030""", "[]", """{"dragonArray":"gone"}""", ""];

    [Theory]
    [MemberData(nameof(Damaged))]
    public void What_cant_be_read_is_kept_and_never_written_over(string document)
    {
        using var player = new NewPlayer();
        Dragons.LoadPermanentDataFromServer(document);
        // This changes the store, yet Modified stays false, so the next save can't replace the
        // damaged document with the little that is left. Other stores are still marked as usual.
        Dragons.AddDragon(101001, 1);
        Assert.False(Dragons.Modified);
        Assert.Equal(document, player.World.Get<Preferences>().GetText("Unreadable/dragons"));
        Assert.True(Dragons.Unreadable);
        Assert.True(Items.Modified);

        // A document that can be read ends this state, and the store may be saved again.
        Dragons.LoadPermanentDataFromServer("""{"dragonArray":[]}""");
        Dragons.SaveData();
        Assert.True(Dragons.Modified);
    }

    [Fact]
    public void A_lost_piece_is_forgotten_but_one_that_may_come_back_is_not()
    {
        using var player = new NewPlayer();
        Equipments.Gacha(belowS: false);
        First.Equip(Equipments.OwnedEquipmentList[0]);
        var saved = Save();
        // Makes sure that the worn piece can't be found when the dragons are read.
        Equipments.OwnedEquipmentList.Clear();
        // The equipment can't be read, so the piece may still come back. The dragon wears nothing,
        // but its document keeps the piece's id.
        Load(new() { ["dragons"] = saved["dragons"], ["equips"] = "{" });
        Assert.Equal((saved["dragons"], false), (Dragons.JsonStr, First.HasEquipment()));
        // This time the equipment was read and is truly empty, so the id is dropped.
        Load(new() { ["dragons"] = saved["dragons"], ["equips"] = """{"equipArray":[]}""" });
        Assert.Equal(("", false), (First.EUid, First.HasEquipment()));
    }

    /// <summary>
    /// Nothing is taken from such a record, not even the level of 4: the id and level 1 stay as
    /// they were, and the store counts as unreadable.
    /// </summary>
    [Fact]
    public void A_player_without_an_id_is_a_damaged_record()
    {
        using var player = new NewPlayer();
        string id = Me.ThisUser.UserUid;
        Me.LoadPermanentDataFromServer("""{"Lv":"4"}""");
        Assert.Equal((id, 1, true), (Me.ThisUser.UserUid, Me.ThisUser.Lv, Me.Unreadable));
    }
}
