/*
 * Plays the game against a local backend whose clock is moved by hand, so requests and answers
 * make progress only while Play runs frames. The constructor starts a session, initializes
 * VirtualServerManager and plays two seconds, and the tests then work through singletons such as
 * UserData.Instance. Join starts a newer session on the same backend and the singletons then speak
 * for that one, so whatever is needed of the earlier player has to be fetched before it.
 */
using Emberwild.Backend;

namespace Emberwild.Game.Tests;

/// <summary>The game's line to the community, with the real neighbours at its other end.</summary>
public sealed class CommunityLinkTests : IDisposable
{
    private readonly LocalBackend backend = NewGame.Services();
    private readonly Session session;

    public CommunityLinkTests()
    {
        backend.Village = VillageTables.Read(GameFiles.Find());
        session = new Session(backend).Start();
        VirtualServerManager.Instance.Initialize();
        Play(2);
    }

    private static RankingSystemManager Rankings => RankingSystemManager.Instance;

    private void Play(float seconds)
    {
        // The clock moves a sixtieth of a second before each frame, so Play(2) runs 120 frames.
        // They go to the current world, which needn't be that of the session field.
        for (int i = 0; i < seconds * 60; i++)
        {
            (backend.Time as ManualTime)!.Advance(TimeSpan.FromSeconds(1 / 60.0));
            World.Current.Frame();
        }
    }

    /// <summary>The same player goes on, or another one at another computer.</summary>
    private Session Join(Preferences? computer = null, string device = "desktop", string? name = null)
    {
        var other = new Session(backend, computer, device).Start();
        // The name is set before Initialize and the two seconds of play, so it is already in place
        // when the new session first talks to the community.
        if (name is not null) UserData.Instance.ThisUser.Name = name;
        VirtualServerManager.Instance.Initialize();
        Play(2);
        return other;
    }

    /// <summary>Days since the start, and the stage where most players stand then.</summary>
    [Theory]
    [InlineData(1, 100)]
    [InlineData(5, 350)]
    [InlineData(14, 700)]
    [InlineData(29, 1700)]
    [InlineData(60, 4000)]
    public void A_player_of_ordinary_pace_always_has_somebody_close_ahead_and_behind(int day, int stage)
    {
        (backend.Time as ManualTime)!.Advance(TimeSpan.FromDays(day));
        // The lists that came in the constructor are from before the leap in time, so they are
        // asked for again and given a second to arrive.
        Rankings.GetTotalRankingList();
        Play(1);
        double[] scores = [.. Rankings.GetRankingList(ERankingType.TOTAL_MAX_STAGE)!.Select(static one => one.CurrentRankingInfo.SCORE)];
        // On day 5 with stage 350 this needs one score above 350 and up to 420, and another from
        // 280 to 350.
        Assert.Contains(scores, score => score > stage && score <= stage * 1.2);
        Assert.Contains(scores, score => score <= stage && score >= stage * 0.8);
    }

    [Fact]
    public void The_line_comes_back_by_itself_and_what_was_asked_meanwhile_is_lost()
    {
        Assert.NotEmpty(Rankings.GetRankingList(ERankingType.TOTAL_MAX_STAGE)!);
        // A score of -1 means no result in water yet, so the 4000 found later can only come from
        // this test.
        Assert.Equal(-1, Rankings.GetMyRanking(ERankingType.MAX_STAGE_WATER)!.CurrentRankingInfo.SCORE);

        int answers = 0;
        backend.Faults.LineIsDown = true;
        // Both requests go out while the line is down. Their callbacks must stay silent even after
        // it returns, which the zero answers below check.
        for (int i = 0; i < 2; i++) VirtualServerManager.Instance.SendGetAllStageRanking((_, _, _) => answers++);
        Play(100);
        UserData.UserStat.UpdateHighestStage(EAttr.Water, 4000);
        RepresentData.Instance.SetMySpeech(ERankingType.MAX_STAGE_WATER, "Splash!");
        RepresentData.Instance.SetMyRepresentInfo();
        backend.Faults.LineIsDown = false;
        // Nothing here asks for a new connection; the game has to find the line again within these
        // 15 seconds.
        Play(15);
        Assert.Equal(0, answers);

        // What was reached and written meanwhile is told as soon as the line is back.
        Rankings.GetTotalRankingList();
        Play(1);
        var mine = Rankings.GetMyRanking(ERankingType.MAX_STAGE_WATER)!;
        Assert.Equal((1, 4000, UserData.Instance.ThisUser.UserUid), (mine.CurrentRankingInfo.RANKING, (int)mine.CurrentRankingInfo.SCORE, mine.uuid));
        var first = Rankings.GetTop3RankingList(ERankingType.MAX_STAGE_WATER)![0];
        Assert.Equal((mine.uuid, "Splash!"), (first.uuid, first.Speech));
    }

