namespace Emberwild.Game;

/// <summary>For developers: the game begins with a fight of their choice. Set it before the game starts.</summary>
public sealed class GameManagerTestDelegate
{
    public bool TestMode { get; init; }
    public bool RecordDamageInfo { get; init; }

    public IReadOnlyList<TestDragon> TestDragonArray { get; init; } = [];
    public bool TestDragonInvincible { get; init; }

    /// <summary>0 leaves the lord as he is.</summary>
    public int TestDragonLordLv { get; init; }

    /// <summary>A wave in the form of the wave files. It comes again and again.</summary>
    public string TestWave { get; init; } = "";

    /// <summary>A boss who comes instead of the wave.</summary>
    public int TestBossId { get; init; }
    public bool TestMonsterInvincible { get; init; }

    /// <summary>The stage brings its own waves and boss.</summary>
    public bool ProceedStage { get; init; }
    public int StartStage { get; init; } = 1;

    /// <summary>Hands everything to those whom it concerns.</summary>
    public void Forwarding()
    {
        if (!TestMode) return;
        var game = GameManager.Instance;
        (game.IsTestMode, game.RecordDamageInfo) = (true, RecordDamageInfo);
        var dragons = game.RefDragonProducer;
        (dragons.TestDragonArray, dragons.TestDragonInvincible, dragons.TestDragonLordLv) = (TestDragonArray, TestDragonInvincible, TestDragonLordLv);
        var waves = game.RefWaveManager;
        (waves.TestWave, waves.TestBossId, waves.TestStageProceed) = (TestWave, TestBossId, ProceedStage);
        game.RefMonsterProducer.TestMonsterInvincible = TestMonsterInvincible;
        StagesData.Instance.CurrStage = StartStage;
    }
}
