/*
 * Tests how things the player does become progress in daily quests, achievements, story books and
 * event quests. Did and Reached send a behaviour to QuestTracker, and the tests then read the
 * matching quest in the static QuestsData. Time is moved through the player's clock to cross
 * midnight or an event's end. One test swaps the quest data for a recording double to check whom
 * the tracker tells and in what order.
 */
using static Emberwild.Game.Tests.NewPlayer;

namespace Emberwild.Game.Tests;

public class QuestTests
{
    private const int SlayBosses = 610012, SlayMonsters = 610011, LevelEarth = 620561, WaterBook = 631000, FireBook = 632000;

    private static QuestsData Quests => QuestsData.Instance;
    /// <summary>
    /// Adds to a count, whereas Reached below reports a value that has been attained, such as a
    /// stage.
    /// </summary>
    private static void Did(QuestBehaviour kind, int amount) => QuestTracker.Instance.AddQuestCount(kind, amount);
    private static void Reached(QuestBehaviour kind, int value) => QuestTracker.Instance.SetQuestCount(kind, value);

    [Fact]
    public void A_quest_of_the_day_pays_once_and_begins_anew_at_midnight()
    {
        using var player = new NewPlayer();
        var quest = Quests.DailyQuestDic[SlayBosses];
        // The goal is 15. After 14 there is no reward; the next 5 make 19, and the last 5 are
        // ignored because the goal is already met.
        Did(QuestBehaviour.slain_boss, 14);
        Assert.False(Quests.HaveRewardQuest());
        Did(QuestBehaviour.slain_boss, 5);
        Did(QuestBehaviour.slain_boss, 5);
        Assert.Equal(("19 / 15", true), (quest.ProgressText, quest.HaveReward));

        quest.ReceiveReward();
        Assert.Equal(quest.RewardArray, player.Gains);
        Assert.Equal((false, true, 1), (quest.HaveReward, quest.Lock, player.Count(QuestBehaviour.clr_quest)));
        // It is still the same day, so a quest that was paid stays locked.
        Assert.False(Quests.CheckResetDaily());

        // Exactly midnight already belongs to the new day. Counting a boss starts the quest anew
        // by itself: Curr is 2, not 21, before anything has called CheckResetDaily.
        player.Now = player.Now.Date.AddDays(1);
        Did(QuestBehaviour.slain_boss, 2);
        Assert.Equal((2, false), (quest.Curr, quest.Lock));
        // The new day is reported once although counting has already begun; the second call finds
        // nothing left to report.
        Assert.True(Quests.CheckResetDaily());
        Assert.False(Quests.CheckResetDaily());
    }

    [Fact]
    public void A_clock_that_was_ahead_takes_no_day_away()
    {
        using var player = new NewPlayer();
        var today = player.Now;
        player.Now = today.AddYears(1);
        // Notes a day one year ahead. Once the clock is right again, the next real day must still
        // count as new, so Curr ends at 3 and not at 2 + 3 = 5.
        Quests.CheckResetDaily();
        player.Now = today;
        Did(QuestBehaviour.slain_boss, 2);
        player.Now = today.AddDays(1);
        Did(QuestBehaviour.slain_boss, 3);
        Assert.Equal(3, Quests.DailyQuestDic[SlayBosses].Curr);
    }

    [Fact]
    public void An_achievement_pays_for_every_level_that_was_reached()
    {
        using var player = new NewPlayer();
        var quest = Quests.AchievementDic[LevelEarth];
        Reached(QuestBehaviour.reach_stg_earth, 170);
        // A lower stage reported later must not pull the progress down from 170.
        Reached(QuestBehaviour.reach_stg_earth, 30);
        var gains = new List<ItemAmount>();
        quest.ReceiveRewardToList(gains);
        // One call pays all levels passed so far, here three, and the next goal is 200.
        Assert.Equal((3, "170 / 200", false), (gains.Count, quest.ProgressText, quest.HaveReward));

        // The largest int must neither overflow nor loop without end: the remaining levels are
        // paid, 100 gains in total, and the quest locks at MAX.
        Reached(QuestBehaviour.reach_stg_earth, int.MaxValue);
        quest.ReceiveRewardToList(gains);
        Assert.Equal((100, "MAX", 1f, true), (gains.Count, quest.ProgressText, quest.Progress, quest.Lock));
    }

