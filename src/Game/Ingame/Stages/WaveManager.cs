namespace Emberwild.Game;

public enum EWaveState { Wait, Running, Boss, Done }

/// <summary>Sends the monsters of a stage, wave after wave and group after group, and the boss at the end.</summary>
public sealed partial class WaveManager : Component
{
    private const float BeforeWave = 1, BetweenBeams = 5.5f;

    private Routine? spawning, beams;
    private int spawnTarget;

    public EWaveState State { get; private set; } = EWaveState.Done;

    /// <summary>From 1; 0 while there is none.</summary>
    public int CurrWave { get; private set; }
    public int TotalWave => waves.Count + (bossInfo is null ? 0 : 1);

    private static GameManager Game => GameManager.Instance;
    private static MonsterProducer Producer => Game.RefMonsterProducer;

    public void StartFirstWave()
    {
        CurrWave = 1;
        StartNextWave();
    }

    /// <summary>Once a frame: whether the wave is cleared.</summary>
    public void UpdateWave()
    {
        if (State is EWaveState.Running or EWaveState.Boss && spawnTarget == 0 && Producer.Empty) OnWaveCleared();
    }

    private void StartNextWave()
    {
        if (CurrWave <= waves.Count)
        {
            World.Log.Guard(Game, static game => game.PrepareWave());
            State = EWaveState.Running;
            StartSpawn();
        }
        else if (bossInfo is not null)
        {
            float health = new Monster(MonstersData.Instance.FindTableInfo(bossInfo.monsterIdx), 0).Stat.Hp;
            World.Log.Guard(Game, game => game.PrepareBossWave(health));
            StartBossWave(bossInfo);
        }
    }

    /// <summary>Pays once: nothing that happens from here on finds the wave still running.</summary>
    private void OnWaveCleared()
    {
        bool last = State == EWaveState.Boss || ++CurrWave > TotalWave;
        State = EWaveState.Wait;
        World.Log.Guard(Game, game => game.AddWaveReward(last, IsGoldBoss && last));
        if (!last)
        {
            StartNextWave();
            return;
        }
        Producer.ClearSpecialMonsterAll();
        StopHelpers();
        Game.SuccessBossWave();
    }

    /// <summary>Holds the wave. Who is on the field stays.</summary>
    public void PauseWave()
    {
        StopSpawn();
        State = EWaveState.Wait;
    }

    /// <summary>Those come who haven't come yet. A boss is there already.</summary>
    public void ResumeWave()
    {
        if (State != EWaveState.Wait || CurrWave == 0) return;
        State = CurrWave > waves.Count ? EWaveState.Boss : EWaveState.Running;
        if (State == EWaveState.Running) StartSpawn();
    }

    public void StopWave()
    {
        StopSpawn();
        StopHelpers();
        (CurrWave, State) = (0, EWaveState.Done);
    }

    private void StopSpawn()
    {
        spawning?.Stop();
        spawnTarget = 0;
    }

    private void StopHelpers()
    {
        if (beams is not null) Game.RefRaidDmgController.ForceRelease();
        beams?.Stop();
        beams = null;
        Game.RefAdventDungeonController.CloseSetting();
    }

    private void StartSpawn()
    {
        StopSpawn();
        var wave = waves[CurrWave - 1];
        spawnTarget = wave.Count;
        spawning = Run(Spawn(wave, BeforeWave, Make));
    }

    /// <summary>
    /// A group opens when the field is empty and all groups before it have come; each monster has its own delay from then on.
    /// </summary>
    internal static Steps Spawn(List<SpawnMonsterInfo> wave, float before, Action<SpawnMonsterInfo> make)
    {
        yield return GameUtils.GetCachedWait(before);
        float elapsed = 0;
        for (int group = 1; wave.Count > 0;)
        {
            while (TutorialManager.Instance.IsPlayingDialogue) yield return null;
            for (int i = 0; i < wave.Count;)
            {
                var next = wave[i];
                if (!next.IsReady(elapsed, group))
                {
                    i++;
                    continue;
                }
                wave.RemoveAt(i);
                make(next);
            }
            elapsed += Game.World.Clock.Delta;
            if (Producer.Empty && HasCome(group, wave)) (elapsed, group) = (0, group + 1);
            yield return null;
        }
    }

    private static bool HasCome(int group, List<SpawnMonsterInfo> waiting)
    {
        foreach (var one in waiting) if (one.groupIdx <= group) return false;
        return true;
    }

    /// <summary>One that can't come must not keep the wave from ending.</summary>
    private void Make(SpawnMonsterInfo next)
    {
        try { Producer.MakeMonster(next, StageAttr, StagesData.Instance.CurrStageInfo?.Difficulty ?? 0); }
        catch (Exception e) { World.Log.Error($"Monster {next.monsterIdx} couldn't come", e); }
        spawnTarget--;
    }

    private static EAttr StageAttr => Game.SideStage?.Land ?? StagesData.Instance.CurrStageAttr;

    private void StartBossWave(SpawnMonsterInfo boss)
    {
        StopSpawn();
        State = EWaveState.Boss;
        Producer.ClearMonsterAll();
        Producer.MakeMonster(boss, boss.monsterIdx, 0);
        if (useBeam) beams = Run(MakeBeams());
        if (useAdventHelper) Game.RefAdventDungeonController.InitSetting();
        if (specialBossInfo is not null) Producer.MakeSpecialBoss(specialBossInfo, specialBossInfo.monsterIdx, 0);
    }

    private static Steps MakeBeams()
    {
        while (true)
        {
            yield return GameUtils.GetCachedWait(BetweenBeams);
            if (!Game.Paused) Game.RefRaidDmgController.MakeDamager();
        }
    }
}
