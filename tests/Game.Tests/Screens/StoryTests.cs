/*
 * Follows story books and daily quests from their counters to the reward and the scene told
 * afterwards. Progress is fed in through the trackers or set directly on a mission; the tests then
 * collect through button, manager or screen and compare level, count and diamonds. Some need a
 * whole running home, some a visit to single screens, and one only a new player's data. The last
 * test checks instead that the texts fit where they are shown.
 */
namespace Emberwild.Game.Tests;

/// <summary>Story books and quests, from the battle to the last page.</summary>
public class StoryTests
{
    /// <summary>
    /// The first two are keys of books, while the third is the id of the scene told for the first
    /// step of the fire book.
    /// </summary>
    private const int WaterBook = 631000, FireBook = 632000, FirstOfFire = 632001;

    private static QuestsData Quests => QuestsData.Instance;
    private static StoryMission Water => Quests.StoryMissionDic[WaterBook];

    [Fact]
    public void A_book_opens_beside_the_battle_pays_once_and_then_tells_its_scene()
    {
        using var home = new Home();
        var player = home.Player;
        Assert.Null(player.World.Root.FindBelow(nameof(StoryBookFloatingBtn)));
        // Reaching stage 15 with water opens the book; before that there is no button at all.
        QuestTracker.Instance.SetQuestCount(QuestBehaviour.reach_stg_water, 15);
        var button = (StoryBookFloatingBtn)player.Await(nameof(StoryBookFloatingBtn));
        Assert.Equal((1, EMissionFold.Normal), (Water.CurrLv, button.Fold));

        player.Seconds(0.5f);
        player.Picture(Content.Picture("story-opens.png"));
        // 99 more than meets the goal of the first step, so the card changes at once, without a
        // frame in between.
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.slain_monster_water, 99);
        Assert.Equal(EMissionFold.Goal, button.Fold);
        player.Seconds(0.5f);
        player.Picture(Content.Picture("story-mission.png"));
        double diamonds = UserData.Instance.Diamond;
        // A dialogue stands open while the reward is collected, so that the reward window has
        // something to wait for.
        var speech = UIManager.Open<UIDialogue>(UIDialogue.Template)!;
        button.HandleClick();
        // The click has already collected, so this second request must pay nothing: one level and
        // 20 diamonds in all.
        StoryBookManager.Instance.Collect(Water);
        Assert.Equal((2, diamonds + 20), (Water.CurrLv, UserData.Instance.Diamond));
        player.Seconds(1);
        // The goods are credited, but their window and the next scene hold back until the open
        // speech is closed.
        Assert.Equal((1, false), (player.World.Root.All<UIDialogue>().Count(), UIManager.IsExistUI(UIAcquisition.Template)));
        speech.Close();
        player.Await(nameof(UIAcquisition));
        player.Seconds(1.5f);
        player.Tap("Ok");

