using System.Text.Json.Serialization;

namespace Emberwild.Game;

/// <summary>The player's month with a visitor: whose it is, and who helps her. Stored as it is declared.</summary>
[JsonNumberHandling(JsonNumberHandling.AllowReadingFromString)]
public sealed class AdventDungeon
{
    /// <summary>The helpers from the Nest, who are always there.</summary>
    public const string Nest = "GM";

    private const double Share = 0.7;

    /// <summary>As strong as a part of the deck that fights on the main stages.</summary>
    public static double NestPower => Math.Truncate(DeckData.Instance.CurrDeck.Dragons.Sum(static dragon => (double)dragon.Power) * Share);

    public int SEASON_INDEX { get; set; }

    /// <summary>When it began for the player.</summary>
    public long START_TIME { get; set; }
    public long END_TIME { get; set; }

    /// <summary>The helper's portrait.</summary>
    public int PORTRAIT { get; set; }
    public List<string> LIST_HELPER_NAME { get; set; } = [];

    /// <summary>Empty while there is no helper.</summary>
    public string SELECT_HELPER_NAME { get; set; } = "";
    public double SELECT_HELPER_POWER { get; set; }

    /// <summary>Those from the Nest grow with the player's dragons.</summary>
    public void MeasureHelper()
    {
        if (SELECT_HELPER_NAME == Nest) SELECT_HELPER_POWER = NestPower;
    }

    /// <summary>Whom the player has set out to.</summary>
    [JsonIgnore] public int SELECT_ADVENT_ID { get; set; }

    /// <summary>The page from which she did.</summary>
    [JsonIgnore] public int SELECT_TAB_INDEX { get; set; }

    /// <summary>A month with a new visitor. The old one's silver has melted.</summary>
    public void StartSeason(AdventDungeonInfo visitor)
    {
        (SEASON_INDEX, START_TIME) = (visitor.SeasonIndex, ServerTime.Now.Ticks);
        (SELECT_HELPER_NAME, SELECT_HELPER_POWER, SELECT_ADVENT_ID, SELECT_TAB_INDEX) = ("", 0, 0, 0);
        LIST_HELPER_NAME.Clear();
        int left = ItemsData.Instance.GetItemCount(AdventDungeonData.Silver);
        if (left > 0 && ItemsData.Instance.UseItem(AdventDungeonData.Silver, left))
            LogManager.Instance.UseItemLog(AdventDungeonData.Silver, left, EItemLogReason.D_ADVENT_RESET_SHOP_COST);
    }
}
