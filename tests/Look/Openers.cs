/*
 * Brings the game into the state a picture needs and opens the screen for it, both chosen by the
 * name given to Open. A name found in Prepared runs its action; another is looked up by reflection
 * as a screen class with a template, and one that gives neither throws. The actions write straight
 * into shared singletons such as UserData, ItemsData and RaidData, mostly before the screen is
 * opened, so what one leaves there can show up in the next. Steps that need a finished screen are
 * put off with Node.Delayed, and many of them end in Press, which finds a button by its name.
 */
using System.Reflection;
using Emberwild.Engine;
using Emberwild.Services;
using Emberwild.Game;

namespace Emberwild.Look;

/// <summary>How to open the screens that want to be told what they show. All others open by their template.</summary>
internal static class Openers
{
    /// <summary>
    /// A key is either the class name of a screen or a free name for one state of it. Keys must
    /// match exactly, case included. The rows are set through the indexer, so a second row with the
    /// same key would silently replace the first instead of throwing.
    /// </summary>
    private static readonly Dictionary<string, Action> Prepared = new()
    {
        ["UIAcquisition"] = static () => UIManager.Instance.OpenUIAcquisition([new ItemAmount(700001, 1200), new ItemAmount(761011, 2)], null),
        ["TenLetters"] = static () => UIManager.Instance.OpenUIAcquisition(
            [new(700003, 54), new(765001, 1), new(761011, 3), new(755003, 1), new(700007, 60), new(740010, 1), new(700009, 24), new(706002, 120), new(700005, 8), new(763001, 1)], null, letters: 10),
        ["ManyGoods"] = static () => UIManager.Instance.OpenUIAcquisition([.. ItemsData.Instance.ItemEggInfoDic.Keys.Take(23).Select(static egg => new ItemAmount(egg, 2))], null),
        ["SummonRateInfo"] = static () =>
        {
            UserData.Instance.SetEdit(ECurrency.SummonMileage, 186);
            UserData.Instance.TicketFreeSummonMultiDragon.TryUse();
            // The rate panel is looked for among inactive nodes too, because it is opened only
            // here. Single demands exactly one in the screen and throws otherwise.
            UIManager.Open(UISummon.Template, underTopbar: true)!.All<SummonRateInfo>(evenInactive: true).Single().Open();
        },
        ["UIGachaShopResult"] = static () => ShowCards(10),
        ["OpenCards"] = static () =>
        {
            ShowCards(10);
            // Press takes the first button of that name and throws if there is none, so a delay
            // that is too short ends in an exception and not in a wrong picture.
            UIManager.Instance.Node.Delayed(3, static () => Press("OpenAll"));
        },
        ["UIRanking"] = static () => OpenRankings(),
        ["UIRankingWater"] = static () =>
        {
            OpenRankings();
            UIManager.Instance.Node.Delayed(0.5f, static () => Press("Choice1"));
        },
        ["UIRankingUserInfo"] = static () =>
            UIManager.Open<UIRankingUserInfo>(UIRankingUserInfo.Template)!.InitPage(RankingSystemManager.Instance.GetRankingList(ERankingType.TOTAL_MAX_STAGE)![2]),
        ["PopupMessageChangeSpeech"] = static () => UIManager.Open<PopupMessageChangeSpeech>(PopupMessageChangeSpeech.Template)!
            .SetPopup(LocalizeText.Translate("랭커가 되었을 시 보여줄 소감을 작성해보세요."), static () => { }, static () => { }),
        ["UIChatMain"] = static () =>
        {
            UserData.Instance.ThisUser.ChangeNickNameCount = 1;
            // With the chat already active the row stops here: a second run neither repeats the
            // message and the blocked neighbour nor calls Switch again. Only the count of name
            // changes above is set either way.
            if (UIManager.Instance.ChatHandler is { Active: true }) return;
            UserData.Instance.ThisUser.Name = "Mirelle";
            // The name is assigned first and the message is said last, so that both the represent
            // info and the message come after the new name.
            RepresentData.Instance.SetMyRepresentInfo();
            ChatMessageManager.Instance.Say("Good morning, everybody! Is it still early?");
            ChatMessageManager.Instance.SendBlackList(UserData.Instance.ThisUser.UserUid, "Neighbour/NAME_30003");
            UIChatMain.Switch();
            UIManager.Instance.Node.Delayed(0.5f, static () => Press("BlackList"));
        },
        ["UIRelicShop"] = static () =>
        {
            RelicsData.Instance.AddAllRelic(30);
            // Tabs are counted from zero, so this selects the second one. Add is pressed only half
            // a second later, on that tab.
            UIManager.Open(UIRelic.Template, underTopbar: true)!.Get<IOpensOnTab>()!.ForceSelect(1);
            UIManager.Instance.Node.Delayed(0.5f, static () => Press("Add"));
        },
        ["UIRelicSummonResult"] = static () => ShowRelics(10),
        ["OneRelic"] = static () => ShowRelics(1),
        ["UISummonResult"] = static () => Celebrate(ESummonSubInfoType.Evol),
        ["LimitBroken"] = static () => Celebrate(ESummonSubInfoType.SkillRankUp),
        ["Mixed"] = static () => Celebrate(ESummonSubInfoType.DragonMix, spares: 0),
        ["MixedAgain"] = static () => Celebrate(ESummonSubInfoType.DragonMix, spares: 3),
        ["UIContentsOpenNotiPopup"] = static () => UIManager.Open<UIContentsOpenNotiPopup>(UIContentsOpenNotiPopup.Template)!.InitPage(EContents.Expedition),
        ["UIVillageNews"] = static () => UIManager.Open<UIVillageNews>(UIVillageNews.Template)?.SetInfo(new("IconSpeed", Texts.T("UI/GameSpeed_Ad")), static _ => { }),
        ["Found"] = static () => UIManager.Open<UISummonResult>(UISummonResult.Template)?.SetInfo(ESummonResultType.Relic, RelicsData.Instance.RelicObjectDic.GetAt(0).Value),
        ["Basket"] = static () =>
        {
            UIManager.Open<UIIncubation>(UIIncubation.Template, underTopbar: true)!.ForceSelect(1);
            // Presses the fifth egg in the tree. With four eggs or fewer FirstOrDefault gives null
            // and nothing is pressed, so the basket is then shown without a choice.
            UIManager.Instance.Node.Delayed(0.3f, static () => World.Current.Root.All<UIDragonEggItem>().Skip(4).FirstOrDefault()?.Press());
        },
        ["EmptyBasket"] = static () =>
        {
            // Both the owned eggs and the incubation are emptied before the screen opens, on the
            // same tab that Basket shows.
            ItemsData.Instance.OwnedEggItemDic.Clear();
            UserData.Instance.ClearIncubation(EDragonIncubation.Incubation_2);
            UIManager.Open<UIIncubation>(UIIncubation.Template, underTopbar: true)!.ForceSelect(1);
        },
        ["EmptyNests"] = static () =>
        {
            // Clearing must come first: the loop covers the first nest as well and would wipe the
            // egg that is started in it on the next line.
            foreach (var nest in Hatchery.Incubators) nest.Clear();
            Hatchery.Incubators[0].StartIncubation(ItemsData.TUTORIAL_EGG_ID, 3);
            UIManager.Open(UIIncubation.Template, underTopbar: true);
        },
        ["UIIncubationIngPopup"] = static () => UIManager.Open<UIIncubationIngPopup>(UIIncubationIngPopup.Template)!.Initialize(Hatchery.Incubators[2]),
        ["UIIncubationResult"] = static () => UIManager.Open<UIIncubationResult>(UIIncubationResult.Template)!.SetSummonDragonInfo(ItemsData.Instance.ItemEggInfoDic[762321], 101003),
        ["UIAutoHatchingGetList"] = static () =>
        {
            // Gives fourteen dragons counts from 1 to 7 that depend only on their id, so they are
            // the same on every run. For 101001 the remainder by 7 is 5, which makes a count of 6.
            foreach (int dragon in DragonsData.Instance.DragonInfoDic.Keys.Take(14)) AutoHatcher.Instance.AutoGetDragonDic[dragon] = 1 + dragon % 7;
            AutoHatcher.Instance.NewDragonList.AddRange([101001, 101002, 101003]);
            UIAutoHatchingGetList.Show(static () => { });
        },
        ["UIDragonManagement"] = static () => UIDragonManagement.Open([.. DeckData.Instance.CurrDeck.Dragons], (Dragon)Dressed(Strongest), static () => { }),
        ["HundredLevels"] = static () =>
        {
            // Strongest searches anew at each read. Keeping the result here makes sure that the
            // dragon whose level is changed is also the one that is shown, even if the change
            // affects who is strongest.
            var dragon = Strongest;
            (dragon.Lv, dragon.Elite) = (1899, 20);
            UIDragonManagement.Open([.. DeckData.Instance.CurrDeck.Dragons], dragon, static () => { });
            UIManager.Instance.Node.Delayed(0.5f, static () => Press("Choice1"));
        },
        ["UIDragonManagementEvol"] = static () => OpenTab(UIDragonManagementEvol.Template, DragonsData.Instance.DragonObjectDic.Values.First(static one => one.Evol == EEvolution.Hatchling)),
        ["FullyGrown"] = static () => OpenTab(UIDragonManagementEvol.Template, DragonsData.Instance.DragonObjectDic.Values.First(static one => one.MaxEvolution)),
        ["UIDragonManagementParts"] = static () => OpenTab(UIDragonManagementParts.Template, Strongest),
        ["TrainingHeld"] = static () =>
        {
            OpenTab(UIDragonManagementParts.Template, Strongest);
            // The button belongs to the tab opened above, so it is pressed a second later, when
            // the tab has had time to appear.
            UIManager.Instance.Node.Delayed(1, static () => Press("BuyPart1"));
        },
        ["UIDragonManagementSkill"] = static () => OpenTab(UIDragonManagementSkill.Template, Strongest),
        ["UIDragonManagementLevelBuff"] = static () => OpenTab(UIDragonManagementLevelBuff.Template, Strongest),
        ["UIDragonTabEquipment"] = static () => OpenTab(UIDragonTabEquipment.Template, Dressed(Strongest)),
        ["NoEquipment"] = static () =>
        {
            // Empties the shared list of owned equipment, so a row that calls Dressed afterwards
            // finds no piece to put on.
            EquipmentsData.Instance.OwnedEquipmentList.Clear();
            OpenTab(UIDragonTabEquipment.Template, Strongest);
        },
        ["MixReady"] = static () =>
        {
            // Adds one more of each material than the recipe asks for: where two are needed, three
            // are added. A dragon that both recipes use is added for each of them.
            foreach (var (id, count) in DragonsData.Instance.DragonMixInfoDic.Values.Take(2).SelectMany(static recipe => recipe.Materials)) DragonsData.Instance.AddDragon(id, count + 1);
            UIManager.Open(UIDragonMix.Template, underTopbar: true);
        },
        ["BookRelics"] = static () => OpenBook(5),
        ["BookEquipment"] = static () => OpenBook(4),
        ["BookBosses"] = static () => OpenBook(3),
        ["BookMonsters"] = static () => OpenBook(2),
        ["BookDragon"] = static () => OpenBook(0, 5),
        ["BookLord"] = static () => OpenBook(1, 0),
        ["BookMonster"] = static () => OpenBook(2, 9),
        ["BookBoss"] = static () => OpenBook(3, 7),
        ["Synergies"] = static () => OpenSynergies(),
        ["SetBonus"] = static () => OpenSynergies("SetBonus"),
        ["RaiseSynergy"] = static () => OpenSynergies("Upgrade"),
        ["SynergyRaised"] = static () =>
        {
            // Each synergy is set to level 1 through its own Parse, before the list is opened. The
            // presses then follow one another: SynergyOpen at 0.3 seconds, Upgrade at 0.7 and Ok
            // at 1.2. A change to the delays in OpenSynergies has to keep Ok last.
            foreach (var synergy in SynergyData.Instance.SynergyObjectDic.Values) synergy.Parse(Json.Parse("""{"Lv":"1"}"""));
            OpenSynergies("Upgrade");
            UIManager.Instance.Node.Delayed(1.2f, static () => Press("Ok"));
        },
        ["BuySynergy"] = static () =>
        {
            // OpenSynergies presses Buy at 0.7 seconds. The scrolling below is set for 0.6, after
            // the list was opened at 0.3 and just before that press, so that a row with such a
            // button is in view by then.
            OpenSynergies("Buy");
            // Those that are still to be bought stand last.
            UIManager.Instance.Node.Delayed(0.6f, static () =>
            {
                var list = World.Current.Root.All<InfinityScrollView<Synergy>>().First();
                list.BringIntoView(list.DataList.Count - 1);
            });
        },
        ["FilterSynergies"] = static () => OpenSynergies("Filter"),
        ["AttrStageDetail"] = static () => UIAttrStageDetail.Open(EAttr.Water),
        ["AttrResult"] = static () => UIAttrResult.Show([new ItemAmount(700001, 281960), new ItemAmount(700006, 12), new ItemAmount(753203, 1)], static () => { }),
        ["RegressionWait"] = static () =>
        {
            UserData.Instance.SetLastRegressionTime();
            UIManager.Open(UIRegression.Template, underTopbar: true);
        },
        ["RegressionShow"] = static () => UIRegressionShow.Open(),
        ["RegressionJump"] = static () =>
        {
            var jump = UIRegressionJump.Open()!;
            // The jump is already open when it gets its dragon, gold and text, since these are set
            // on the instance that Open returns. It is closed after two seconds, so a picture of
            // it has to be taken earlier.
            jump.SetDragonInfo(DragonLordsData.Instance.CurrentDragonLord);
            jump.SetGold(true, 1284300);
            jump.SetRegressionText(172);
            UIManager.Instance.Node.Delayed(2, jump.Close);
        },
        ["LinkedSettings"] = static () =>
        {
            Features.Setting.Open();
            // Unlike Press, this does nothing when Link is not found or is not a Button, because
            // the cast then gives null.
            UIManager.Instance.Node.Delayed(0.5f, static () => (World.Current.Root.FindBelow("Link") as Button)?.Press());
        },
        ["TestMode"] = static () =>
        {
            // The copy made by ToArray is walked instead of the tree, because Destroy changes the
            // tree during the loop. Afterwards just the new TestMode made below is left.
            foreach (var old in World.Current.Root.All<TestMode>().ToArray()) old.Node.Destroy();
            TestMode.Template.Make(World.Current.Root);
            CharacterStatusViewer.Template.Make(World.Current.Root);
        },
        ["DragonPortraits"] = static () =>
        {
            UserData.Instance.ThisUser.PortraitID = 21006;
            UIManager.Open(UIPortrait.Template, underTopbar: true);
        },
        ["UIGameSpeed"] = static () => ShortcutManager.Instance.GotoGameSpeed(),
        ["UIAutoAttack"] = static () =>
        {
            Boost.AutoAttack.Buy();
            ShortcutManager.Instance.GotoAutoAttack();
        },
        ["UIPost"] = static () =>
        {
            // Removes the letters that are there, so that the box holds the nine below and nothing
            // else.
            PostData.Instance.DIC_POSTINSTANCE.Clear();
            (EPostType Kind, string Key, int Count, double Days)[] letters =
                [(EPostType.Attend, "700003", 27, 0.9), (EPostType.Present, "761011", 3, 2), (EPostType.TimeEvent, "765001", 1, 3.3), (EPostType.RelicRankBox, "755003", 1, 6), (EPostType.Present, "700007", 60, 8), (EPostType.Shop, "530201", 1, 9), (EPostType.Present, "740010", 1, 10), (EPostType.Present, "700001", 500, 12), (EPostType.Present, "700009", 5, 13)];
            foreach (var (kind, key, count, days) in letters)
            {
                PostData.Instance.PushPostBox(LocalizeText.Translate("COUPON_TITLE"), LocalizeText.Translate("COUPON_DESC"), (int)kind, key, count);
                // PushPostBox is given no date, so the letter is fetched again as the last entry
                // and its end is set by hand. This relies on new letters being added at the end. A
                // value of 0.9 days leaves 21.6 hours, the shortest time in the list.
                PostData.Instance.DIC_POSTINSTANCE.GetAt(PostData.Instance.Count - 1).Value.DateToDelete = ServerTime.Now.AddDays(days).Ticks;
            }
            UIManager.Open(UIPost.Template, underTopbar: true);
        },
        ["EmptyMailbox"] = static () =>
        {
            PostData.Instance.DIC_POSTINSTANCE.Clear();
            UIManager.Open(UIPost.Template, underTopbar: true);
        },
        ["ShopFree"] = static () => OpenShop(EProductType.FreeEvent),
        ["ShopWeekly"] = static () => OpenShop(EProductType.WeeklyPack),
        ["ShopGrowing"] = static () => OpenShop(EProductType.levelupPack),
        ["ShopForGood"] = static () => OpenShop(EProductType.AutoSpecial),
        ["ShopGold"] = static () => OpenShop(EProductType.Gold),
        // All pages in turn, two seconds each: name the moments @1.5 @3.5 …
        ["Festivals"] = static () =>
        {
            // Purse, quests and bingo squares are filled before the hub is opened, so that its
            // pages find them when they are built.
            JoinFestivals();
            var hub = UIManager.Open(UITotalEvent.Template, underTopbar: true)!;
            for (int i = 1; i < TotalEventsData.Instance.GetCurrentTotalEventList().Count; i++)
            {
                // A copy for each turn of the loop. The lambda runs long after the loop has ended,
                // and i itself would by then be the number of events for all of them.
                int tab = i;
                // The delays count from the opening: tab 1 comes at two seconds, tab 2 at four.
                // Tab 0 needs no call, since the loop begins at 1.
                hub.Delayed(2 * i, () => hub.All<SideTabs>().Single().Pages.ActiveTab(tab));
            }
        },
        ["BingoStamped"] = static () =>
        {
            JoinFestivals();
            UIManager.Open<UITotalEvent>(UITotalEvent.Template, underTopbar: true)!.Force_Select = "open_bingo";
            // JoinFestivals leaves squares 11 and 12 at their goal but not cleared, and a square
            // like that is wanted here. First throws if there is no unlocked square with a reward.
            UIManager.Instance.Node.Delayed(2.5f, static () => World.Current.Root.All<UIEventBingoGridItem>().First(static one => one.BINGO_QUEST is { HaveReward: true, Lock: false }).All<ActionButton>().First().Press());
            UIManager.Instance.Node.Delayed(5, UIManager.Close);
        },
        ["UIPassReward"] = static () =>
        {
            var passes = PassRewardsData.Instance;
            // The highest stage is set to 1134, above the last step that is taken. Steps up to
            // 1000 are taken with both 0 and 1, those from 1001 to 1050 with 0 alone, and later
            // ones not at all, so the page shows the three cases side by side.
            UserData.UserStat.UpdateHighestStage(EAttr.Water, 1134);
            passes.AddPassRewardInstance(PassRewardInfo.StagePass, 1);
            foreach (var step in passes.GetPassRewardList(PassRewardInfo.StagePass).Where(static step => step.Value <= 1050))
            {
                passes.Take(step, 0);
                if (step.Value <= 1000) passes.Take(step, 1);
            }
            Features.PassReward.Open();
        },
        ["UILoginReward"] = static () => ShowGifts(0, 17),
        ["GiftTaken"] = static () =>
        {
            ShowGifts(0, 17);
            // ShowGifts has set the day and reset the tick of the last gift, so today's gift is
            // still to be collected when the button is pressed.
            UIManager.Instance.Node.Delayed(1.5f, static () => Press("Collect"));
        },
        ["FirstWeek"] = static () => ShowGifts(1, 4),
        ["UIMonthlyReward"] = static () => ShowDeliveries(4, 11),
        ["MonthlyOver"] = static () => ShowDeliveries(31, 31),
        ["NoDelivery"] = static () => ShowDeliveries(),
        ["UIEventCouponCheckPopup"] = static () =>
        {
            var letter = RewardSystemsData.Instance.GetLoginReward("collabo_ewm")!;
            (letter.CURRENT_REWARD_DAY, letter.EW_COUPON) = (8, null);
            UIManager.Open<UITotalEvent>(UITotalEvent.Template, underTopbar: true)!.Force_Select = "open_letter";
            UIManager.Instance.Node.Delayed(0.6f, static () => Press("OpenLetter"));
            UIManager.Instance.Node.Delayed(1.1f, static () => Press("Get2"));
        },
        ["NoFestival"] = static () =>
        {
            // The events are removed from the shared dictionary itself and are not put back, so
            // this row is best not followed by another festival row in the same run.
            TotalEventsData.Instance.TotalEventInfoDic.Clear();
            UIManager.Open(UITotalEvent.Template, underTopbar: true);
        },
        ["WheelWon"] = static () =>
        {
            // Fills the purse with the events' currencies first, so that there is something to pay
            // with when Spin is pressed.
            JoinFestivals();
            UIManager.Open<UITotalEvent>(UITotalEvent.Template, underTopbar: true)!.Force_Select = "open_wheel";
            UIManager.Instance.Node.Delayed(1, static () => Press("Spin"));
        },
        ["UICloudSaveLoad"] = static () => OpenBackups(static _ => { }),
        ["BackupsOfTwo"] = static () => OpenBackups(static file => File.Copy(file, file.Replace(".emberwild", "-2.emberwild"))),
        ["BackupDamaged"] = static () => OpenBackups(static file => File.WriteAllText(file, "crumbs")),
        ["BackupLacking"] = static () => OpenBackups(static _ =>
        {
            // Runs as the harm step of OpenBackups, when a whole backup has been written. Both
            // stores are given unreadable text, a second backup is started in that state, and 0.8
            // seconds later the stores get their kept text back. The text is held in a variable of
            // the loop body, so each lambda restores its own store.
            foreach (var store in (IPermanentData[])[RelicsData.Instance, ItemsData.Instance])
            {
                string whole = store.JsonStr;
                store.LoadPermanentDataFromServer("crumbs");
                UIManager.Instance.Node.Delayed(0.8f, () => store.LoadPermanentDataFromServer(whole));
            }
            BackendClient.Instance.UploadCloudSaveAsync();
            // OpenBackups opens the backup screen right after this step. It is closed and opened
            // again here, so that it reads the folder once more with the second backup in it, and
            // NextBackup is pressed a second after that.
            UIManager.Instance.Node.Delayed(1, static () =>
            {
                UIManager.CloseAll();
                Features.Backup.Open();
            });
            UIManager.Instance.Node.Delayed(2, static () => Press("NextBackup"));
        }),
        ["OthersBackup"] = static () =>
        {
            // The date is changed after the backup was written, so the player in memory no longer
            // agrees with the one in the file. OpenBackups opens the screen at about 0.1 seconds,
            // well before Load is pressed at 1.
            OpenBackups(static _ => UserData.UserStat.CreateDate++);
            UIManager.Instance.Node.Delayed(1, static () => Press("Load"));
        },
        ["NoBackupFolder"] = static () => OpenBackups(static file => Directory.Delete(Path.GetDirectoryName(file)!, recursive: true)),
        ["NoBackup"] = static () => OpenBackups(File.Delete),
        ["UICloudDataLoadOnSignIn"] = static () => OpenBackups(static _ => UIManager.Instance.Node.Delayed(0.5f, static () =>
        {
            // This runs half a second after the harm step, when OpenBackups has already opened the
            // backup screen. That one has to be closed first, or it would stay under the sign-in
            // screen.
            UIManager.CloseAll();
            UIManager.Open<UICloudDataLoadOnSignIn>(UICloudDataLoadOnSignIn.Template)!.SetInfo();
        })),
        ["LordSkills"] = static () => UILordManagementDragonic.Open(DragonLordsData.Instance.CurrentDragonLord!),
        ["RiftDrawn"] = static () =>
        {
            OpenRift(static _ => { });
            // Nothing is prepared in OpenRift here, so the rift is freshly selected and
            // DrawRewards is pressed as its first draw.
            UIManager.Instance.Node.Delayed(0.8f, static () => Press("DrawRewards"));
        },
        ["RiftAlike"] = static () => OpenRift(DrawAlike),
        ["RiftRooms"] = static () => OpenRift(static rifts => OpenRooms(rifts, cleared: 1)),
        ["UIRiftDungeonFinalResultPopup"] = static () =>
        {
            // Marks the first three rooms as cleared before the screen opens, which is what Claim
            // needs half a second later.
            OpenRift(static rifts => OpenRooms(rifts, cleared: 3));
            UIManager.Instance.Node.Delayed(0.5f, static () => Press("Claim"));
        },
        ["UIRiftDungeonDeckSetting"] = static () => OpenRiftDeck(3),
        ["RiftDeckSynergies"] = static () =>
        {
            OpenRiftDeck(3);
            var deck = World.Current.Root.All<RiftDungeonDragonDeck>().First();
            // The deck that OpenRiftDeck filled with three dragons is saved first and its
            // synergies are opened afterwards, from the saved state.
            deck.HandleBtnSave();
            deck.HandleBtnSynergyOpen();
        },
        ["RiftDeckWeak"] = static () =>
        {
            OpenRiftDeck(0);
            // Asking for zero dragons leaves the deck empty but open for editing, so the weakest
            // owned dragon ends up in it alone. Saving is delayed until the screen stands, so that
            // its answer to such a deck can be seen.
            World.Current.Root.All<RiftDungeonDragonDeck>().First().AddDragon(DragonsData.Instance.DragonObjectDic.Values.MinBy(static one => one.Power)!);
            UIManager.Instance.Node.Delayed(0.8f, static () => World.Current.Root.All<RiftDungeonDragonDeck>().First().HandleBtnSave());
        },
        ["UIAdventDungeon"] = static () => OpenVisitor(3, 27, AdventDungeon.Nest),
        ["AdventShop"] = static () => OpenVisitor(5, 9, ""),
        ["AdventDeck"] = static () =>
        {
            OpenVisitor(3, 27, AdventDungeon.Nest);
            var deck = DeckData.Instance[(int)EDeckType.CONTENTS_1]!;
            // Emptied and then filled with the dragons of the current deck, by Uid, so the team is
            // the same however the deck looked before. This happens ahead of the press on Wrestle,
            // a second after the screen was opened.
            deck.Clear();
            foreach (var dragon in DeckData.Instance.CurrDeck.Dragons) DeckData.Instance.AddDragon((int)EDeckType.CONTENTS_1, dragon.Uid);
            UIManager.Instance.Node.Delayed(1, static () => Press("Wrestle"));
        },
        ["Question"] = static () => UIManager.Instance.ShowPopupMessage(LocalizeText.Format("CONFIRM_SELECT_LORD", DragonLordsData.Instance.CurrentDragonLord!.Name), static () => { }, static () => { }),
        ["MixQuestion"] = static () => UIManager.Instance.ShowPopupMessageWithItem(LocalizeText.Format("CONFIRM_MIX_DRAGON", Strongest.Name), static () => { }, static () => { })
            ?.AddCharacterItem(UIDragonItem.Describe(Strongest)),
        ["PopupMessageChangeNickName"] = static () => PopupMessageChangeNickName.Ask(static () => { }),
        ["SaveQuestion"] = static () => UIManager.Instance.AskToSave(LocalizeText.Translate("CONFIRM_NEED_SAVE_DECK"), static () => { }, static () => { }),
        ["UIDeckManagement"] = static () => UIDeckManagement.Open(EDeckType.Main, static () => { }, static () => { }),
        ["UIOfflineReward"] = static () => UIManager.Instance.OpenUIOfflineReward(TimeSpan.FromHours(9.7), new(1128, 1141, 206, 46_200_000, 219, 0.72f)),
        ["LongAway"] = static () => UIManager.Instance.OpenUIOfflineReward(TimeSpan.FromHours(30.2), new(1128, 1141, 206, 46_200_000, 219, 0.72f)),
        ["Won"] = static () => UIGameResult.ResultWin([new(700001, 281960), new(700006, 12), new(753203, 1)]),
        ["Lost"] = static () => UIGameResult.ResultLose(),
        ["CharacterSkillDetailPopup"] = static () =>
        {
            OpenTab(UIDragonManagementSkill.Template, Strongest);
            UIManager.Instance.Node.Delayed(0.5f, static () => World.Current.Root.All<RoundIcon>().First(static one => one.Icon == "IconInfo").Press());
        },
        ["UISelectDragon"] = static () => UISelectDragon.Open(static _ => { }),
        ["Battle"] = static () =>
        {
            for (int skill = 1; skill < 4; skill++) DragonLordsData.Instance.LevelSync(200);
            // The stage has to be set before BackMainStage, which goes back to the main battle and
            // should find 145 there.
            StagesData.Instance.CurrStage = 145;
            GameManager.Instance.RefGameDirector.BackMainStage();
        },
        ["SleepMode"] = static () => SleepMode.Instance.Lock(),
        ["UIMenu"] = static () => World.Current.Root.All<UIMenu>().First().HandleBtnOpen(),
        ["RaidFight"] = static () =>
        {
            // OpenRaid is called for the raid data it writes. The screen it opens is closed again
            // by Fight before the battle begins.
            OpenRaid(2, 3, 1, 1);
            Fight(new RaidSideStage(StagesData.Instance.GetRaidStageInfo(1202)!, 7, 1), EDeckType.RAID_DECK);
        },
        ["VisitorFight"] = static () =>
        {
            OpenVisitor(3, 27, AdventDungeon.Nest);
            // Read after OpenVisitor has prepared the season. The same visitor gives the stage id,
            // four above its first, and goes into the side stage.
            var visitor = AdventDungeonData.Instance.GetOpenAdventDungeonInfo()!;
            Fight(new AdventSideStage(StagesData.Instance.GetAdventDungeonStageInfo(visitor.StageId + 4)!, visitor), EDeckType.CONTENTS_1);
        },
        ["UIRaid"] = static () => OpenRaid(2, 3, 2, 1),
        ["RaidWon"] = static () => OpenRaid(2, 3, 3, 3),
        ["RaidNothingWon"] = static () => OpenRaid(9, 3, 3, 3),
        ["RaidQuiet"] = static () => OpenRaid(2),
        ["UIRaidStage"] = static () =>
        {
            OpenRaid(2, 3, 2, 1);
            UIRaidStage.Open(RaidData.Instance.myRaidData);
        },
        ["UIRaidHelpList"] = UIRaidHelpList.Open,
        ["UIRaidCouponBook"] = static () => UIRaidCouponBook.Open(RaidData.Instance.TakeCoupon()),
        ["UIRaidDeckSetting"] = static () =>
        {
            OpenRaid(2, 3, 2, 1);
            var raid = RaidData.Instance.myRaidData;
            raid.LIST_STAGE_INFO[1].STAGE_LEVEL = 4500;
            // Marks the current deck's dragons from the third on as used, by Id. The first two
            // stay free and are the ones that are put into the raid deck below. Both this and the
            // level must be set before the screen is opened with the raid.
            raid.LIST_USED_DRAGON.AddRange(DeckData.Instance.CurrDeck.Dragons.Skip(2).Select(static one => one.Id));
            UIRaidDeckSetting.Open(raid, 1, StagesData.Instance.GetRaidStageInfo(raid.LIST_STAGE_INFO[1].STAGE_TEMPLATE_ID)!);
            var deck = World.Current.Root.All<RaidDragonDeck>().First();
            // Editing is switched on before dragons are added, as OpenRiftDeck does too. The save
            // waits 0.8 seconds and works on the deck found here.
            deck.HandleBtnEdit();
            foreach (var dragon in DeckData.Instance.CurrDeck.Dragons.Take(2)) deck.AddDragon(dragon);
            UIManager.Instance.Node.Delayed(0.8f, deck.HandleBtnSave);
        },
        ["ExpeditionAway"] = static () => Travel(back: false),
        ["ExpeditionBack"] = static () => Travel(back: true),
        ["UIExpeditionResultPopup"] = static () => UIExpeditionResultPopup.Open([new(705001, 400), new(700009, 3), new(700006, 5), new(706003, 4)], true),
        ["ExpeditionHomeSafe"] = static () => UIExpeditionResultPopup.Open([new(705001, 400), new(700009, 3), new(700006, 5)], false),
        ["UIExpeditionHelp"] = static () =>
        {
            UIManager.Open(UIExpeditionHelp.Template, underTopbar: true);
            UIManager.Instance.Node.Delayed(0.6f, static () => Press("Place3"));
        },
        ["LordsWardrobe"] = static () => OpenTab(UIDragonTabEquipment.Template, Dressed(DragonLordsData.Instance.CurrentDragonLord!)),
        ["UIQuest"] = static () => ShowQuests(0),
        ["Achievements"] = static () => ShowQuests(1),
        ["UIStoryBookTotal"] = static () =>
        {
            ReadStories();
            ShortcutManager.Instance.Open(EContents.StoryBook);
        },
        ["UIStoryBook"] = static () =>
        {
            ReadStories();
            UIStoryBook.Open(632000);
        },
        ["BookRead"] = static () =>
        {
            ReadStories();
            UIStoryBook.Open(631000);
        },
        ["UIDialogue"] = static () => StoryBookManager.Instance.PlayDialogue(QuestsData.Instance.StoryMissionInfoDic[632000][1]),
        ["ThreeSpeak"] = static () =>
        {
            StoryBookManager.Instance.PlayDialogue(QuestsData.Instance.StoryMissionInfoDic[631000][1]);
            // The four presses are scheduled at once and counted from the start of the dialogue,
            // in two pairs a tenth of a second apart. The dialogue is looked up at each press, and
            // the play fails if it has ended by then.
            foreach (float press in (float[])[1.6f, 1.7f, 3.1f, 3.2f]) UIManager.Instance.Node.Delayed(press, static () => World.Current.Root.GetBelow<UIDialogue>()!.HandleBtnNext());
        },
        ["Festival"] = static () => Press("DropEvent"),
        ["ProfessorSays"] = static () => UIManager.Instance.OpenContentsHelp(EContents.StoryBook),
        ["NowOpen"] = static () => UIManager.Open<UIContentsOpenNotiPopup>(UIContentsOpenNotiPopup.Template)!.InitPage(EContents.Expedition),
        ["Missions"] = static () => ReadWater(7),
        ["MissionDone"] = static () =>
        {
            ReadWater(7);
            // Comes after ReadWater, which starts the story book at the wanted step; the mission
            // marked as done is the one running at that moment.
            StoryBookManager.Instance.SetClearTuto();
        },
        ["MissionFirst"] = static () =>
        {
            ReadWater(9);
            UIManager.Instance.Node.Delayed(0.2f, static () => World.Current.Root.All<StoryBookFloatingBtn>().First().HandleClick());
        },
    };

