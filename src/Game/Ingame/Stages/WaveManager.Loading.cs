namespace Emberwild.Game;

/// <summary>Who comes in the waves of a stage.</summary>
public sealed partial class WaveManager
{
    public const int GoldBossId = 209015;
    private const int InitialWaves = 10;
    private const string StageBoss = "{0};Basic;PO9;PG11;x;0", SpecialBoss = "{0};Basic;PO9;PG2;x;0", TestBoss = "{0};Basic;PG11;PG11;x;0";

    private readonly Dictionary<string, SpawnMonsterInfo[]> known = [];
    private List<List<SpawnMonsterInfo>> waves = [];
    private SpawnMonsterInfo? bossInfo, specialBossInfo;
    private bool useBeam, useAdventHelper;
    private int loads;

    // For developers: one wave or one boss instead of what the stage brings, unless it is to bring its own.
    public string TestWave { get; set; } = "";
    public int TestBossId { get; set; }
    public bool TestStageProceed { get; set; }

    public bool IsGoldBoss { get; private set; }

    /// <summary>Draws and loads the waves of the stage that is to be fought. Always completes; what can't be loaded doesn't come.</summary>
    public async Task LoadStageInfo()
    {
        int load = ++loads;
        var stage = StagesData.Instance.CurrStageInfo!;
        ChooseBoss(stage);
        if (Game.IsTestMode && !TestStageProceed) ChooseTest();
        else
        {
            var files = Enumerable.Range(0, stage.Wave).Select(_ => LoadWave()).ToArray();
            var loaded = (await Task.WhenAll(files)).Where(static wave => wave.Count > 0).ToList();
            if (load != loads) return;
            waves = loaded;
        }
        await Producer.LoadLooks(Kinds());
    }

    /// <summary>The first stages have a scene of their own, later ones any.</summary>
    private async Task<List<SpawnMonsterInfo>> LoadWave()
    {
        int number = StagesData.Instance.CurrStage;
        var file = Game.SideStage?.LoadWave() ?? (number <= InitialWaves
            ? AssetLoader.LoadInitialWaveDataAsync(number)
            : AssetLoader.LoadWaveDataAsync(World.Random.Range(1, BattleFieldConst.WaveFileCount + 1)));
        try
        {
            return Read(await file ?? throw new FileNotFoundException("There is no such wave."));
        }
        catch (Exception e)
        {
            World.Log.Damage($"A wave of stage {number} can't be loaded", e);
            return [];
        }
    }

    /// <summary>A list to strike off who has come. There are few waves, and each comes again in many stages.</summary>
    internal List<SpawnMonsterInfo> Read(string wave)
    {
        if (!known.TryGetValue(wave, out var monsters))
            known[wave] = monsters = [.. Groups(WaveInfo.Parse(wave))
                .SelectMany(static (group, i) => (group ?? []).Select(text => new SpawnMonsterInfo(text, i + 1)))];
        return [.. monsters];
    }

    private void ChooseTest()
    {
        (IsGoldBoss, useBeam, useAdventHelper, specialBossInfo) = (false, false, false, null);
        waves = TestBossId < 1 ? [Read(TestWave)] : [];
        bossInfo = TestBossId < 1 ? null : new SpawnMonsterInfo(string.Format(TestBoss, TestBossId), 0);
    }

    private static IEnumerable<IReadOnlyList<string>?> Groups(WaveInfo wave) => [wave.Group1, wave.Group2, wave.Group3, wave.Group4, wave.Group5];

    private void ChooseBoss(StageInfo stage)
    {
        var side = Game.SideStage;
        int boss = side?.ChooseBoss() ?? StagesData.Instance.FindBoss(stage);
        IsGoldBoss = side is null && boss != 0
            && World.Random.Share <= BonusManager.Instance.GetBonusValue(EBonusType.encounter_up_gold_boss) + BattleFieldConst.GoldBossBaseChance;
        if (IsGoldBoss) boss = GoldBossId;
        bossInfo = boss == 0 ? null : new SpawnMonsterInfo(string.Format(StageBoss, boss), 0);
        specialBossInfo = side is { SpecialBoss: not 0 and var special } ? new SpawnMonsterInfo(string.Format(SpecialBoss, special), 0) : null;
        (useBeam, useAdventHelper) = (side is { SendsBeams: true }, side is { HasHelper: true });
    }

    /// <summary>All who will come in this stage.</summary>
    private IEnumerable<int> Kinds()
    {
        foreach (var one in waves.SelectMany(static wave => wave)) yield return MonstersData.MakeMonsterId(one.monsterIdx, StageAttr);
        if (bossInfo is not null) yield return bossInfo.monsterIdx;
        if (specialBossInfo is not null) yield return specialBossInfo.monsterIdx;
    }
}
