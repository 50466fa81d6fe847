namespace Emberwild.Game;

/// <summary>The expedition that is on its way. Stored as it is declared.</summary>
public sealed class Expedition
{
    /// <summary>Empty when nobody is away.</summary>
    public string EXPEDITION_ID { get; set; } = "";
    public int HELP_COUNT { get; set; }

    /// <summary>0 when nobody is away.</summary>
    public long START_TIME_TICK { get; set; }
}
