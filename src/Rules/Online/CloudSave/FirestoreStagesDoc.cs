namespace Emberwild.Game;

public sealed class FirestoreStagesDoc : FirestoreDataBase
{
    private static StagesData Stages => StagesData.Instance;

    public int CurrStage { get; set; } = Stages.CurrStage;
    public int CurrStageAttr { get; set; } = (int)Stages.CurrStageAttr;
    public int DragonLordId { get; set; } = Stages.DragonLordId;
    public int[] AtdgProgress { get; set; } = [.. Stages.AtdgProgressList];
}
