/*
 * Plays the waves of a setting in a battle without a player. InitGame puts the analyser's view in
 * place of the normal screen and starts Initialize, which loads team and waves before it calls
 * Play. From then on Update measures LapTime and finds out whether a wave is won or lost, and both
 * ways lead through NextWave, which books the time and sends the next wave. The sign of LapTime
 * carries the result: above 0 is won, below 0 lost, and 0 means there is nothing to book. The view
 * may call Play, PlayFrom and End at any moment after loading.
 */
namespace Emberwild.Game;

/// <summary>
/// For developers who balance fights: plays one wave after the other without a player, and notes how long each took.
/// Takes the place of the normal battle in a game of its own, where nothing is saved.
/// </summary>
public sealed class IngameAnalyserGamePlayer : GameManager
{
    private const float BeforeWave = 0.5f, AfterCast = 0.2f, AfterRefusal = 1;

    /// <summary>
    /// Kept so that the old routine can be stopped before a new one takes its place.
    /// </summary>
    private Routine? spawning, casting;
    /// <summary>
    /// comes holds while monsters of the wave are still to appear; timing begins with the first of
    /// them.
    /// </summary>
    private bool comes, timing, powerUp;
    /// <summary>
    /// While this is 0, an empty field means that nobody has come yet, not that the wave is won.
    /// </summary>
    private int spawnedCount;

    /// <summary>None for the player's own team.</summary>
    public IngameAnalyserSetting? AnalyserSetting { get; set; }
    public AnalyserReportWriter AnalyserResult { get; } = new();

    /// <summary>Who comes in each wave, in the order of play.</summary>
    public List<List<SpawnMonsterInfo>> WaveSpawnLists { get; } = [];

    /// <summary>From 1.</summary>
    public int CurrWave { get; private set; }
    /// <summary>
    /// Stops the clock and the judging of waves until PlayFrom clears it.
    /// </summary>
    public bool AnalyserDone { get; private set; }

    /// <summary>
    /// Usable only once InitGame has seen to it that there is a setting.
    /// </summary>
    private IngameAnalyserSetting Setting => AnalyserSetting!;
    private static StagesData Stages => StagesData.Instance;

    public override void InitGame()
    {
        if (RefUIGame is not null)
        {
            RefUIGame.Root.Destroy();
            RefUIGame = null;
            AnalyserView.Template.Make(World.Root);
        }
        // A setting given beforehand stays; only without one is the player's team taken.
        AnalyserSetting ??= IngameAnalyserSetting.OfPlayer();
        BackendClient.Instance.LetGo(Hold.Trial);
        QuestTracker.Instance.IsTracking = false;
        RecordDamageInfo = true;
        RefMonsterProducer.PoolingMonster();
        Run(Initialize());
    }

    private Steps Initialize()
    {
        yield return Wait.For(LeaveTitle());
        BonusManager.Instance.RebuildFromLists(Setting.LevelBuffs, Setting.Relics);
        BonusManager.CalculateStatusAll();
        RefGameDirector.ShowBackground(land => land.MakeMainStageBg(Setting.WaveAttr));
        yield return RefDragonProducer.LoadDragonLordForAnalyser(Setting.Lord);
        yield return RefDragonProducer.LoadDragonForAnalyser(Setting.Dragons);
        // The same seed at the start of each session, so that its random numbers don't differ from
        // one session to the next.
        RefTargetManager.SetRandomSeed(0);
        // Must be finished before Play, because NextWave takes its monsters from the lists filled
        // here.
        yield return LoadWavesAsync();
        GameInitialized = true;
        Play(Setting);
        yield return RefGameDirector.FadeIn();
    }

    /// <summary>From the first wave on, perhaps against others than before.</summary>
    public void Play(IngameAnalyserSetting setting)
    {
        AnalyserSetting = setting;
        // Must come before SetMainStageInfo, which gets no number of its own. Update reads the
        // time limit from the stage's info.
        Stages.CurrStage = setting.MonsterLv;
        Stages.SetMainStageInfo();
        AnalyserResult.Initialize(setting);
        BattleStatsRecorder.Instance.StartRecording(CharacterBhList);
        PlayFrom(1);
        // A second loop beside the old one would cast too often. It has to start anew because it
        // ends for good when a setting names no skill.
        casting?.Stop();
        casting = Run(AutoCastSkillAsync());
    }

    /// <summary>Forgets what came of this wave and those after it, and plays them again.</summary>
    public void PlayFrom(int wave)
    {
        // With seven times booked, wave 5 removes three from index 4 on and leaves waves 1 to 4.
        // For the wave under way, number 8, there is nothing to remove.
        var times = AnalyserResult.WaveTimes;
        if (wave <= times.Count) times.RemoveRange(wave - 1, times.Count - wave + 1);
        // The array is needed because keys can't be removed while they are being walked through.
        foreach (int late in AnalyserResult.Notes.Keys.Where(number => number >= wave).ToArray()) AnalyserResult.Notes.Remove(late);
        (CurrWave, LapTime, AnalyserDone) = (wave - 1, 0, false);
        // LapTime is 0 by now, so the interrupted wave isn't booked, and CurrWave is one too low
        // because NextWave raises it.
        NextWave();
    }

