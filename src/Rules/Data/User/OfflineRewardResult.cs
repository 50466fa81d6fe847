namespace Emberwild.Game;

/// <summary>What the time away brought.</summary>
/// <param name="StageCount">Stages advanced while away.</param>
/// <param name="IncubationStages">Stages by which the eggs came on; 0 when none is warm.</param>
/// <param name="GoldRate">The factor already applied to the gold.</param>
public readonly record struct OfflineRewardResult(int FromStage, int ToStage, int StageCount, int Gold, int IncubationStages, float GoldRate);
