namespace Emberwild.Game.Tests;

public class DisorderTests
{
    private static readonly int Round = Content.Table("TableRiftRound")[0].Int("round_id");

    private static GameManager Game => GameManager.Instance;
    private static StagesData Stages => StagesData.Instance;

    /// <summary>What may happen at any moment. Each pause is ended by the one who made it.</summary>
    private static readonly Action<BattleArena>[] Events =
    [
        static arena => { Game.PauseGame(); arena.Seconds(2); Game.ResumeGame(); },
        static _ => Game.StartAttrStage(Stages.GetAttrStageInfoList(EAttr.Fire)[0].StageId, reloadDragon: false),
        static _ => Game.StartRaidStage(Round, reloadDragon: true),
        static _ => Game.StartRiftStage(Round, reloadDragon: false),
        static _ => Game.ReloadDragonAndRestartStage(),
        static _ => { UserData.Instance.ThisUser.LastActiveTime = ServerTime.Now.AddHours(-1); Game.OnResume(); },
        static _ => { UserData.Instance.Regression(default); Game.RefGameDirector.Regression(); },
        static _ => Game.RefDragonProducer.CurrentDragonLord?.Die(),
        static _ => { foreach (var dragon in Game.CharacterBhList.OfType<DragonBehaviour>()) dragon.Die(); },
        static _ => { foreach (var monster in Game.RefMonsterProducer.MonsterBhList.ToArray()) monster.RefDamageable.TakeDamageFromBuff(1e9f, null); },
        static _ => Game.FailStage(),
        static _ => Stages.WarpStageAddValue = Stages.NeedWarpStage,
    ];

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Whatever_comes_in_whatever_order_the_battle_goes_on(ulong seed)
    {
        using var arena = new BattleArena(seed, stage: 57, (101002, 300), (101004, 300), (101007, 300));
        var chance = new RandomSource(seed);
        for (int i = 0; i < 40; i++)
        {
            chance.Pick(Events)(arena);
            arena.Seconds(chance.Range(0, 4) == 0 ? 10 : chance.Share);
        }
        arena.Until(static () => Stages.CurrStageInfo is { Kind: EStageKind.Main } && Game.RefGameDirector.DirectingDone, "the main stages");
        int reached = Stages.CurrStage;
        arena.Until(() => Stages.CurrStage != reached && Game.RefGameDirector.DirectingDone, "another stage", 200);
        var monsters = Game.RefMonsterProducer.MonsterBhList;
        Assert.All(Game.Ground.MonsterGround.All<MonsterBehaviour>(), one => Assert.True(monsters.Contains(one) || one.RefSpine.IsPlaying("dying")));
    }
}
