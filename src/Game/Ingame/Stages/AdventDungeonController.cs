namespace Emberwild.Game;

/// <summary>The helper that the player brought to an advent dungeon: gathers strength and, each time it has enough, does something to the visitor.</summary>
public sealed class AdventDungeonController : Component
{
    private const string BuffEffect = "AdventBuffer";
    private const float OpeningPause = 10, PauseAfterEvent = 5, BetweenCharges = 1, LeastHp = 2;
    private const int MostTimesEach = 3;

    private readonly Dictionary<int, int> firedCounts = [];
    private List<int> candidateBuffs = [];
    private double elapsed, lastTick, pause, helperPower, triggerValue;
    private MonsterBehaviour? boss;

    /// <summary>The helper is at work.</summary>
    public bool ActionStart { get; private set; }

    private static GameManager Game => GameManager.Instance;
    private static AdventDungeonData Data => AdventDungeonData.Instance;

    public void InitSetting()
    {
        var season = Data.CurrentSeasonInstanceData;
        triggerValue = Data.GetDungeonInfo(season.SEASON_INDEX, season.SELECT_ADVENT_ID)?.EventTriggerValue ?? 0;
        helperPower = season.SELECT_HELPER_POWER;
        candidateBuffs = [.. Data.DIC_ADVENT_BUFF.Keys];
        firedCounts.Clear();
        boss = Game.RefMonsterProducer.MonsterBhList.OfType<MonsterBehaviour>().FirstOrDefault();
        (ActionStart, elapsed, lastTick, pause) = (true, 0, 0, OpeningPause);
    }

    public void CloseSetting()
    {
        if (!ActionStart) return;
        (ActionStart, boss) = (false, null);
        VFXController.Instance.ClearForMemory();
    }

    public void UpdateController(double seconds)
    {
        if (!ActionStart) return;
        elapsed += seconds;
        if (pause > 0)
        {
            if (elapsed < pause) return;
            (elapsed, pause) = (0, 0);
        }
        if (helperPower == 0 || triggerValue == 0 || elapsed - lastTick <= BetweenCharges) return;
        lastTick = elapsed;
        if ((int)elapsed * helperPower <= triggerValue) return;
        (elapsed, lastTick, pause) = (0, 0, PauseAfterEvent);
        candidateBuffs.RemoveAll(id => firedCounts.GetValueOrDefault(id) >= MostTimesEach);
        if (candidateBuffs.Count > 0) Help(World.Random.Pick(candidateBuffs));
    }

    private void Help(int id)
    {
        ListRandom.AddOrIncrease(firedCounts, id, 1);
        if (Data.GetBuff(id) is not { } help || boss is not { Dead: false }) return;
        Game.RefUIGame?.ShowAdventHelp(help);
        if (help.BuffType == EBuffType.none) Hurt(boss, boss.Hp * help.BuffValue);
        else
        {
            var buff = new BuffInstance(help.BuffType, 0, Game.RefDragonProducer.CurrentDragonLord, boss);
            if (buff.Info.useRateValue) (buff.Value, buff.RateValue) = (1, help.BuffValue);
            else buff.Value += (int)help.BuffValue;
            boss.RefBuffController.AddBuff(buff);
        }
        World.Find<IBattleView>()?.Trigger(BuffEffect, boss.Position, boss.Attr, boss);
    }

    /// <summary>Help never slays.</summary>
    private static void Hurt(MonsterBehaviour boss, float amount) =>
        boss.RefDamageable.SetHealth(Math.Max(LeastHp, boss.RefDamageable.CurrentHp - amount));
}