    /// <summary>
    /// Starts a side battle with the dragons of the current deck. They are added by Uid to the deck
    /// of the given kind first, because the stage is entered with that deck. The screens that the
    /// row opened for their data are closed before entering, or they would lie above the battle.
    /// </summary>
    private static void Fight(SideStage stage, EDeckType kind)
    {
        foreach (var dragon in DeckData.Instance.CurrDeck.Dragons) DeckData.Instance.AddDragon((int)kind, dragon.Uid);
        UIManager.CloseAll();
        GameManager.Instance.EnterSideStage(stage);
    }

    /// <summary>
    /// Writes a real backup, lets harm spoil it, and then opens the backup screen, which therefore
    /// sees the folder as harm left it. The action gets the full path of the file; one that ignores
    /// it may change the player or the stores instead.
    /// </summary>
    private static void OpenBackups(Action<string> harm)
    {
        var client = BackendClient.Instance;
        if (Directory.Exists(client.BackupFolder)) Directory.Delete(client.BackupFolder, recursive: true);
        // From here on the client writes into a folder under the system's temporary path. It is
        // created before the upload starts and stays set after the row is done.
        client.BackupFolder = Directory.CreateDirectory(Path.Combine(Path.GetTempPath(), "emberwild-look", "Documents", "Emberwild")).FullName;
        var made = client.UploadCloudSaveAsync();
        UIManager.Instance.Node.Delayed(0.1f, () =>
        {
            // Waits for the upload if it still runs after the 0.1 seconds. GetResult throws the
            // upload's own exception, not wrapped in an AggregateException, so a failed backup
            // ends the row here and harm is not called.
            made.GetAwaiter().GetResult();
            harm(Path.Combine(client.BackupFolder, client.GetUserId() + ".emberwild"));
            Features.Backup.Open();
        });
    }

