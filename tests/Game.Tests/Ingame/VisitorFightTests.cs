/*
 * Plays whole fights against seasonal visitors to check that the power they ask for is about
 * right. For each season the test counts wins at full power and at two fifths of it, and Fight
 * plays one such battle from a seed. Fight starts a new BattleArena, has Choose fill the decks,
 * raises the team to the wanted power and then plays until the stage ends. The game's data is
 * reached through shared Instance objects, so the arena, the deck and the stats have to be set up
 * in that order before the stage is entered.
 */
namespace Emberwild.Game.Tests;

/// <summary>Visitors against teams as players have them when they come there.</summary>
public class VisitorFightTests
{
    /// <summary>Months in which each of the three is here.</summary>
    private static readonly int[] Seasons = [3, 4, 5];

    /// <summary>Defenders, supporters, and attackers for the other places.</summary>
    private static readonly (int Tankers, int Supporters)[] Teams = [(0, 0), (1, 0), (0, 1), (1, 1), (1, 1), (1, 2)];

    /// <summary>For whoever changes visitors, their helpers, or the power that they ask for: it is enough, and far less isn't.</summary>
    /// <param name="training">how far its parts are trained at that age</param>
    /// <param name="relic">the level of the relic that makes everybody stronger</param>
    [Theory(Explicit = true)]
    [InlineData(1, EEvolution.Hatch, 75, 0)]
    [InlineData(2, EEvolution.Hatch, 100, 3)]
    [InlineData(3, EEvolution.Hatchling, 250, 6)]
    [InlineData(4, EEvolution.Adult, 400, 10)]
    [InlineData(5, EEvolution.Adult, 1000, 19)]
    public void They_fall_asleep_when_the_team_has_the_power_that_they_ask_for(int level, EEvolution age, int training, int relic)
    {
        foreach (int season in Seasons)
        {
            // Seeds 0 to 23 give each of the six teams four fights. Both shares use the same
            // seeds, so they compare the same teams.
            int Wins(double share) => Enumerable.Range(0, 4 * Teams.Length).Count(seed => Fight(season, level, share, seed, age, training, relic));
            int enough = Wins(1), tooLittle = Wins(0.4);
            // Of 24 fights, more than 21.6 must be won at full power, so at least 22, and fewer
            // than 6 with too little.
            Assert.True(enough > 3.6 * Teams.Length && tooLittle < Teams.Length, $"Season {season}: won {enough} times, with two fifths of the power {tooLittle} times");
        }
    }

    private static bool Fight(int season, int level, double share, int seed, EEvolution age, int training, int relic)
    {
        using var arena = new BattleArena((ulong)seed);
        var visitor = AdventDungeonData.Instance.GetDungeonInfo(season, level)!;
        // Sets the calendar one day after the visitor's start and lets it move on with the arena's
        // clock.
        arena.World.SystemTime = () => new DateTimeOffset(visitor.StartTime, TimeSpan.Zero).AddDays(1).AddSeconds(arena.World.Clock.Now);
        var stage = new AdventSideStage(StagesData.Instance.GetAdventDungeonStageInfo(visitor.StageId)!, visitor);
        BonusManager.Instance.RebuildFromLists("", $"324009;{relic}");
        var team = Choose(Teams[seed % Teams.Length], new RandomSource((ulong)seed));
        // Age and training come before the search for a level, because they are to count in the
        // power it measures.
        foreach (var dragon in team)
        {
            dragon.Evol = age;
            Array.Fill(dragon.PartsLvs, training);
            dragon.RefreshSkillLevels();
        }
        // Raises everybody together, one level at a time, and stops as soon as the summed power
        // reaches the share. The team may thus end slightly above it, or below it if the levels
        // run out first.
        for (int lv = 1; lv < Dragon.MaxLv && team.Sum(static dragon => (double)dragon.Power) < stage.NeededPower * share; lv++)
            foreach (var dragon in team) StatCalculator.CalcStats(dragon, lv, skipPermanentBonus: false, includeDeckSynergy: true);
        // Dragon lords follow at four fifths of the team's level, rounded down: 52 gives 41.
        DragonLordsData.Instance.LevelSync(team[0].Lv * 4 / 5);

        AdventDungeonData.Instance.GetCurrentSeasonInstance(visitor).SELECT_HELPER_NAME = AdventDungeon.Nest;
        Assert.True(arena.Game.EnterSideStage(stage));
        arena.Until(() => arena.Game.SideStage == stage && arena.Game.RefGameDirector.DirectingDone, "the fight");
        // Tries the lord's skills once per second, from the last slot to the first, until the
        // stage is over.
        while (!arena.Game.StageEnd)
        {
            for (int slot = 3; slot >= 0; slot--) arena.Game.RefDragonProducer.CurrentDragonLord?.DoLordSkill(slot);
            arena.Seconds(1);
        }
        // Silver is taken as the sign of a win.
        return ItemsData.Instance.GetItemCount(AdventDungeonData.Silver) > 0;
    }

    /// <summary>
    /// Fills five places in the order tankers, supporters, dealers: (1, 2) gives one, two and two.
    /// The picks come from the seeded source, so a seed gives the same team again. Nobody is chosen
    /// twice, and ranks above S are left out.
    /// </summary>
    private static List<Dragon> Choose((int Tankers, int Supporters) team, RandomSource random)
    {
        var (dragons, decks) = (DragonsData.Instance, DeckData.Instance);
        decks.RemoveDeck();
        List<Dragon> chosen = [];
        for (int place = 0; place < 5; place++)
        {
            var role = place < team.Tankers ? ERole.Tanker : place < team.Tankers + team.Supporters ? ERole.Supporter : ERole.Dealer;
            var kind = random.Pick([.. dragons.DragonInfoDic.Values.Where(row => row.rank <= ERank.S && row.role == role && chosen.All(one => one.Id != row.id))]);
            dragons.AddDragon(kind.id, 1);
            chosen.Add(dragons.FindDragonDataById(kind.id)!);
            decks.AddDragonToCurrDeck(chosen[^1]);
        }
        // The same five are saved for both kinds of deck.
        decks.SaveDeck(EDeckType.Main);
        decks.SaveDeck(EDeckType.CONTENTS_1);
        return chosen;
    }
}
