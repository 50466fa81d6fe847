namespace Emberwild.Game;

/// <summary>Stands in until stages are played: knows the main stages and where the player is, and forgets it with the world. What is stored stays as it is.</summary>
public sealed class StagesData : ZelmarData<StagesData>
{
    private const int FirstLord = 109001;

    private IReadOnlyList<StageInfo> stages = [];

    public int CurrStage { get; set; } = 1;
    public EAttr CurrStageAttr { get; set; }
    public bool Proceeding { get; set; }
    public int DragonLordId { get; set; } = FirstLord;
    public StageInfo? CurrStageInfo { get; set; }

    public override async Task InitializeAsync() => stages = await TableShelf.LoadAsync("TableStage", static row => new StageInfo(row));

    public int GetMaxStageCount() => stages.Count;
    public int GetWaveCount(int stage) => stages.ElementAtOrDefault(stage - 1)?.Wave ?? 0;

    public int CalculateOfflineRewardGold(int from, int to, int gained)
    {
        int sum = stages.Take((from - 1)..(to - 1)).Sum(static stage => stage.Wave * stage.ManaGemWave + stage.ManaGemStage);
        return sum + (from + gained - to) * stages[Math.Clamp(to, 1, stages.Count) - 1].ManaGemWave;
    }

    public void Regression() => (CurrStage, Proceeding) = (1, false);
}
