/*
 * Plays a monster or boss from a pool, which is given a new identity by InitData each time it
 * returns. Shots follow the figure: its "fire" event leads to Fire, which opens the launchers of
 * the boss's script or lets the single launcher of an ordinary monster shoot. Death runs from
 * OnDie to LeaveFight, and either the end of the dying animation or its absence leads to Leave.
 * InitData has to come before SetBulletPool, PrepareSkill and InitSpine, as they use the data it
 * sets.
 */
namespace Emberwild.Game;

/// <summary>A monster or a boss in a fight. The same object serves one after the other.</summary>
public sealed class MonsterBehaviour : CharacterBehaviour
{
    public static readonly Template Common = new("MonsterCommon", static () => Build(new MonsterBehaviour(isBoss: false)));
    public static readonly Template AnyBoss = new("Boss", static () => Build(new MonsterBehaviour(isBoss: true)));

    private const string Dying = "dying";
    private const float ManaChance = 0.5f;
    private const int HealthTrack = 1, Quarters = 4;

    private readonly Node muzzle = new("Muzzle");
    /// <summary>
    /// How many quarters the figure shows as lost, 0 to 3.
    /// </summary>
    private int lostQuarters;

    private MonsterBehaviour(bool isBoss) : base(isMonster: true)
    {
        // Boss is derived from this player, so the kind is fixed for the object's whole life,
        // however often it is reused.
        if (isBoss) RefPatternPlayer = new AttackPatternPlayer(this);
        // Subscribed here and not in InitData, so reuse doesn't pile up handlers.
        RefSpine.Happened += signal => { if (signal.Event == "fire") Fire(); };
        RefSpine.Completed += signal => { if (Dead && signal.Animation == Dying) Leave(); };
    }

    /// <summary>It was slain.</summary>
    public event Action<MonsterBehaviour>? OnDieEvent;

    /// <summary>Takes it off the field, to come again as another one. Set by its pool.</summary>
    public Action? ReturnToPool { get; set; }

    /// <summary>Only a boss follows a script.</summary>
    public AttackPatternPlayer? RefPatternPlayer { get; }
    public bool Boss => RefPatternPlayer is not null;

    private Monster Monster => (Monster)CharData!;

    protected override void Wake()
    {
        Node.Children.Add(muzzle);
        if (RefPatternPlayer is not null) Node.Add(RefPatternPlayer);
    }

    /// <summary>Makes it another one.</summary>
    public void InitData(MonsterInfo row)
    {
        // The object may come back from an earlier death, so what that left behind is undone here.
        Dead = false;
        CharData = new Monster(row, 0);
        Info = ActorsData.Instance.Find(row.code);
        Speed = Info.Speed;
        RefCollider.SetCapsule(Info.Radius, Info.Height);
        RefCollider.Enabled = true;
        RefDamageable.DamagedCnt = 0;
        // On first use there is no launcher yet and SetBulletPool makes it; on reuse the old
        // launcher stays and only takes the new shot.
        if (LauncherArray.Count > 0) LauncherArray[0].Info = Info.Launcher!;
        ApplyData();
    }

    /// <summary>Ordinary monsters share their shots.</summary>
    public void SetBulletPool(BulletPool pool)
    {
        // The launcher only starts the attack animation through BeginAttack; the volley leaves
        // later, when the "fire" event comes.
        var launcher = new BulletLauncher(Info.Launcher!) { BeginAttack = AttackAnimation, FireCb = Act };
        launcher.SetOwner(this, pool);
        muzzle.Add(launcher);
        LauncherArray = [launcher];
    }

    public void PrepareSkill(int difficulty) => Monster.InitSkills(difficulty);

    public bool InitSpine(FigureData data, bool useSkin)
    {
        if (CharData is null) return false;
        RefSpine.Dress(data);
        if (useSkin) _ = RefSpine.Figure!.SetSkin(Monster.AttrStr);
        muzzle.Position = RefSpine.Muzzle;
        // Clears at once the lost pieces an earlier boss left on this track, to match the count
        // set to 0 below.
        RefSpine.Figure!.MixOut(HealthTrack, seconds: 0);
        lostQuarters = 0;
        ChangeAni(Boss ? "fly" : "idle", loop: true);
        return true;
    }

