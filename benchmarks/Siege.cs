using Emberwild.Engine;
using Emberwild.Game;
using Emberwild.Rig;

namespace Emberwild.Benchmarks;

/// <summary>Five grown dragons that give everything and eighteen monsters. Nobody ever falls asleep, so it stays the fullest fight there can be.</summary>
internal sealed class Siege : Component, IUpdate
{
    private const int Monsters = 18, Kinds = 6;

    /// <summary>Before the time of the stage is over, it begins anew.</summary>
    private const float LongestWave = 20;

    private static readonly (int Dragon, int Level)[] Team = [(105001, 900), (105002, 900), (105003, 900), (105005, 900), (105006, 900)];

    private static GameManager Game => GameManager.Instance;

    public static void Fill(World world)
    {
        var arena = new BattleArena(world, shown: true, stage: 900, Team);
        using var entered = world.Enter();
        foreach (var dragon in DragonsData.Instance.DragonObjectDic.Values) dragon.Evol = EEvolution.Adult;
        Game.RefWaveManager.PauseWave();
        int[] ids = [.. Enumerable.Range(0, Kinds).Select(static kind => MonstersData.MakeMonsterId(kind, EAttr.Water))];
        var looks = Game.RefMonsterProducer.LoadLooks(ids);
        arena.Until(() => looks.IsCompleted, "the monsters' looks");
        for (int i = 0; i < Monsters; i++) Game.RefMonsterProducer.MakeMonster(new SpawnMonsterInfo($"{i % Kinds};Basic;PO{5 + i % 9};PA{1 + i % 16};x;0", 0), ids[i % Kinds], 0);
        foreach (var one in Game.CharacterBhList.Concat(Game.RefMonsterProducer.MonsterBhList))
        {
            one.CharData!.Stat = one.CharData.Stat with { Hp = 1e9f };
            one.ApplyData();
        }
        world.Root.Add(new Siege());
    }

    protected override void Wake() => BeginAnew();

    public void Update()
    {
        if (Game.LapTime > LongestWave) BeginAnew();
    }

    private static void BeginAnew()
    {
        Game.PrepareWave();
        foreach (var dragon in Game.CharacterBhList.OfType<DragonBehaviour>()) dragon.SetBulletLevel(1);
    }
}