    /// <summary>
    /// Puts the visitor's season into a known state and goes to it by the shortcut. Helper, tab and
    /// tickets are overwritten, while the silver is added to what is owned and so grows with each
    /// call. An empty helper name stands for a season without a chosen helper.
    /// </summary>
    private static void OpenVisitor(int tab, int tickets, string helper)
    {
        var visitors = AdventDungeonData.Instance;
        var season = visitors.GetCurrentSeasonInstance(visitors.GetOpenAdventDungeonInfo()!);
        (season.SELECT_HELPER_NAME, season.SELECT_HELPER_POWER, season.SELECT_TAB_INDEX) = (helper, 1_464_869, tab);
        visitors.CURRENT_TICKET_COUNT = tickets;
        visitors.SetNextChargeTime();
        ItemsData.Instance.AddItem(AdventDungeonData.Silver, 1840);
        visitors.AddBuyCount(3, 1);
        ShortcutManager.Instance.GotoContents(EContents.AdventDungeon);
    }

    /// <param name="mine">From this room on the player has sung herself.</param>
    /// <param name="states">one for each room</param>
    private static void OpenRaid(int mine, params int[] states)
    {
        string me = UserData.Instance.ThisUser.UserUid;
        // One template for each room, so at most three states can be given; a fourth would run
        // past the end of the array. With no states at all the list of rooms stays empty.
        int[] kinds = [301, 1202, 1502];
        // Rooms count from 1 for mine and from 0 for i. With mine = 2 the first room gets an empty
        // user id and the other two the player's; with 9 none of the three is hers. The stage
        // levels come out as 842, 905 and 968.
        string rooms = string.Join(',', states.Select((state, i) =>
            $$"""{"TEMPLATE_ID":{{kinds[i]}},"STAGE_LEVEL":{{842 + 63 * i}},"RAID_STAGE_STATUS":{{state}},"CLEAR_USER_UUID":"{{(i + 1 < mine ? "" : me)}}","CLEAR_USER_NICK":"Neighbour/NAME_3000{{i + 1}}","CLEAR_USER_PORTRAIT":{{20001 + i}}}"""));
        // Parses into the existing raid object, so code that holds myRaidData sees the new raid.
        // The start lies 2.3 hours back, which leaves the raid already running when the screen
        // opens.
        RaidData.Instance.myRaidData.Parse(Json.Parse($$"""
            {"UUID":7,"RAID_OWNER":"{{me}}","GRADE":3,"START_TIME":{{ServerTime.Now.AddHours(-2.3).Ticks}},"RAID_INFO_TEMPLATE_KEY":301,"LIST_STAGE_INFO":[{{rooms}}]}
            """));
        UIManager.Open(UIRaid.Template, underTopbar: true);
    }