    private void AttackAnimation()
    {
        ChangeAni("attack", loop: false);
        RefSpine.Queue("idle", loop: true);
    }

    /// <summary>Its movement came to the point where the shots leave.</summary>
    private void Fire()
    {
        if (Dead) return;
        // An ordinary monster shoots only if its launcher is still firing, as firing may have been
        // switched off since the movement began.
        if (RefPatternPlayer is not null) RefPatternPlayer.Fire();
        else if (LauncherArray is [BulletLauncher { FireState: true } launcher]) launcher.Volley();
    }

    public override void Update()
    {
        base.Update();
        // Nobody else moves those who are no longer in the fight.
        if (Dead) UpdateSpine(World.Clock.Delta * RefGameManager.GameSpeed);
        else if (Boss) ShowHealth();
    }

    /// <summary>Some bosses lose a piece with each quarter of their health, and get it back when they heal.</summary>
    private void ShowHealth()
    {
        // At HpRate 0.4 this is 0.6 * 4 = 2.4, so 2. At 0 it would be 4, but the cap keeps it at
        // 3.
        int lost = Math.Min((int)((1 - HpRate) * Quarters), Quarters - 1);
        if (lost == lostQuarters) return;
        // Only the newest count is played: a blow from 0 to 2 plays "lose2" alone, and healing
        // from 3 to 2 plays "regain2".
        string change = (lost > lostQuarters ? "lose" : "regain") + lost;
        if (RefSpine.HasAnimation(change)) RefSpine.Play(change, loop: false, HealthTrack);
        lostQuarters = lost;
    }

    protected override void OnDie()
    {
        // The finally takes the monster out of the fight even if a listener throws.
        try { if (CountsAsKill) OnDieEvent?.Invoke(this); }
        finally { LeaveFight(); }
    }

    private void LeaveFight()
    {
        RefSkillController.RemoveSkillAll();
        RefBuffController.RemoveBuffAll();
        SetFiring(false);
        RefPatternPlayer?.StopPattern();
        RefPatternPlayer?.BulletClear();
        // The chance is drawn only when the bonus is there, and it doesn't depend on CountsAsKill.
        if (BonusManager.Instance.GetBonusValue(EBonusType.lord_mana_kill_regen) > 0 && World.Random.Share < ManaChance)
            RefGameManager.RefTargetManager.Lord?.LordMana.AddMana(1);
        if (CountsAsKill) CountKill();
        // With a dying animation, Leave waits for the Completed handler set in the constructor;
        // otherwise it happens now.
        if (CountsAsKill && RefSpine.HasAnimation(Dying)) ChangeAni(Dying, loop: false);
        else Leave();
    }

    private void Leave()
    {
        if (ReturnToPool is not null) ReturnToPool();
        else Node.Active = false;
    }

    private void CountKill()
    {
        var (quests, side) = (QuestTracker.Instance, RefGameManager.SideStage);
        // A side stage names its own counter for bosses; if it names none, the boss isn't counted
        // as one.
        if (Boss && (side is null ? QuestBehaviour.slain_boss : side.BossCounter) is { } ofBosses) quests.AddQuestCount(ofBosses, 1);
        // Bosses count here too, so on the main way a boss in a fire land adds to slain_boss,
        // slain_monster and slain_monster_fire.
        quests.AddQuestCount(QuestBehaviour.slain_monster, 1);
        if (side is not null) return;
        // Goes by the attribute of the stage, not that of the monster.
        QuestBehaviour? ofLand = StagesData.Instance.CurrStageAttr switch
        {
            EAttr.Earth => QuestBehaviour.slain_monster_earth,
            EAttr.Water => QuestBehaviour.slain_monster_water,
            EAttr.Fire => QuestBehaviour.slain_monster_fire,
            EAttr.Wind => QuestBehaviour.slain_monster_wind,
            EAttr.Light => QuestBehaviour.slain_monster_light,
            EAttr.Dark => QuestBehaviour.slain_monster_dark,
            _ => null,
        };
        if (ofLand is not null) quests.AddQuestCount(ofLand.Value, 1);
    }
}
