/*
 * Plans one dish for each table program and, when it is cooked, writes the program's tables as CSV
 * files. Each dish lists all wave files as its ingredients, whichever of them its program reads.
 */
namespace Emberwild.Cook;

/// <summary>Writes the tables that follow a formula, each by its program in <c>generators</c>.</summary>
public sealed class TableJob(string root) : IJob
{
    private static readonly Func<Pantry, IEnumerable<Table>>[] Programs =
    [
        AdventDungeons.Make, AttributeDungeons.Make, Conditions.Make, Dragons.Make, EventQuests.Make, Festivals.Make, Gear.Make,
        Goods.Make, Growth.Make, Monsters.Make, NestPass.Make, Skills.Make, Stages.Make, Synergies.Make,
    ];

    public string Name => "tables";

    public IEnumerable<string> Recipes => Directory.GetFiles(Path.Combine(root, "generators")).Select(static file => "generators/" + Path.GetFileName(file));

    /// <summary>
    /// The dish is named after the class that declares Make, so an entry must be a named method and
    /// not a lambda.
    /// </summary>
    public IEnumerable<Dish> Plan(Pantry pantry) => Programs.Select(make =>
        new Dish(make.Method.DeclaringType!.Name, [.. pantry.Files("waves", "*.json")], path => Write(make, pantry, Path.GetDirectoryName(path)!)));

    private static void Write(Func<Pantry, IEnumerable<Table>> make, Pantry pantry, string folder)
    {
        // Cleared first, so that an error names only an entry read since this program began;
        // without one, the exception passes unwrapped.
        Entry.LastRead = null;
        try
        {
            foreach (var table in make(pantry)) File.WriteAllText(Path.Combine(folder, table.Name + ".csv"), string.Join('\n', table.Lines) + "\n");
        }
        catch (Exception e) when (Entry.LastRead is { } place) { throw new InvalidDataException($"{place}: {e.Message}", e); }
    }
}