    /// <summary>
    /// The first Select is needed so that GiveUp has a rift to act on, and the second one begins it
    /// afresh. What an earlier row left in the rift is dropped this way. The callback then changes
    /// the data before the screen is built from it.
    /// </summary>
    private static void OpenRift(Action<RiftDungeonData> prepare)
    {
        var rifts = RiftDungeonData.Instance;
        rifts.Select(1);
        rifts.GiveUp();
        rifts.Select(1);
        prepare(rifts);
        UIManager.Open(UIRiftDungeon.Template, underTopbar: true);
    }

    /// <summary>
    /// Draws at least once and goes on until the rewards are all alike. The number of draws is left
    /// to chance; only the result is certain.
    /// </summary>
    private static void DrawAlike(RiftDungeonData rifts)
    {
        do rifts.RefreshFixedRefresh(1);
        while (!rifts.mySelectedRiftDungeonInstanceData!.AllRewardsAlike);
    }

    /// <summary>
    /// The rewards are settled before the rooms are created, and only then can rooms be marked as
    /// cleared. Take accepts a number larger than the list and then marks every room.
    /// </summary>
    private static void OpenRooms(RiftDungeonData rifts, int cleared)
    {
        DrawAlike(rifts);
        rifts.CreateStageList(1);
        foreach (var room in rifts.mySelectedRiftDungeonInstanceData!.LIST_STAGE_INFO.Take(cleared)) room.RIFT_STAGE_STATUS = ERiftStageStatus.RIFT_STAGE_STATUS_CLEAR;
    }