    [Fact]
    public void A_story_book_opens_by_itself_and_ends_after_its_last_step()
    {
        using var player = new NewPlayer();
        var book = Quests.StoryMissionDic[FireBook];
        // These kills come before the book is open, so they must not count. Stage 4 opens it with
        // Curr at 0.
        Did(QuestBehaviour.slain_monster_fire, 60);
        Assert.Equal(0, Quests.GetStoryBookClearLv(EAttr.Fire));
        Reached(QuestBehaviour.reach_stg_fire, 4);
        Assert.Equal((1, 0, false), (Quests.GetStoryBookClearLv(EAttr.Fire), book.Curr, book.HaveReward));
        Did(QuestBehaviour.slain_monster_fire, 99);
        // Unlike the daily quest, which showed 19 / 15, a book step is cut off at its goal: 99
        // kills show as 60.
        Assert.Equal("60 / 60", book.ProgressText);

        // ReceiveReward moves the book one step on, and TableInfo is null after the last one. The
        // loop ends only because of that.
        int steps = Quests.StoryMissionInfoDic[FireBook].Count;
        while (book.TableInfo is not null) book.ReceiveReward();
        Assert.Equal(steps, book.CurrLv);
        // Nothing done afterwards may move a finished book, and the book of light stays closed.
        foreach (var kind in Enum.GetValues<QuestBehaviour>()) Did(kind, 1000);
        Assert.Equal((steps, 0, 0), (book.CurrLv, book.Curr, Quests.GetStoryBookClearLv(EAttr.Light)));
    }

    [Fact]
    public void Achievements_about_the_collection_follow_it_even_downwards()
    {
        using var player = new NewPlayer();
        Dragons.AddAllDragon(1);
        foreach (var dragon in Dragons.DragonObjectDic.Values.Take(5)) dragon.AddLevels(600);
        // Makes the count wrong on purpose. SetSyncMission replaces it with what the collection
        // really holds: five dragons above level 500, none at 1000.
        Did(QuestBehaviour.drg_lv_500, 40);
        Quests.SetSyncMission();
        Assert.Equal([5, 5, 0], Achieved(QuestBehaviour.drg_lv_100, QuestBehaviour.drg_lv_500, QuestBehaviour.drg_lv_1000));
    }

    /// <summary>
    /// Takes the first achievement of each kind asked for, in the order of the arguments.
    /// </summary>
    private static IEnumerable<int> Achieved(params QuestBehaviour[] kinds) =>
        kinds.Select(kind => Quests.AchievementDic.Values.First(quest => quest.TableInfo.Type == kind).Curr);

    /// <summary>
    /// The count starts again only when it already stood above 200 million: 199,999,999 + 5 still
    /// goes past it, and the next 5 then begin at 5. At int.MaxValue it stays put instead of
    /// overflowing.
    /// </summary>
    [Theory]
    [InlineData(199_999_999, 5, 200_000_004)]
    [InlineData(200_000_004, 5, 5)]
    [InlineData(int.MaxValue, 5, int.MaxValue)]
    public void What_was_done_endlessly_starts_again(int before, int more, int after)
    {
        using var player = new NewPlayer();
        Quests.BehaviourDic[QuestBehaviour.dialogue] = before;
        Did(QuestBehaviour.dialogue, more);
        Assert.Equal(after, player.Count(QuestBehaviour.dialogue));
    }

