namespace Emberwild.Cook;

/// <summary>One kind of art. Its code stands in a folder of its own, named like the job.</summary>
public interface IJob
{
    /// <summary>Also the folder below <c>artifacts/cooked</c>.</summary>
    string Name { get; }

    /// <summary>Further source files, from the top of the tree, whose change makes all dishes old.</summary>
    IEnumerable<string> Recipes => [];

    IEnumerable<Dish> Plan(Pantry pantry);
}

/// <summary>What is made in one go, and made again when one of its ingredients changes.</summary>
/// <param name="Name">The same in every build, and different from all others of the job.</param>
/// <param name="Ingredients">Files below <c>assets</c>.</param>
/// <param name="Cook">Writes the files. It gets their path without the ending: add ".webp" and the like.</param>
public sealed record Dish(string Name, IReadOnlyCollection<string> Ingredients, Action<string> Cook);
