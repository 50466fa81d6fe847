namespace Emberwild.Game;

/// <summary>The battle that goes on by itself: its frames, its speed, and everybody who has a part in it.</summary>
public partial class GameManager : MonoSingleton<GameManager>, IBattle, IBattlefield, IRunningGame, IUpdate, IFixedUpdate
{
    private float baseSpeed = 1;
    private int pauses;
    private bool hasEnded;

    /// <summary>The fight may go on, and the player's data are there to be saved.</summary>
    protected bool GameInitialized { get; set; }

    public BattleGround Ground { get; } = new();
    public GameDirector RefGameDirector { get; } = new();
    public WaveManager RefWaveManager { get; } = new();
    public MonsterProducer RefMonsterProducer { get; } = new();
    public DragonProducer RefDragonProducer { get; } = new();
    public SelectDragonManager RefSelectDragonManager { get; } = new();
    public DragonMovementManager RefDragonMovementManager { get; } = new();
    public RaidStageDamageController RefRaidDmgController { get; } = new();
    public AdventDungeonController RefAdventDungeonController { get; } = new();
    public TargetManager RefTargetManager { get; private set; } = null!;

    /// <summary>The battle screen, which comes with the main view. A battle without one goes the same way.</summary>
    public UIGame? RefUIGame { get; set; }

    /// <summary>The dragons and the lord. The list itself, as it changes.</summary>
    public IReadOnlyList<CharacterBehaviour> CharacterBhList => RefDragonProducer.CharacterBhList;

    /// <summary>Seconds of the battle since the wave began.</summary>
    public float LapTime { get; protected set; }

    /// <summary>Halted for good, until the player begins anew.</summary>
    public bool Stop { get; private set; }

    /// <summary>Nothing is drawn. The fight goes on.</summary>
    public bool IsSleepMode { get; set; }

    /// <summary>The connection is lost, and a popup says so.</summary>
    public bool NetWorkDisConnect { get; set; }

    /// <summary>For developers: who did what is recorded.</summary>
    public bool RecordDamageInfo { get; set; }
    public BattleStatsRecorder? Recorder => RecordDamageInfo ? BattleStatsRecorder.Instance : null;

    /// <summary>For developers: the fight is set up by <see cref="RefTestDelegate"/>.</summary>
    public bool IsTestMode { get; set; }
    public GameManagerTestDelegate? RefTestDelegate { get; set; }

    public bool Paused => pauses > 0;

    /// <summary>Scales what the battle counts in its own time. While it is paused even bonuses don't move it on.</summary>
    public float GameSpeed
    {
        get => Paused ? 0 : FullSpeed;
        set => baseSpeed = value;
    }

    /// <summary>How fast the battle goes when nobody has paused it.</summary>
    public float FullSpeed => baseSpeed + BonusManager.Instance.GetBonusValue(EBonusType.ingame_speed_up);

    private static bool InDialogue => TutorialManager.Instance.IsPlayingDialogue;

    protected override void Init()
    {
        World.Provide<IRunningGame>(this);
        World.Provide<IBattlefield>(this);
        RefTargetManager = new TargetManager(RefDragonProducer.CharacterBhList, RefMonsterProducer.MonsterBhList);
        Node.Children.Add(Ground);
        foreach (var part in (ReadOnlySpan<Component>)
            [RefGameDirector, RefWaveManager, RefMonsterProducer, RefDragonProducer, RefRaidDmgController,
                RefAdventDungeonController, RefSelectDragonManager, RefDragonMovementManager])
            Node.Add(part);
    }

    public virtual void Update()
    {
        if (Stop || NetWorkDisConnect || !GameInitialized) return;
        float seconds = World.Clock.Delta * GameSpeed;
        MoveFigures(seconds);
        if (!IsSleepMode) UpdatePictures(seconds);
        RefRaidDmgController.UpdateController(seconds);
        if (!RefGameDirector.DirectingDone) return;

        RefUIGame?.UpdateUI(seconds);
        RefWaveManager.UpdateWave();
        if (InDialogue) return;
        LapTime += seconds;
        if (!IsSleepMode) RefUIGame?.UpdateLimitTime(LapTime);
        RefAdventDungeonController.UpdateController(seconds);
        if (StagesData.Instance.CurrStageInfo is { } stage && LapTime > stage.LimitTime) FailStage();
    }

    /// <summary>Shots leave at certain moments of a movement, so figures move whether anybody sees them or not.</summary>
    protected void MoveFigures(float seconds)
    {
        if (seconds <= 0) return;
        foreach (var side in (ReadOnlySpan<IReadOnlyList<CharacterBehaviour>>)
            [CharacterBhList, RefDragonProducer.SimulationCharacterBhList, RefMonsterProducer.MonsterBhList, RefMonsterProducer.SpecialMonsterBhList])
            for (int i = 0; i < side.Count; i++) side[i].UpdateSpine(seconds);
    }

    protected void UpdatePictures(float seconds)
    {
        DamageTextController.Instance.UpdateController();
        VFXController.Instance.UpdateController();
        RefGameDirector.RefScrollerManager?.UpdateScroll(seconds);
    }

    public void FixedUpdate()
    {
        if (!Stop && GameInitialized) BulletPools.Instance.UpdateBullets(Clock.StepSeconds);
    }

    /// <summary>Halts the battle until it begins anew.</summary>
    public void StopGame()
    {
        Stop = true;
        RefWaveManager.StopWave();
        SetDragonStateAll(ECharacterState.Wait);
        DismissAllUI();
    }

    /// <summary>Halts it for good: what comes of a journey that is under way isn't fought any more.</summary>
    public void EndGame()
    {
        hasEnded = true;
        StopGame();
    }

    /// <summary>After it was halted.</summary>
    internal void GoOn() => Stop = hasEnded;

    /// <summary>Halts the battle and empties the field.</summary>
    public void ForceClear()
    {
        StopGame();
        ClearBattleField();
    }

    /// <summary>Several screens may pause the battle. It goes on when the last of them is closed.</summary>
    public void PauseGame()
    {
        if (pauses++ == 0) DisconnectState();
    }

    public void ResumeGame()
    {
        if (pauses == 0 || --pauses > 0) return;
        SetDragonStateAll(ECharacterState.Attack);
        SetMonsterFiringAll(true);
    }

    /// <summary>Nobody attacks.</summary>
    public void DisconnectState()
    {
        SetDragonStateAll(ECharacterState.Wait);
        SetMonsterFiringAll(false);
    }

    /// <summary>
    /// On the way whoever fights hears of her growth, also while the player looks at other decks. Aside of it another deck
    /// may be fighting: of its dragons only those of the deck in use are reached.
    /// </summary>
    IFighter? IBattlefield.FindFighter(string uid) =>
        SideStage is null || DeckData.Instance.ContainDragon(uid) || RefDragonProducer.CurrentDragonLord?.CharData?.Uid == uid
            ? RefDragonProducer.FindDragon(uid)
            : null;

    protected override void WhenDestroyed()
    {
        chatter?.Stop();
        base.WhenDestroyed();
    }
}