        // Who speaks in it still sat in his egg.
        player.Await(nameof(UIIncubationResult));
        Assert.True(GuideMission.HasHatched(ItemsData.TUTORIAL_EGG_ID));
        player.Tap("Close");
        player.Await(nameof(UIDialogue));
        // The limit of 20 taps lets a dialogue that never ends fail at the check below instead of
        // hanging the test.
        for (int i = 0; i < 20 && UIManager.IsExistUI(UIDialogue.Template); i++)
        {
            player.Seconds(0.4f);
            player.Tap("Next");
        }
        Assert.Equal((false, EMissionFold.Normal), (UIManager.Instance.ExistStackUI, button.Fold));
    }

    /// <summary>A folded card has its name in the middle.</summary>
    [Fact]
    public void A_finished_story_has_its_name_above_its_words_even_if_it_was_folded()
    {
        using var home = new Home();
        QuestTracker.Instance.SetQuestCount(QuestBehaviour.reach_stg_water, 15);
        var card = (StoryBookFloatingBtn)home.Player.Await(nameof(StoryBookFloatingBtn));
        // Folded and laid out first, so that the labels have taken their folded places before the
        // story is finished.
        card.HideDetail();
        card.EnsureLayout();
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.slain_monster_water, 99);
        home.Player.Seconds(1);
        card.EnsureLayout();
        // The left edge of the written text itself, not of its label, in screen coordinates;
        // centred words would start further right even in an equal label.
        float[] starts = [.. card.All<Label>().Select(static words => words.ToScreen(new(words.Block.Bounds.Left, 0)).X)];
        Assert.Equal((2, 0f), (starts.Length, MathF.Round(starts[0] - starts[1])));
    }

    [Fact]
    public void Stages_that_lie_behind_her_count_for_a_story_at_once()
    {
        using var player = new NewPlayer();
        // The stage is reached before the step that asks for it begins, so no later event will
        // count it.
        UserData.UserStat.UpdateHighestStage(EAttr.Fire, 13);
        var fire = Quests.StoryMissionDic[FireBook];
        fire.CurrLv = 1;
        // Taking the reward moves the mission to its next step, which must fetch its count from
        // the highest stage. The list of gains isn't needed here, hence null.
        fire.ReceiveRewardToList(null);
        Assert.Equal((QuestBehaviour.reach_stg_fire, 13), (fire.TableInfo!.Type, fire.Curr));
    }

    [Fact]
    public void Goods_of_a_story_drop_only_for_it_and_count_for_no_other()
    {
        using var home = new Home();
        // Both books stand at the same step, so goods credited to the wrong story would show in
        // the fire count.
        var fire = Quests.StoryMissionDic[FireBook];
        (Water.CurrLv, fire.CurrLv) = (4, 4);
        StoryBookManager.Instance.StartStoryBook();
        var drop = DropEventManager.Instance.CurrentTutoEvent!;
        Assert.Equal(Water.TableInfo!.UseDrop, drop.Id);
        new Drop(0, drop.DropItemId, 3, OfStory: true).Credit();
        Assert.Equal((3, 0), (Water.Curr, fire.Curr));
        // This step needs no goods, and starting the books again has to clear the drop left by the
        // step before.
        Water.CurrLv = 5;
        StoryBookManager.Instance.StartStoryBook();
        Assert.Null(DropEventManager.Instance.CurrentTutoEvent);
    }

    [Fact]
    public void A_read_step_can_be_seen_again_and_only_the_one_at_hand_pays()
    {
        using var visit = new Visit();
        var fire = Quests.StoryMissionDic[FireBook];
        fire.CurrLv = 2;
        // The step at hand is complete, so that Collect has something to pay while an older scene
        // can be replayed.
        fire.SetCount(fire.TableInfo!.Goal);
        visit.Open<UIStoryBookTotal>(UIStoryBookTotal.Template);
        UIStoryBook.Open(FireBook);
        visit.Tap("Replay");
        // The ribbon bears the speaker's name. It must be that of the first scene, though the
        // mission is at its second step.
        Assert.Equal(LocalizeText.GetText(TutorialsData.Instance.GetStoryBookDialogue(FirstOfFire)[0].SpeakerNameKey), visit.Player.World.Root.All<Label>().First(static label => label.Style == "ribbon").Text);
        // Skip leaves the replay without paying; only Collect lifts the level from 2 to 3.
        visit.Tap("Skip", "Collect");
        Assert.Equal(3, fire.CurrLv);
    }

    [Fact]
    public void All_that_is_ready_is_collected_in_one_go_and_only_once()
    {
        using var visit = new Visit();
        Quests.Append(QuestBehaviour.slain_monster, 1000);
        Quests.Append(QuestBehaviour.dragon_lvup, 1000);
        // Kept as an array, because the same quests are asked again after collecting, when the
        // filter would no longer find them.
        var ready = Quests.DailyQuestDic.Values.Where(static quest => quest.HaveReward).ToArray();
        // Only gains with this id are compared with the purse; the quests may give other things
        // too.
        double due = ready.SelectMany(static quest => quest.RewardArray).Where(static gain => gain.Id == 700003).Sum(static gain => gain.Count), before = UserData.Instance.Diamond;
        Assert.True(ready.Length > 1 && due > 0);
        visit.Open<UIQuest>(UIQuest.Template);
        var all = (Button)visit.Player.Await("CollectAll");
        // Two presses without a frame between them: the second arrives while the first may still
        // be at work. Input must be open again at the end.
        all.Press();
        all.Press();
        visit.Player.Await(nameof(UIAcquisition));
        Assert.Equal((before + due, true), (UserData.Instance.Diamond, visit.Player.World.Input.Enabled));
        Assert.DoesNotContain(ready, static quest => quest.HaveReward);
    }

    [Fact]
    public void A_dragon_that_has_grown_speaks_as_it_looks_now()
    {
        using var visit = new Visit();
        DragonsData.Instance.AddDragon(DragonsData.Instance.FindDragonInfoByCode("tori")!.id, 1).Evol = EEvolution.Hatchling;
        var scene = visit.Open<UIDialogue>(UIDialogue.Template);
        scene.Cast(["tori", "pado"]);
        // The grown tori appears in its second shape; pado, whose growth isn't set here, appears
        // in its first.
        Assert.Equal(["tori_02", "pado_01"], scene.Root.All<SpineForUI>().Select(static one => one.Shown));
    }

    [Fact]
    public void Every_spoken_line_fits_its_bubble_and_every_mission_its_card()
    {
        using var visit = new Visit();
        // The bubble comes from the real screen so that its width, height and lettering are those
        // the player sees; the mission card joins the same canvas for the same reason.
        var bubble = (Label)visit.Open<UIDialogue>(UIDialogue.Template).Root.All<Label>().First(static label => label.Style == "paperBody");
        var mission = new StoryBookFloatingBtn();
        bubble.GetAbove<Canvas>()!.Children.Add(mission);
        mission.SetInfo(Quests.StoryMissionDic[FireBook]);
        mission.EnsureLayout();
        var card = mission.All<Label>().First(static label => label.Style == "caption");
        // Entries at level 0 are left out; only the steps above it are checked.
        var steps = Quests.StoryMissionInfoDic.Values.SelectMany(static book => book.Values).Where(static step => step.Lv > 0).ToArray();
        string[] spoken = [.. steps.SelectMany(static step => TutorialsData.Instance.GetStoryBookDialogue(step.DialogueId)).Select(static line => line.DialogueKey), .. Guide().Select(static step => step.DescKey)];
        // Gathered over both languages, so that one run names all the lines that are too long.
        var tooLong = new List<string>();
        foreach (string language in (string[])[Localization.English, Localization.Korean])
        {
            LocalizeText.SetLanguage(language);
            Check(bubble, spoken);
            Check(card, steps.Select(static step => step.DescKey));
        }
        Assert.Empty(tooLong);

        void Check(Label label, IEnumerable<string> keys)
        {
            foreach (string key in keys)
            {
                label.Text = LocalizeText.GetText(key);
                label.EnsureLayout();
                // Measure gives the height the text needs when wrapped at the label's width. That
                // width is only valid after the layout above.
                if (label.Measure(label.Width).Y > label.Height) tooLong.Add($"{label.Text} ({label.Measure(label.Width).Y} of {label.Height})");
            }
        }
    }

    private static IEnumerable<TutorialStepRecord> Guide()
    {
        // Steps are numbered from 1 and end at the first missing number; steps of another kind are
        // passed over without ending the walk.
        for (int i = 1; TutorialsData.Instance.GetTutorialStepInfo(ETutorialType.Basic, i) is { } step; i++) if (step.QuestType == QuestBehaviour.dialogue) yield return step;
    }
}
