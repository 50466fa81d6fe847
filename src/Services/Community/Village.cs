namespace Emberwild.Services;

/// <summary>
/// Who lives beside the players, so that nobody plays alone. All their words are text keys, which only screens translate.
/// </summary>
public sealed record Village(IReadOnlyList<Neighbour> Neighbours, IReadOnlyList<BoardLine> Board, VillageRules Rules)
{
    public static readonly Village Empty = new([], [], new([], [], [], []));

    /// <summary>What neighbours call out after a new record, and after a boss has been put to bed.</summary>
    public IReadOnlyList<string> RecordCheers { get; init; } = [];
    public IReadOnlyList<string> BossCheers { get; init; } = [];

    /// <summary>Coupons that somebody mentions in passing, on one day in each fortnight until they are used.</summary>
    public IReadOnlyList<(int Day, string Text, string Coupon)> Passing { get; init; } = [];
}

/// <summary>A character of Emberwild in the rankings, on the notice board and in raids. Never said to be a player.</summary>
/// <param name="Slowing">by how much less she gets on each day</param>
/// <param name="JoinDay">counted from the player's start</param>
/// <param name="Speeches">what she says among the first three</param>
public sealed record Neighbour(int Number, string Name, int Portrait, IReadOnlyList<int> Dragons, int Attribute,
    int StartStage, double StagesADay, double Slowing, int JoinDay, bool HasRaids, bool Cheers, IReadOnlyList<string> Speeches)
{
    private const string Prefix = "neighbour-";

    public string Id => Prefix + Number;

    /// <summary>No player can have such an id.</summary>
    public static bool Is(string id) => id.StartsWith(Prefix, StringComparison.Ordinal);
}

/// <param name="Day">from 1 to 28, then all begins again</param>
/// <param name="Answers">belongs to the line before it</param>
public sealed record BoardLine(int Day, int Neighbour, string Text, bool Answers);

/// <summary>The game's rules by which neighbours look like players of their stage.</summary>
/// <param name="LandOpensAt">the stage for each attribute</param>
/// <param name="PlaceOpensAt">the stage for each place of the team</param>
/// <param name="LevelLimits">up to which level dragons grow from a stage on</param>
public sealed record VillageRules(IReadOnlyList<int> LandOpensAt, IReadOnlyList<int> PlaceOpensAt,
    IReadOnlyList<(int Stage, int Level)> LevelLimits, IReadOnlyList<RaidKind> Raids);

/// <param name="Rooms">for each room of the raid those it can be</param>
public sealed record RaidKind(int Template, IReadOnlyList<IReadOnlyList<int>> Rooms);