    /// <summary>
    /// Opens the deck for the second room, the first being cleared. Of the dragons sorted by power,
    /// places 1, 5 and 7 count as used and places 0, 2 and 3 may go into the deck, so the two
    /// groups never overlap. At least eight owned dragons are needed, or owned[7] throws.
    /// </summary>
    private static void OpenRiftDeck(int dragons)
    {
        OpenRift(static rifts => OpenRooms(rifts, cleared: 1));
        var rift = RiftDungeonData.Instance.mySelectedRiftDungeonInstanceData!;
        var owned = DragonsData.Instance.DragonObjectDic.Values.OrderByDescending(static one => one.Power).ToArray();
        rift.LAST_ENTER_TIME = ServerTime.Now.Ticks;
        rift.LIST_USED_DRAGON = [owned[1].Id, owned[5].Id, owned[7].Id];
        UIRiftDungeonDeckSetting.Open(StagesData.Instance.GetRiftStageInfo(rift.LIST_STAGE_INFO[1].STAGE_TEMPLATE_ID)!);
        var deck = World.Current.Root.All<RiftDungeonDragonDeck>().First();
        deck.HandleBtnEdit();
        foreach (var dragon in owned.Where((_, i) => i is 0 or 2 or 3).Take(dragons)) deck.AddDragon(dragon);
    }

