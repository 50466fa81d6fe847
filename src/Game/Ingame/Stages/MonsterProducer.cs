/*
 * Turns spawn records into monsters on the field and settles their deaths. PoolingMonster must run
 * first, since Make pops from pools that are null until then, and LoadLooks must be done before
 * its monsters come, or Make finds no figure to give them. Make prepares a popped monster, Enter
 * sends it in, and the callback handed to Enter starts its skills and fire. A death comes back
 * through OnSlain, which strikes the monster off MonsterBhList and pays for it; WaveManager reads
 * Empty to learn that the wave is cleared.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>Brings monsters and bosses onto the field, knows who of them lives, and pays for those who are slain.</summary>
public sealed class MonsterProducer : Component
{
    private const int BossCoins = 10, MostCoins = 2;
    private const string StraightPath = "x";

    /// <summary>
    /// Figures by monster code. They are held until a newer load replaces them or this component is
    /// destroyed, and released then.
    /// </summary>
    private readonly Dictionary<string, FigureData> looks = [];
    private MonsterPool common = null!, bosses = null!;
    private int loads;

    /// <summary>Those who must fall before the wave is cleared.</summary>
    public List<CharacterBehaviour> MonsterBhList { get; } = [];

    /// <summary>Helpers of a boss. They leave when it falls.</summary>
    public List<CharacterBehaviour> SpecialMonsterBhList { get; } = [];

    /// <summary>The shots of all ordinary monsters.</summary>
    public BulletPool CommonBulletPool { get; private set; } = null!;

    /// <summary>For developers.</summary>
    public bool TestMonsterInvincible { get; set; }

    public bool Empty => MonsterBhList.Count == 0;

    private static GameManager Game => GameManager.Instance;

    /// <summary>Makes those who wait for the first wave.</summary>
    public void PoolingMonster()
    {
        var sizes = ActorsData.Instance.Settings("Pools");
        CommonBulletPool = new BulletPool
        {
            Template = Bullet.Template, PoolParent = EPoolParent.CommonBulletPool, InitialPoolCount = sizes["CommonBulletPool"].AsInt,
        };
        Node.Add(CommonBulletPool);
        common = MakePool(MonsterBehaviour.Common, sizes["MonsterCommon"].AsInt);
        bosses = MakePool(MonsterBehaviour.AnyBoss, sizes["Boss"].AsInt);
    }

    private MonsterPool MakePool(Template template, int count)
    {
        var pool = new MonsterPool { Template = template, InitialPoolCount = count, Parent = Game.Ground.MonsterGround };
        Node.Add(pool);
        pool.Initialize();
        return pool;
    }

    /// <summary>Loads how those look who are about to come, and forgets the others. One without a figure comes unseen.</summary>
    public async Task LoadLooks(IEnumerable<int> monsterIds)
    {
        // Loads may overlap, and only the newest may change the looks. With calls 1 and 2 under
        // way loads is 2, so call 1 releases what it loaded itself and leaves, whichever ends
        // first; call 2 releases the old looks and puts in its own.
        int load = ++loads;
        var table = MonstersData.Instance.MonsterInfoDic;
        string[] codes = [.. monsterIds.Select(table.GetValueOrDefault).OfType<MonsterInfo>().Select(static row => row.code).Distinct()];
        var loaded = await Task.WhenAll(codes.Select(static code => AssetLoader.LoadSkeletonDataByNameAsync(code)));
        foreach (var unneeded in load == loads ? looks.Values.ToArray() : loaded) unneeded?.Release();
        if (load != loads) return;
        looks.Clear();
        for (int i = 0; i < codes.Length; i++) if (loaded[i] is { } look) looks.Add(codes[i], look);
    }

    /// <summary>
    /// For ordinary monsters: the id is made of the record's index and the stage's attribute.
    /// WaveManager hands bosses to the other overload, with the index itself as the id.
    /// </summary>
    public void MakeMonster(SpawnMonsterInfo record, EAttr stageAttr, int difficulty) =>
        MakeMonster(record, MonstersData.MakeMonsterId(record.monsterIdx, stageAttr), difficulty);

    public void MakeMonster(SpawnMonsterInfo record, int monsterId, int difficulty)
    {
        var monster = Make(record, monsterId, difficulty);
        Game.RefUIGame?.AddCharacter(monster);
        // Listed before it walks in, so that the wave doesn't count as cleared while it is still
        // on its way.
        MonsterBhList.Add(monster);
        Enter(monster, record, () =>
        {
            monster.StartSkill();
            Attack(monster);
            monster.RefSkillController.Invoke(ESkillCondition.appear);
            var dragons = Game.CharacterBhList;
            // By index, because the list is the live one: a skill that changed it would break a
            // foreach.
            for (int i = 0; i < dragons.Count; i++) dragons[i].RefSkillController.InvokeAppear(monster);
        });
    }

    /// <summary>A helper of the boss. Nobody needs to slay it.</summary>
    public void MakeSpecialBoss(SpawnMonsterInfo record, int monsterId, int difficulty)
    {
        var monster = Make(record, monsterId, difficulty);
        // Kept off MonsterBhList, so Empty doesn't wait for it and OnSlain pays nothing.
        SpecialMonsterBhList.Add(monster);
        Enter(monster, record, () =>
        {
            monster.StartSkill();
            monster.RefSkillController.Invoke(ESkillCondition.appear);
            Attack(monster);
        });
    }

    private MonsterBehaviour Make(SpawnMonsterInfo record, int monsterId, int difficulty)
    {
        var row = MonstersData.Instance.FindTableInfo(monsterId);
        var monster = (row.isBoss ? bosses : common).Pop(record.startPos.AsVector2()).monsterBh;
        // Only a monster that has never been out before has no manager yet. Subscribing again at
        // each reuse would call OnSlain several times for one death.
        if (monster.RefGameManager is null)
        {
            monster.RefGameManager = Game;
            monster.OnDieEvent += OnSlain;
        }
        monster.InitData(row);
        if (!row.isBoss && monster.LauncherArray.Count == 0) monster.SetBulletPool(CommonBulletPool);
        monster.PrepareSkill(difficulty);
        if (looks.TryGetValue(row.code, out var look)) monster.InitSpine(look, row.useSkin);
        monster.InitStatusUI();
        // A speed of zero or less in the record leaves the monster's speed as it is.
        if (record.speed > 0) monster.Speed = record.speed;
        if (Game.IsTestMode && TestMonsterInvincible) monster.RefDamageable.EnableInvulnerability();
        return monster;
    }

    private void Enter(MonsterBehaviour monster, SpawnMonsterInfo record, Action arrived)
    {
        if (record.appearType == "Appear") World.Find<IBattleView>()?.Trigger(BattleFieldConst.Dead, record.endPos.AsVector2(), monster.Attr, null);
        // Only this path key sets the monster moving and passes the callback on, so its skills and
        // fire hang on it.
        if (record.pathKey == StraightPath) monster.SetMove(record.endPos.AsVector2(), arrived);
    }

    private static void Attack(MonsterBehaviour monster)
    {
        // A monster with a pattern is left to it; plain firing is for those without one.
        if (monster.RefPatternPlayer is { } script) script.StartPattern();
        else monster.SetFiring(true);
    }

    private void OnSlain(MonsterBehaviour monster)
    {
        // Helpers are struck off unpaid. Whoever is on neither list was cleared away and isn't
        // paid for either, and nobody can be paid for twice.
        if (SpecialMonsterBhList.Remove(monster) || !MonsterBhList.Remove(monster)) return;
        DropGold(monster);
        if (DropEventManager.Instance.CurrentTutoEvent is { } ofStory && ofStory.RollDrop())
            RollingCurrencyController.Instance.TutoRoll(monster.Position, monster.RefCollider.Height,
                ofStory.DropItemImg, ofStory.DropItemId, ofStory.RollCount());
        if (DropEventManager.Instance.CurrentDropEvent is { } festival && festival.RollDrop())
            RollingCurrencyController.Instance.CustomRoll(monster.Position, monster.RefCollider.Height,
                festival.DropItemImg, festival.DropItemId, festival.RollCount());
    }

    /// <summary>The first coin carries all of it.</summary>
    private void DropGold(MonsterBehaviour monster)
    {
        if (StagesData.Instance.CurrStageInfo is not { } stage) return;
        int gold = monster.Boss ? stage.ManaGemBoss : stage.ManaGemMonster;
        BonusManager.Instance.ApplyGoldBonus(ref gold, EBonusType.gold_up_slain_monster);
        int coins = monster.Boss ? BossCoins : World.Looks.Range(1, MostCoins + 1);
        // The number of coins doesn't change the pay: a boss worth 500 after the bonus rolls ten
        // coins, the first with 500 and nine with 0.
        for (int i = 0; i < coins; i++) RollingCurrencyController.Instance.RollCurrency(monster.Position, monster.RefCollider.Height, i == 0 ? gold : 0);
    }

    /// <summary>Takes everybody away. Nobody is paid for that.</summary>
    public void ClearMonsterAll()
    {
        Clear(MonsterBhList);
        ClearSpecialMonsterAll();
    }

    public void ClearSpecialMonsterAll() => Clear(SpecialMonsterBhList);

    private void Clear(List<CharacterBehaviour> monsters)
    {
        // The list is emptied before anybody dies, so that an OnSlain set off by ForceDie finds
        // nobody to pay for. The copy also keeps the loop whole whatever a death does to the list.
        CharacterBehaviour[] all = [.. monsters];
        monsters.Clear();
        foreach (var monster in all) World.Log.Guard(monster, static one => one.ForceDie());
    }

    protected override void WhenDestroyed()
    {
        foreach (var look in looks.Values) look.Release();
    }
}
