namespace Emberwild.Game;

public sealed class StatisticsDocRecord
{
    public long CreateDate { get; set; }
    public int HighestStage_Earth { get; set; }
    public int HighestStage_Water { get; set; }
    public int HighestStage_Fire { get; set; }
    public int HighestStage_Wind { get; set; }
    public int HighestStage_Light { get; set; }
    public int HighestStage_Dark { get; set; }

    public StatisticsDocRecord CopyFrom(Statistics statistics)
    {
        CreateDate = statistics.CreateDate;
        HighestStage_Earth = statistics.GetHighestStage(EAttr.Earth);
        HighestStage_Water = statistics.GetHighestStage(EAttr.Water);
        HighestStage_Fire = statistics.GetHighestStage(EAttr.Fire);
        HighestStage_Wind = statistics.GetHighestStage(EAttr.Wind);
        HighestStage_Light = statistics.GetHighestStage(EAttr.Light);
        HighestStage_Dark = statistics.GetHighestStage(EAttr.Dark);
        return this;
    }
}