    private static void Travel(bool back)
    {
        var (expeditions, row) = (ExpeditionData.Instance, ExpeditionData.Instance.GetExpeditionInfo("3007")!);
        // Resets the start time so that Start finds no journey under way, whatever an earlier row
        // left.
        expeditions.SELECTED_EXPEDITIONDATA.START_TIME_TICK = 0;
        expeditions.Start(row);
        // Moves the start back by 24 hours instead of waiting, so the journey looks as if it had
        // begun yesterday.
        if (back) expeditions.SELECTED_EXPEDITIONDATA.START_TIME_TICK -= TimeSpan.TicksPerDay;
        UIManager.Open(UIExpedition.Template, underTopbar: true);
    }

    private static void ShowGifts(int tab, int day)
    {
        // Tab 0 is the normal board and any other tab the one of the first seven days. The tick is
        // set to 0 so that no gift counts as already taken on that day.
        var board = RewardSystemsData.Instance.GetLoginReward(tab == 0 ? "normal_login_reward" : "special_7_day")!;
        (board.CURRENT_REWARD_DAY, board.GET_TICK) = (day, 0);
        Features.LoginReward.Open()!.Get<IOpensOnTab>()!.ForceSelect(tab);
    }

    /// <param name="days">what comes next of each that was paid for</param>
    private static void ShowDeliveries(params int[] days)
    {
        var gifts = RewardSystemsData.Instance;
        foreach (var (i, kind) in ((ELoginRewardKind[])[ELoginRewardKind.shop_monthly_dia, ELoginRewardKind.shop_monthly_gold]).Index())
        {
            // The old entry goes in any case, and a new one is made only if a day was given for
            // its place. ShowDeliveries(4, 11) sets the first kind to day 4 and the second to day
            // 11; without arguments both are gone.
            gifts.DIC_LOGIN_REWARD_INSTANCE.Remove($"{kind}");
            if (i < days.Length) gifts.AddLoginRewardInstance(new LoginReward(gifts.GetLoginRewardTemplate($"{kind}")!) { CURRENT_REWARD_DAY = days[i] });
        }
        Features.MonthlyReward.Open();
    }

