using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>How far the neighbours are on a day, and how that looks to others.</summary>
internal static class Neighbourhood
{
    /// <summary>Where each land ends.</summary>
    public const int LastStage = 5000;

    private const int StagesBetween = 10, FirstNumber = 30000;
    private const int Lands = 6, Hatchling = 60, Adult = 160, HighestElite = 20;

    /// <summary>0 before the neighbour has come. The very last stages stay free for players.</summary>
    public static int StageOf(Neighbour one, double day)
    {
        double days = day - one.JoinDay;
        if (days < 0) return 0;
        double stage = one.StartStage + one.StagesADay * (1 - Math.Pow(1 - one.Slowing, days)) / one.Slowing;
        return Math.Min((int)stage, LastStage - StagesBetween * (one.Number - FirstNumber));
    }

    /// <summary>Everybody is best at home, and worse the stranger a land is.</summary>
    private static int StageIn(int land, Neighbour one, int stage, VillageRules rules)
    {
        if (land == one.Attribute) return stage;
        return stage < rules.LandOpensAt[land] ? 0 : stage * (9 - Math.Abs(land - one.Attribute)) / 10;
    }

    /// <param name="day">since the start of whoever looks</param>
    public static Contender? Find(Neighbour one, double day, VillageRules rules)
    {
        int stage = StageOf(one, day);
        if (stage == 0) return null;
        var playTime = TimeSpan.FromHours((day - one.JoinDay) * (1 + one.StagesADay / 40));
        string speech = one.Speeches is [] ? "" : one.Speeches[Math.Abs((int)day) % one.Speeches.Count];
        return new(one.Id, one.Name, one.Portrait, playTime.Ticks, () => Team(one, stage, rules), _ => speech)
        {
            Scores = [.. Enumerable.Range(0, Lands).Select(land => StageIn(land, one, stage, rules)), stage],
        };
    }

    private static Json Team(Neighbour one, int stage, VillageRules rules)
    {
        int limit = rules.LevelLimits.LastOrDefault(row => row.Stage <= stage).Level;
        var deck = Json.Object();
        deck["DeckKey"] = 1;
        deck["list"] = Json.Array(one.Dragons.Take(rules.PlaceOpensAt.Count(from => from <= stage)).Select((id, place) =>
        {
            int level = Math.Max(1, limit * (96 - 6 * place - Dice.Roll(6, one.Number, place)) / 100);
            var dragon = Json.Object();
            (dragon["DragonId"], dragon["Lv"]) = (id, level);
            dragon["Evol"] = level >= Adult ? 2 : level >= Hatchling ? 1 : 0;
            dragon["Elite"] = Math.Min(HighestElite, 1 + level / 100);
            return dragon;
        }));
        return Json.Array([deck]);
    }
}
