namespace Emberwild.Game;

/// <summary>For developers: the game begins with a fight of their choice. Set it before the game starts.</summary>
public sealed class GameManagerTestDelegate : ITrial
{
    public bool TestMode { get; init; }
    public bool RecordDamageInfo { get; init; }

    public IReadOnlyList<TestDragon> TestDragonArray { get; init; } = [];
    public bool TestDragonInvincible { get; init; }

    /// <summary>0 leaves the lord as he is.</summary>
    public int TestDragonLordLv { get; init; }

    /// <summary>The name of a file in assets/waves. It comes again and again.</summary>
    public string TestWave { get; init; } = "";

    /// <summary>A boss who comes instead of the wave.</summary>
    public int TestBossId { get; init; }
    public bool TestMonsterInvincible { get; init; }

    /// <summary>The stage brings its own waves and boss.</summary>
    public bool ProceedStage { get; init; }
    public int StartStage { get; init; } = 1;

    /// <summary>The name of a place behind the fight, such as "AttrStageDark". None leaves it to the stage.</summary>
    public string TestBackground { get; init; } = "";

    private static string WaveFile(string name) => GameFiles.Find().Asset($"waves/{name}.json");

    public void Check()
    {
        Trial.Demand(TestMode, "TestMode is off, so there is nothing to try.");
        Trial.Demand(TestWave.Length > 0 || TestBossId > 0 || ProceedStage, "Nobody comes: name a TestWave or a TestBossId, or switch on ProceedStage.");
        Trial.Demand(TestWave.Length == 0 || File.Exists(WaveFile(TestWave)), $"There is no wave \"{TestWave}\" in assets/waves.");
        Trial.Demand(TestBossId < 1 || MonstersData.Instance.MonsterInfoDic.ContainsKey(TestBossId), $"There is no boss {TestBossId}.");
        Trial.Demand(TestBackground.Length == 0 || File.Exists(GameFiles.Find().Cooked($"places/{TestBackground}.json")), $"There is no place \"{TestBackground}\" in assets/backgrounds.");
        int stages = StagesData.Instance.GetMaxStageCount();
        Trial.Demand(StartStage > 0 && StartStage <= stages, $"There is no stage {StartStage}: they go from 1 to {stages}.");
        foreach (var dragon in TestDragonArray) dragon.Check();
    }

    /// <summary>Hands everything to those whom it concerns.</summary>
    public void Forwarding()
    {
        if (!TestMode) return;
        BackendClient.Instance.LetGo(Hold.Trial);
        var game = GameManager.Instance;
        (game.IsTestMode, game.RecordDamageInfo) = (true, RecordDamageInfo);
        var dragons = game.RefDragonProducer;
        (dragons.TestDragonArray, dragons.TestDragonInvincible, dragons.TestDragonLordLv) = (TestDragonArray, TestDragonInvincible, TestDragonLordLv);
        var waves = game.RefWaveManager;
        (waves.TestWave, waves.TestBossId, waves.TestStageProceed) = (TestWave.Length > 0 ? File.ReadAllText(WaveFile(TestWave)) : "", TestBossId, ProceedStage);
        game.RefMonsterProducer.TestMonsterInvincible = TestMonsterInvincible;
        BackgroundProducer.Instance.TestBackground = TestBackground;
        StagesData.Instance.CurrStage = StartStage;
    }
}
