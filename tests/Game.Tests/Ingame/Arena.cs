/*
 * Sets up a fight on a bare field, so that tests can drive single characters by hand. An Arena
 * makes a player and hangs a ground node into that player's world; the Add methods then build a
 * character, load its figure and enter it in Dragons or Monsters. Run steps the world frame by
 * frame, and the Clockwork on the ground moves figures and shots along. ArenaMoves has the helpers
 * that set stats and buffs and measure health. The data tables are reached through shared
 * instances, so a test makes its arena first and disposes it at the end.
 */
using System.Numerics;

namespace Emberwild.Game.Tests;

/// <summary>A small battle field with the real tables and figures, and nobody on it yet.</summary>
internal sealed class Arena : IBattle, IDisposable
{
    private readonly NewPlayer player;
    private readonly Node field = new("Ground");
    private readonly BulletPool common = new() { Template = Bullet.Template, PoolParent = EPoolParent.CommonBulletPool, InitialPoolCount = 10 };

    public Arena(ulong seed = 1, IBattleView? view = null)
    {
        player = new NewPlayer(seed);
        if (view is not null) World.Provide(view);
        // Each value of EPoolParent gets a node of that name under the ground before the bullet
        // pool is added, whose PoolParent is one of these values.
        foreach (var pool in Enum.GetNames<EPoolParent>()) field.Children.Add(new Node(pool));
        World.Root.Children.Add(field);
        RefTargetManager = new TargetManager(Dragons, Monsters);
        field.Add(common);
        field.Add(new Clockwork(this));
    }

    public World World => player.World;
    public List<CharacterBehaviour> Dragons { get; } = [];
    public List<CharacterBehaviour> Monsters { get; } = [];
    /// <summary>
    /// Filled only by the death event that AddMonster hooks up, so a monster that goes by ForceDie
    /// does not appear here.
    /// </summary>
    public List<MonsterBehaviour> Slain { get; } = [];

    public float GameSpeed { get; set; } = 1;
    public TargetManager RefTargetManager { get; }
    public BattleStatsRecorder? Recorder { get; set; }

    /// <summary>Who fell, the lord or a dragon.</summary>
    public List<bool> Fallen { get; } = [];
    public void CheckDragonDead(bool lordDied) => Fallen.Add(lordDied);

    /// <summary>
    /// The record needs its level and evolution before UpdateStats reckons with them, and the
    /// behaviour gets its game manager and its record before anything is loaded or shown.
    /// </summary>
    public DragonBehaviour AddDragon(string code, Vector2 at = default, int level = 1, EEvolution age = EEvolution.Hatch)
    {
        var record = new Dragon(DragonsData.Instance.FindDragonInfoByCode(code)!) { Lv = level, Evol = age };
        record.UpdateStats();
        var dragon = Place(DragonBehaviour.Template, at).Get<DragonBehaviour>()!;
        dragon.RefGameManager = this;
        dragon.InitData(record);
        dragon.InitStatusUI();
        // Finish runs the loading to its end, so the figure is there before the state changes and
        // before Clockwork, which walks through Dragons, updates it for the first time.
        Assert.True(World.Finish(dragon.InitSpine));
        dragon.ChangeState(ECharacterState.Entry);
        Dragons.Add(dragon);
        return dragon;
    }

    /// <summary>
    /// The lord's record is the current one from the shared table, not a new one, so the level set
    /// here is seen wherever that table is read. He joins Dragons too, and Clockwork moves him with
    /// the rest.
    /// </summary>
    public DragonLordBehaviour AddLord(int level = 1)
    {
        var record = DragonLordsData.Instance.CurrentDragonLord!;
        DragonLordsData.Instance.LevelSync(level);
        var lord = Place(DragonLordBehaviour.Template, new(-14.5f, 0)).Get<DragonLordBehaviour>()!;
        lord.RefGameManager = this;
        lord.InitData(record);
        lord.InitStatusUI();
        Assert.True(World.Finish(lord.InitSpine));
        lord.ChangeState(ECharacterState.Entry);
        Dragons.Add(lord);
        return lord;
    }