    [Fact]
    public void Progress_is_kept_and_new_quests_begin_from_nothing()
    {
        using var player = new NewPlayer();
        Did(QuestBehaviour.slain_monster, 123);
        Did(QuestBehaviour.reach_stg_water, 15);
        Quests.DailyQuestDic[SlayBosses].Reward = true;
        string text = Quests.TakeText();

        var stored = Json.Parse(text);
        // Takes one daily quest out of the saved text, as if it had been added to the game after
        // that save.
        stored["questArray"] = Json.Array(stored["questArray"].Where(static quest => quest["Id"].AsInt != SlayMonsters));
        using var later = new NewPlayer { Now = player.Now };
        Quests.LoadPermanentDataFromServer(stored.ToString());
        // The missing quest starts at 0 although 123 kills are on the general counter, while the
        // other quests keep their state.
        Assert.Equal((0, true, 1), (Quests.DailyQuestDic[SlayMonsters].Curr, Quests.DailyQuestDic[SlayBosses].Reward, Quests.StoryMissionDic[WaterBook].CurrLv));
        Assert.Equal(123, later.Count(QuestBehaviour.slain_monster));

        Quests.LoadPermanentDataFromServer(text);
        // Loading and writing again on the same day must give the identical text.
        Assert.Equal(text, Quests.JsonStr);
        // The same text loaded a day later drops the daily progress and the paid mark.
        later.Now = player.Now.AddDays(1);
        Quests.LoadPermanentDataFromServer(text);
        Assert.Equal((0, false), (Quests.DailyQuestDic[SlayMonsters].Curr, Quests.DailyQuestDic[SlayBosses].Reward));

        // The counters can't be read from this text, and after SaveData nothing may be left marked
        // as modified.
        Quests.LoadPermanentDataFromServer("""{"behaviourCntArray":"gone"}""");
        Quests.SaveData();
        Assert.False(Quests.Modified);
    }

    [Fact]
    public void Event_quests_count_during_their_event_and_begin_anew_when_it_returns()
    {
        using var player = new NewPlayer();
        // Takes an event that is still to come, so that the clock can be moved into it and up to
        // its end.
        var row = Quests.EventQuestInfoDic.Values.First(row => row.Type == QuestBehaviour.slain_boss && row.StartTime > player.Now);
        player.Now = row.StartTime.AddDays(1);
        var quest = new EventQuest(row);
        Quests.EventQuestDic[row.Id] = quest;
        Did(QuestBehaviour.slain_boss, 7);
        // The end itself is outside the event: the second 7 are not counted, and what was gathered
        // stays.
        player.Now = row.EndTime;
        Did(QuestBehaviour.slain_boss, 7);
        Assert.Equal((7, false), (quest.Curr, quest.CheckReset()));

        player.Now = row.StartTime.AddDays(1);
        // An expiry a year back stands for an earlier run of the event. CheckReset clears the
        // count and takes over the end of the current run.
        quest.ExpirationDate = player.Now.AddYears(-1).Ticks;
        Assert.Equal((true, 0, row.EndTicks), (quest.CheckReset(), quest.Curr, quest.ExpirationDate));
    }

    [Fact]
    public void What_the_player_does_reaches_quests_then_tutorial_then_story_book()
    {
        using var world = new World();
        using var entered = world.Enter();
        var quests = new Counters();
        world.Provide<IQuestCounters>(quests);
        var tracker = QuestTracker.Instance;
        tracker.TutorialListener = kind => quests.Heard.Add($"tutorial {kind}");
        tracker.StoryBookListener = kind => quests.Heard.Add($"book {kind}");

        tracker.AddQuestCount(QuestBehaviour.slain_monster, 5);
        // Before Initialize the tracker passes nothing on, and the lists below show that this call
        // isn't delivered later either.
        Assert.Empty(quests.Heard);
        tracker.Initialize();
        tracker.SetQuestCount(QuestBehaviour.reach_stg, 120);
        tracker.AddQuestCount(QuestBehaviour.get_drg_id, 1, 101001);
        // For one behaviour the quest counters come first, then the tutorial, then the story book,
        // so both listeners find the count already updated.
        Assert.Equal(["reach_stg = 120", "tutorial reach_stg", "book reach_stg", "get_drg_id + 1 of 101001", "tutorial get_drg_id", "book get_drg_id"], quests.Heard);
    }

    /// <summary>
    /// Writes the calls into the same list as the two listeners, which is what makes their order
    /// visible.
    /// </summary>
    private sealed class Counters : IQuestCounters
    {
        public List<string> Heard { get; } = [];
        public void Append(QuestBehaviour kind, int amount, int targetId) => Heard.Add($"{kind} + {amount} of {targetId}");
        public void Set(QuestBehaviour kind, int value, int targetId) => Heard.Add($"{kind} = {value}");
    }
}