    private static void ShowQuests(int tab)
    {
        // The counts are added to what the quests already have. They must come before the next
        // step, which looks for a daily quest whose reward is ready and throws if there is none.
        // That one is marked as taken, so the list shows this state next to open ones.
        foreach (var (kind, count) in ((QuestBehaviour, int)[])[(QuestBehaviour.slain_monster, 320), (QuestBehaviour.dragon_lvup, 30), (QuestBehaviour.slain_boss, 9), (QuestBehaviour.lord_skill, 9), (QuestBehaviour.incubate_egg, 1)])
            QuestsData.Instance.Append(kind, count);
        QuestsData.Instance.DailyQuestDic.Values.First(static one => one.HaveReward).Reward = true;
        ShortcutManager.Instance.Open(EContents.Quest)!.Get<IOpensOnTab>()!.ForceSelect(tab);
    }

    private static void ReadWater(int step)
    {
        // Step and progress are set before the story book is started, because the start picks up
        // the mission from them.
        QuestsData.Instance.StoryMissionDic[631000].CurrLv = step;
        QuestsData.Instance.StoryMissionDic[631000].Curr = 0;
        StoryBookManager.Instance.StartStoryBook();
    }

    /// <summary>One book to its end, one with a reward that waits, one just opened, and one that is still closed.</summary>
    private static void ReadStories()
    {
        // Zip stops at the shorter side, so only the first four books are touched. Only the book
        // at step 6 gets its goal as progress, which makes its reward ready; the others are set to
        // 0.
        foreach (var (book, step) in QuestsData.Instance.StoryMissionDic.Values.Zip([31, 6, 1, 0]))
        {
            book.CurrLv = step;
            book.Curr = step == 6 ? book.TableInfo!.Goal : 0;
        }
    }

    /// <summary>Somebody in the middle of the festivals: a purse of their money, quests and squares of all kinds.</summary>
    private static void JoinFestivals()
    {
        // The fixed seed gives the same progress on every run, as long as the order of the draws
        // below stays the same.
        var (items, quests, random) = (ItemsData.Instance, QuestsData.Instance, new RandomSource(5));
        // Tops the purse up to 486: with 100 owned 386 are added, with 500 nothing. Rows without a
        // cost id are skipped, and two events with the same currency do not add it twice.
        foreach (var row in TotalEventsData.Instance.GetCurrentTotalEventList()) if (row.cost_id != 0) items.AddItem(row.cost_id, Math.Max(0, 486 - items.GetItemCount(row.cost_id)));
        // The factor goes up to 1.5, so some quests are past their goal and others short of it.
        // With a goal of 10, a draw of 1.25 gives 12, since the cast cuts off the fraction.
        foreach (var quest in quests.EventQuestDic.Values) quest.Curr = (int)(quest.TableInfo!.Goal * random.Range(0f, 1.5f));
        int[] taken = [0, 2, 4, 5, 6, 7, 8, 9, 10, 14], ready = [11, 12];
        for (int i = 0; i < quests.BingoQuestDic.Count; i++)
        {
            var square = quests.BingoQuestDic.GetAt(i).Value;
            square.IsClear = taken.Contains(i);
            // Taken and ready squares stand exactly at their goal and differ only in IsClear. The
            // others stay at 0.9 of it at most, so none becomes ready by chance.
            square.Curr = (int)(square.TableInfo.Goal * (square.IsClear || ready.Contains(i) ? 1 : random.Range(0f, 0.9f)));
        }
    }

