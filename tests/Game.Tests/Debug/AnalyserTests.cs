/*
 * Runs the battle analyser inside a battle arena and checks the wave times and notes it leaves
 * behind. Analyse puts a node holding the analyser's player into a new world before the arena is
 * built on that world, and the arena's Game is then that same player. Team makes the settings, the
 * tests vary them with copies, and each test waits on the arena until a wave is reached or the run
 * is done before it reads AnalyserResult.
 */
using System.Numerics;

namespace Emberwild.Game.Tests;

public class AnalyserTests
{
    private static readonly AnalyserLord Rowan = new(109001, 60, 1, 0, autoCastIdx: 1, []);

    /// <summary>Four dragons as a newcomer has them at that level.</summary>
    private static IngameAnalyserSetting Team(int level, int stage, params int[] waves) => new()
    {
        Lord = Rowan with { lv = level }, MonsterLv = stage, WaveArray = waves,
        Dragons = [.. ((int[])[101002, 101003, 101004, 101009]).Select((id, i) => new AnalyserDragon(id, level, EEvolution.Hatch, 1, [], 0, [], DeckData.DeckPositions[i].AsVector2()))],
    };

    private static BattleArena Analyse(IngameAnalyserSetting setting, bool shown = false)
    {
        // The node has to be in the world before BattleArena is built on it, because the tests
        // cast the arena's Game straight to the analyser's player.
        var world = new World(1);
        using (world.Enter()) world.Root.Children.Add(new Node { Components = { new IngameAnalyserGamePlayer { AnalyserSetting = setting } } });
        return new BattleArena(world, shown, stage: 5, deck: []);
    }

    [Fact]
    public void Waves_come_in_turn_and_lost_ones_are_noted_without_ending_the_run()
    {
        using var arena = Analyse(Team(60, 20, 3, 7) with { WaveRepeatCnt = 2 });
        var game = (IngameAnalyserGamePlayer)arena.Game;
        var (times, first) = (game.AnalyserResult.WaveTimes, game.WaveSpawnLists.Select(static wave => wave.Count).ToArray());
        // Waves 3 and 7 played twice make four spawn lists in the order 3, 7, 3, 7, so the first
        // must match the third in size and the second the fourth.
        Assert.Equal((4, first[0], first[1]), (first.Length, first[2], first[3]));
        arena.Until(() => game.AnalyserDone, "the end of the run", 300);
        Assert.Equal((4, true, 0), (times.Count, times.TrueForAll(static time => time is > 1 and < 30), game.AnalyserResult.Notes.Count));

        // The same player runs again with new settings. A lost wave still gets an entry, with a
        // negative time, and a note under its place in the run (1 to 4), so the count of times
        // stays four.
        game.Play(game.AnalyserSetting! with { MonsterLv = 900, BuffResetTerm = 2 });
        arena.Until(() => game.AnalyserDone, "the end of a hopeless run", 1200);
        Assert.Equal((4, true), (game.AnalyserResult.WaveTimes.Count, game.AnalyserResult.WaveTimes.TrueForAll(static time => time < 0)));
        Assert.Equal([1, 2, 3, 4], game.AnalyserResult.Notes.Keys);

        // Eightfold haste must not shrink the recorded times: they stay within 1 to 30, about the
        // range asked of the first run.
        arena.World.Haste = 8;
        game.Play(game.AnalyserSetting! with { MonsterLv = 20, BuffResetTerm = 0 });
        arena.Until(() => game.AnalyserDone, "the end of a hasty run", 60);
        Assert.All(game.AnalyserResult.WaveTimes, static time => Assert.InRange(time, 1, 30));

        // Playing from the third place drops the times from there on and keeps those of places 1
        // and 2.
        game.PlayFrom(3);
        Assert.Equal((3, 2), (game.CurrWave, game.AnalyserResult.WaveTimes.Count));
    }

    [Fact]
    public void A_click_on_a_bar_plays_that_wave_again()
    {
        using var arena = Analyse(Team(60, 20, 1, 2, 3, 4, 5, 6), shown: true);
        var game = (IngameAnalyserGamePlayer)arena.Game;
        arena.Until(() => game.CurrWave == 5, "the fifth wave", 200);
        arena.Seconds(4);
        arena.Player.Picture(Content.Picture("analyser.png"));
        // By the fifth wave four times are recorded. Going back to the second keeps only the first
        // one.
        arena.Player.Tap("Wave2");
        Assert.Equal((2, 1), (game.CurrWave, game.AnalyserResult.WaveTimes.Count));
    }

    /// <summary>For whoever changes tables: teams that were only levelled, as newcomers come to these stages, against every wave there is.</summary>
    [Theory(Explicit = true)]
    [InlineData(20, 28)]
    [InlineData(60, 72)]
    [InlineData(100, 108)]
    [InlineData(150, 142)]
    [InlineData(200, 178)]
    public void Newcomers_put_every_wave_to_sleep(int stage, int level)
    {
        using var arena = Analyse(Team(level, stage, [.. Enumerable.Range(1, BattleFieldConst.WaveFileCount)]));
        var game = (IngameAnalyserGamePlayer)arena.Game;
        arena.Until(() => game.AnalyserDone, "the end of the run", 3000);
        // The message lists the times in the order of the waves, so the position of a bad one
        // gives its wave number.
        Assert.True(game.AnalyserResult.WaveTimes.TrueForAll(static time => time is > 3 and < 25), string.Join(' ', game.AnalyserResult.WaveTimes.Select(static time => time.ToString("F1"))));
    }
}
