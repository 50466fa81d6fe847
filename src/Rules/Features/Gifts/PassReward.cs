using System.Globalization;

namespace Emberwild.Game;

/// <summary>What the player has of a pass: the tracks that are open to her, and the steps whose gifts she took on each.</summary>
public sealed class PassReward(int passType)
{
    /// <summary>The track that is everybody's. The others are sold.</summary>
    public const int Free = 0;

    private static readonly string[] Bought = ["", "BUY_PASS_1", "BUY_PASS_2"], Received = ["DIC_DEFAULT_REWARD", "DIC_PASS_REWARD_1", "DIC_PASS_REWARD_2"];

    private readonly bool[] open = [true, false, false];
    private readonly SortedSet<int>[] taken = [[], [], []];

    public PassReward(Json json) : this(json["PASS_TYPE"].AsInt)
    {
        foreach (int track in Tracks)
        {
            if (track != Free) open[track] = json[Bought[track]].AsInt == 1;
            foreach (var (step, count) in json[Received[track]].Members)
                if (count.AsInt == 1) taken[track].Add(int.TryParse(step, NumberStyles.Integer, CultureInfo.InvariantCulture, out int id) ? id : 0);
        }
    }

    public static IReadOnlyList<int> Tracks { get; } = [Free, 1, 2];

    public int PASS_TYPE => passType;

    public bool Has(int track) => open[track];
    public bool IsReceived(int track, int step) => taken[track].Contains(step);

    /// <summary>Nothing happens for a track that doesn't exist.</summary>
    public void Open(int track)
    {
        if (track > Free && track < open.Length) open[track] = true;
    }

    public void SetReceived(int track, int step) => taken[track].Add(step);

    public Json ToJson()
    {
        var json = Json.Object();
        json["PASS_TYPE"] = PASS_TYPE;
        foreach (int track in Tracks)
        {
            if (track != Free) json[Bought[track]] = open[track] ? 1 : 0;
            var steps = Json.Object();
            foreach (int step in taken[track]) steps[Stored.Text(step)] = 1;
            json[Received[track]] = steps;
        }
        return json;
    }
}