    [Fact]
    public void Words_that_wait_for_the_line_outlast_the_game_and_are_told_once()
    {
        static string Words() => Rankings.GetMyRanking(ERankingType.MAX_STAGE_WATER)!.Speech;
        static void Say(string words)
        {
            RepresentData.Instance.SetMySpeech(ERankingType.MAX_STAGE_WATER, words);
            RepresentData.Instance.SetMyRepresentInfo();
        }
        var computer = session.World.Get<Preferences>();
        // Saved before the words are spoken and not again afterwards, so the words have to be kept
        // without the help of a save.
        session.Save();
        backend.Faults.LineIsDown = true;
        Say("Family \U0001F468\u200D\U0001F469\u200D\U0001F467!");
        backend.Faults.LineIsDown = false;
        // The same preferences make this the same computer, started anew. The three people arrive
        // without the U+200D joiners between them, so those are dropped on the way.
        using (Join(computer)) Assert.Equal("Family \U0001F468\U0001F469\U0001F467!", Words());

        // Newer words are said from another computer. If the first one told its waiting words a
        // second time, they would replace "Splash!" in the next line.
        using (Join(new Preferences())) Say("Splash!");
        using (Join(computer)) Assert.Equal("Splash!", Words());
    }

    [Fact]
    public void Of_two_with_one_name_the_second_hears_hers_from_the_community()
    {
        var me = UserData.Instance.ThisUser;
        using var other = Join(device: "laptop", name: me.Name);
        Assert.Equal(me.Name + " 2", UserData.Instance.ThisUser.Name);

        // Meanwhile she may choose another.
        UserData.Instance.ThisUser.Name = me.Name;
        VirtualServerManager.Instance.SendSelfUserInfo();
        // No frame has run since the taken name was sent, so the answer arrives after this change
        // and must not overwrite it.
        UserData.Instance.ThisUser.Name = "Ash";
        Play(1);
        Assert.Equal("Ash", UserData.Instance.ThisUser.Name);
    }

    [Fact]
    public void Lists_replace_each_other_kind_by_kind()
    {
        var handlers = new PacketHandlerTable();
        int Take(string json) => handlers.Dispatch(Json.Parse(json));
        // Dispatch returns the number under RESULT, here 1000, and 0 for a packet without one, as
        // in the next line.
        Assert.Equal(1000, Take("""{"TOP3":{"1":[{"UUID":"t"}]},"PACKET_RESULT":{"RESULT":1000}}"""));
        // Only the entry "a" counts. The 7, the kind "x", the lower-case key, the top-level "1"
        // and the array under MYRANKING are passed over without an exception, and the TOP3 list
        // stays as it was.
        Assert.Equal(0, Take("""{"RANKING":{"1":[{"UUID":"a"},7],"x":[]},"ranking":{"1":[]},"1":{"1":[]},"MYRANKING":[]}"""));
        Assert.Equal(["a"], Rankings.GetRankingList(ERankingType.MAX_STAGE_WATER)!.Select(static one => one.uuid));
        Assert.Equal(["t"], Rankings.GetTop3RankingList(ERankingType.MAX_STAGE_WATER)!.Select(static one => one.uuid));
        // An object where a list belongs empties that kind. The speech under "0" reaches both the
        // player's ranking and RepresentInfo.
        Take("""{"RANKING":{"1":{}},"MYRANKING":{"0":{"SPEECH":"hi"}}}""");
        Assert.Empty(Rankings.GetRankingList(ERankingType.MAX_STAGE_WATER)!);
        Assert.Equal(("hi", "hi"), (Rankings.GetMyRanking(ERankingType.MAX_STAGE_EARTH)!.Speech, RepresentData.Instance.RepresentInfo.SpeechDic[ERankingType.MAX_STAGE_EARTH]));
    }

    [Fact]
    public void The_chat_shows_what_comes_back_and_nobody_who_was_muted()
    {
        var chat = ChatMessageManager.Instance;
        chat.InitData();
        Play(1);
        int before = chat.LIST_MESSAGE_DATA.Count;
        Assert.InRange(before, 1, 60);
        chat.Say("Good morning!");
        // Asking again replaces what is shown by what the community kept. The count of before + 1
        // also proves that neither the older lines nor the new one appear twice.
        chat.InitData();
        Play(1);
        var (mine, first) = (chat.LIST_MESSAGE_DATA[^1], chat.LIST_MESSAGE_DATA[0]);
        Assert.Equal((before + 1, UserData.Instance.ThisUser.Name, "Good morning!"), (chat.LIST_MESSAGE_DATA.Count, mine.Sender, mine.Message));

        // Muting must remove the lines already on show at once, and the second InitData checks
        // that fetched ones are held back too.
        chat.SendBlackList(UserData.Instance.ThisUser.UserUid, first.Sender);
        Assert.DoesNotContain(chat.LIST_MESSAGE_DATA, line => line.Sender == first.Sender);
        chat.InitData();
        Play(1);
        Assert.DoesNotContain(chat.LIST_MESSAGE_DATA, line => line.Sender == first.Sender);
        Assert.Equal([first.Sender], chat.LIST_BLACK_LIST);
    }

    public void Dispose()
    {
        // The session goes first, as it was built on the backend.
        session.Dispose();
        backend.Dispose();
    }
}