    private async Task LoadWavesAsync()
    {
        // The results keep the order of WaveArray, whichever file is read first.
        var files = await Task.WhenAll(Setting.WaveArray.Select(AssetLoader.LoadWaveDataAsync));
        // Files 1, 2, 3 with two rounds give six lists, 1 2 3 1 2 3, as many as TotalWaveCnt says.
        for (int round = 0; round < Setting.WaveRepeatCnt; round++)
            foreach (string? file in files) WaveSpawnLists.Add(RefWaveManager.Read(file ?? throw new FileNotFoundException("There is no such wave.")));
        await RefMonsterProducer.LoadLooks(WaveSpawnLists.SelectMany(static wave => wave)
            .Select(one => MonstersData.MakeMonsterId(one.monsterIdx, Setting.WaveAttr)).Distinct());
    }

    public override void Update()
    {
        if (!GameInitialized) return;
        float seconds = World.Clock.Delta * GameSpeed;
        // Figures and pictures go on after the end; only the clock and the judging stop.
        MoveFigures(seconds);
        UpdatePictures(seconds);
        if (AnalyserDone) return;
        if (timing) LapTime += seconds;
        // Won needs all three: the last monster has come, at least one came, and none is left.
        // This is asked before the time limit, so a field cleared in the last moment counts as
        // won.
        if (!comes && spawnedCount > 0 && RefMonsterProducer.Empty) NextWave();
        else if (LapTime > Stages.CurrStageInfo!.LimitTime) FailStage();
    }

    /// <summary>The lord fell, or neither side can win.</summary>
    public override void FailStage()
    {
        if (AnalyserDone) return;
        string fallen = string.Join(", ", CharacterBhList.Where(static one => one.Dead).Select(static one => one.CharData?.Code));
        // Written before NextWave raises the number and before the time changes its sign.
        AnalyserResult.Notes[CurrWave] = string.Create(Numbers.Culture, $"lost after {LapTime:F0} s, asleep: {(fallen.Length > 0 ? fallen : "nobody")}");
        LapTime = -LapTime;
        NextWave();
    }

    public void NextWave()
    {
        // Otherwise late monsters of the wave before would still come into this one.
        spawning?.Stop();
        // 0 after PlayFrom, where no wave has ended.
        if (LapTime != 0) AnalyserResult.WaveTimes.Add(LapTime);
        LapTime = 0;
        (comes, timing, spawnedCount) = (true, false, 0);
        if (++CurrWave > Setting.TotalWaveCnt)
        {
            End();
            return;
        }
        RefMonsterProducer.ClearMonsterAll();
        ClearBulletAll();
        RestoreDragonAll();
        SetDragonStateAll(ECharacterState.Attack);
        // With a term of 5 this happens before waves 5, 10, 15 and so on.
        if (Setting.BuffResetTerm > 0 && CurrWave % Setting.BuffResetTerm == 0) ClearDragonBuffAll();
        // A copy, so that the stored list stays whole for a replay.
        spawning = Run(SpawnWave([.. WaveSpawnLists[CurrWave - 1]]));
    }

    public void End()
    {
        AnalyserDone = true;
        spawning?.Stop();
        SetDragonStateAll(ECharacterState.Wait);
    }

    private Steps SpawnWave(List<SpawnMonsterInfo> wave)
    {
        // The clock starts with the first monster, so the wait before it doesn't count.
        yield return Wait.For(WaveManager.Spawn(wave, BeforeWave, next =>
        {
            timing = true;
            RefMonsterProducer.MakeMonster(next, Setting.WaveAttr, Setting.WaveDifficulty);
            spawnedCount++;
        }));
        // Only now may an empty field end the wave; between two monsters it may be empty for a
        // moment.
        comes = false;
    }

    /// <summary>The lord uses one skill whenever he can.</summary>
    private Steps AutoCastSkillAsync()
    {
        while (Setting.Lord.autoCastIdx > 0)
        {
            // The setting counts skills from 1, the lord from 0. No lord counts as a refusal, and
            // after that the next try waits 1 second instead of 0.2.
            bool cast = RefDragonProducer.CurrentDragonLord?.DoLordSkill(Setting.Lord.autoCastIdx - 1) ?? false;
            yield return GameUtils.GetCachedWait(cast ? AfterCast : AfterRefusal);
        }
    }

    /// <summary>All dragons give everything, or no longer.</summary>
    public void PowerUP()
    {
        powerUp = !powerUp;
        foreach (var dragon in CharacterBhList.OfType<DragonBehaviour>())
        {
            if (powerUp) dragon.SetBulletLevel(1);
            else dragon.DragonPowerOff();
        }
    }
}