    /// <summary>
    /// Searched anew at every read, among adult dragons only. Without an adult it gives null in
    /// spite of the type, and the caller fails when it uses it.
    /// </summary>
    private static Dragon Strongest => DragonsData.Instance.DragonObjectDic.Values.Where(static one => one.Evol == EEvolution.Adult).MaxBy(static one => one.Power)!;

    /// <summary>
    /// Puts on the first piece that nobody wears and returns the same character, so the call can
    /// stand inside an argument. With no free piece the character comes back unchanged. Each call
    /// can use up one more piece.
    /// </summary>
    private static PlayableCharacter Dressed(PlayableCharacter one)
    {
        if (EquipmentsData.Instance.OwnedEquipmentList.Find(static piece => !piece.IsEquipped) is { } piece) Growth.Wear(one, piece);
        return one;
    }

    /// <param name="press">a button of the list, right afterwards</param>
    private static void OpenSynergies(string press = "")
    {
        UIManager.Open(UIDragonList.Template, underTopbar: true);
        UIManager.Instance.Node.Delayed(0.3f, static () => Press("SynergyOpen"));
        // Comes 0.4 seconds after SynergyOpen, because the button belongs to the list which that
        // press opens. An empty name leaves it at the open list.
        if (press.Length > 0) UIManager.Instance.Node.Delayed(0.7f, () => Press(press));
    }

    /// <param name="card">which page to open</param>
    private static void OpenBook(int tab, int card = -1)
    {
        UIManager.Open(UIDictionary.Template, underTopbar: true)!.Get<IOpensOnTab>()!.ForceSelect(tab);
        // The first list that has entries is taken, so lists of other tabs that are still empty
        // are passed over. Cards count from zero, so 9 is the tenth entry; the default of -1 opens
        // none.
        if (card >= 0) UIManager.Instance.Node.Delayed(0.6f, () => World.Current.Root.All<InfinityScrollView<Character>>().First(static list => list.DataList.Count > 0).ClickItemAt(card));
    }

    /// <summary>The first one of that name that can be seen.</summary>
    private static void Press(string button) => World.Current.Root.All<Button>().First(one => one.Name == button).Press();

    private static void OpenRankings()
    {
        UserData.Instance.ThisUser.PortraitID = 20001;
        UIManager.Open(UIRanking.Template, underTopbar: true);
    }

    private static void OpenTab(Template template, PlayableCharacter shown) => UIDragonTabBase.Open(template, shown, static _ => { });

    /// <summary>With every third thing sold.</summary>
    private static void OpenShop(EProductType tab)
    {
        // The index counts all products of the tab, before those without rewards drop out. Of
        // seven products, 0, 3 and 6 are candidates, and one of them without rewards is not
        // replaced by a neighbour. The choice is fixed by ToArray before records are written.
        foreach (var product in ItemsData.Instance.TypeShopProductList(tab).Where(static (product, i) => i % 3 == 0 && product.Rewards.Length > 0).ToArray())
        {
            // What can be bought only once is filed under the fixed OnceDate, everything else
            // under the present time. The day taken from the record is the key in the dictionary.
            var record = new PurchaseRecord(product.Term == EShopTerm.Once ? PurchaseRecord.OnceDate : ServerTime.Now.Ticks, product.id);
            // Makes an empty list for a new day and leaves an existing one as it is, so the next
            // line can add without a check.
            ItemsData.Instance.PurchaseRecordDic.TryAdd(record.Day, []);
            ItemsData.Instance.PurchaseRecordDic[record.Day].Add(record);
        }
        UIManager.Open<UIShop>(UIShop.Template, underTopbar: true)!.Force_Select = tab;
    }

    private static void ShowCards(int count)
    {
        // There are ten gains to choose from; a larger count makes the range below throw.
        ItemAmount[] gains = [new(103001, 1), new(761211, 1), new(763002, 1), new(762321, 1), new(102001, 1), new(701401, 2), new(763001, 1), new(761011, 1), new(104003, 1), new(762021, 1)];
        UIManager.Open<UIGachaShopResult>(UIGachaShopResult.Template)?.SetResult(gains[..count]);
    }

    /// <summary>
    /// Takes every sixth relic from index 4 on, last one first. Of 30 rows these are 28, 22, 16, 10
    /// and 4, so a count of 1 shows row 28. If fewer match than were asked for, fewer are shown.
    /// </summary>
    private static void ShowRelics(int count) => UIManager.Open<UIRelicSummonResult>(UIRelicSummonResult.Template)?.SetResult(
        [.. RelicsData.Instance.RelicInfoDic.Values.Where(static (_, i) => i % 6 == 4).Reverse().Take(count).Select(static row => new SummonedRelic(row, true))]);

    /// <summary>
    /// Shows the first adult dragon, not the strongest. Its stack is overwritten on every call,
    /// with 0 if no spares are given, and before SetInfo, so that the screen finds the new number.
    /// </summary>
    private static void Celebrate(ESummonSubInfoType kind, int spares = 0)
    {
        var dragon = DragonsData.Instance.DragonObjectDic.Values.First(static one => one.Evol == EEvolution.Adult);
        dragon.Stack = spares;
        UIManager.Open<UISummonResult>(UISummonResult.Template)?.SetInfo(ESummonResultType.Dragon, dragon, kind);
    }

    /// <param name="screen">the name of its class, or of a row above</param>
    public static void Open(string screen)
    {
        // Prepared goes first, so a screen such as UIRanking that has both a row and a template is
        // opened by its row. Otherwise the screen goes under the top bar, unless a feature with
        // the same template says AboveTopBar; a template that belongs to no feature goes under it
        // as well.
        if (Prepared.TryGetValue(screen, out var open)) open();
        else if (TemplateOf(screen) is { } template) UIManager.Open(template, onStack: true, underTopbar: Features.All.FirstOrDefault(one => one.Screen == template) is not { AboveTopBar: true });
        else throw new ArgumentException($"There is no screen called {screen}. What lies around the battle is drawn as Battle");
    }

    /// <summary>None for what only lies around the battle: above it, it would be a black picture.</summary>
    private static Template? TemplateOf(string screen) => typeof(UIManager).Assembly.GetType("Emberwild.Game." + screen) is { } type && type.IsSubclassOf(typeof(ZelmarUI))
        ? type.GetField("Template", BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)?.GetValue(null) as Template : null;
}