    /// <summary>
    /// The stage is shared and set by each call, so a later call without one puts it back to 1.
    /// With EAttr.None the first row of that code is taken, whatever its attribute; if no row fits,
    /// First throws.
    /// </summary>
    public MonsterBehaviour AddMonster(string code, Vector2 at, int stage = 1, EAttr attr = EAttr.None)
    {
        StagesData.Instance.CurrStage = stage;
        var row = MonstersData.Instance.MonsterInfoDic.Values.First(row => row.code == code && (attr == EAttr.None || row.attr == attr));
        var monster = Place(row.isBoss ? MonsterBehaviour.AnyBoss : MonsterBehaviour.Common, at).Get<MonsterBehaviour>()!;
        monster.RefGameManager = this;
        // The fallen change lists within the event itself. Clockwork walks the lists by index and
        // reads Count at each step, so a removal during the walk does not throw as it would in a
        // foreach.
        monster.OnDieEvent += gone => { Monsters.Remove(gone); Slain.Add(gone); };
        monster.InitData(row);
        if (!monster.Boss) monster.SetBulletPool(common);
        monster.PrepareSkill(0);
        monster.InitStatusUI();
        var data = World.Finish(() => AssetLoader.LoadSkeletonDataByNameAsync(code))!;
        monster.InitSpine(data, row.useSkin);
        Monsters.Add(monster);
        return monster;
    }

    private Node Place(Template template, Vector2 at)
    {
        var node = template.Make();
        node.Position = at;
        field.Children.Add(node);
        return node;
    }

    /// <summary>Gives the player a dragon's level bonus of this kind, with those before it, and tells how much it is.</summary>
    public float Grant(EBonusType type)
    {
        // The text names the dragon and how many of its buffs count, starting at one: a buff at
        // index 2 gives the dragon's key, a semicolon and 3.
        var (dragon, buffs) = DragonsData.Instance.DragonLevelBuffInfoDic.First(one => one.Value.Any(buff => buff.type == type));
        BonusManager.Instance.RebuildFromLists($"{dragon};{buffs.FindIndex(buff => buff.type == type) + 1}", "");
        return BonusManager.Instance.GetBonusValue(type);
    }

    /// <summary>
    /// Sixty frames make a second, and a broken number is rounded up: 0.12 gives 7.2, so eight
    /// frames run.
    /// </summary>
    public void Run(float seconds)
    {
        for (int i = 0; i < seconds * 60; i++) World.Frame();
    }

    /// <summary>Shots in the air.</summary>
    public IEnumerable<Bullet> Shots => BulletPools.Instance.All.SelectMany(static pool => pool.Pool).Where(static shot => !shot.InPool).Select(static shot => shot.Bullet);

    public void Dispose() => player.Dispose();

    /// <summary>What the game does for a fight in each frame.</summary>
    private sealed class Clockwork(Arena arena) : Component, IUpdate, IFixedUpdate
    {
        public void Update()
        {
            for (int i = 0; i < arena.Dragons.Count; i++) arena.Dragons[i].UpdateSpine(World.Clock.Delta * arena.GameSpeed);
            for (int i = 0; i < arena.Monsters.Count; i++) arena.Monsters[i].UpdateSpine(World.Clock.Delta * arena.GameSpeed);
        }

        /// <summary>
        /// Shots advance by the fixed step alone, while the time of the figures above is multiplied
        /// by GameSpeed.
        /// </summary>
        public void FixedUpdate() => BulletPools.Instance.UpdateBullets(Clock.StepSeconds);
    }
}

internal static class ArenaMoves
{
    /// <summary>Gives somebody plain values to reckon with, in full health.</summary>
    public static T Having<T>(this T one, float atk, float def, float hp) where T : CharacterBehaviour
    {
        // Replaces the stats that came from level and tables, and has to come before ApplyData,
        // which puts them to use. CharData must be set, so InitData comes first.
        one.CharData!.Stat = new StatBlock(atk, def, hp);
        one.ApplyData();
        return one;
    }

    public static T With<T>(this T one, EBuffType buff, int value, float rate = 0) where T : CharacterBehaviour
    {
        one.RefBuffController.AddBuff(new BuffInstance(buff, value, one, one) { RateValue = rate });
        return one;
    }

    /// <summary>
    /// A missing buff reads as 0, so one that is used up and one that was never given look the
    /// same.
    /// </summary>
    public static int ValueOf(this CharacterBehaviour one, EBuffType buff) => one.RefBuffController.GetBuff(buff)?.Value ?? 0;

    /// <summary>The health that something costs.</summary>
    public static float Lost(this CharacterBehaviour one, Action action)
    {
        // The result has a sign: a rise from 500 to 520 gives -20. At full health a healing gives
        // 0, because health stops at its maximum.
        float before = one.RefDamageable.CurrentHp;
        action();
        return before - one.RefDamageable.CurrentHp;
    }
}
