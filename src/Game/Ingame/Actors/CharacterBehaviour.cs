using System.Numerics;

namespace Emberwild.Game;

/// <summary>
/// Somebody on the field: a dragon, the lord or a monster. Binds the record of a character to what it does in a fight.
/// Its node lies in the coordinates of the field, below nodes that are themselves unmoved.
/// </summary>
public abstract class CharacterBehaviour : Component, IUpdate, IFighter
{
    public const string DragonTag = "Dragon", MonsterTag = "Monster";

    /// <summary>The share of health below which somebody will soon be asleep.</summary>
    private const float Tired = 0.4f;

    private Vector2 moveTo;
    private Action? arrived;
    private bool showDetailInfo;

    protected CharacterBehaviour(bool isMonster)
    {
        IsMonster = isMonster;
        RefDamageable = new Damageable(this);
        RefBuffController = new BuffController(this);
        RefSkillController = new SkillController(this);
        RefDamageable.OnTakeDamage += OnHit;
        RefDamageable.OnDie += _ => Fall();
    }

    /// <summary>The fight it is in, given by whoever makes it.</summary>
    public IBattle RefGameManager { get; set; } = null!;

    public Collider RefCollider { get; } = new();
    public Damageable RefDamageable { get; }
    public BuffController RefBuffController { get; }
    public SkillController RefSkillController { get; }
    public ActorFigure RefSpine { get; } = new();
    public StatRates BuffStatusRate { get; } = new();

    /// <summary>What it shoots with. The first one sets the pace of its acts.</summary>
    public IReadOnlyList<Launcher> LauncherArray { get; protected set; } = [];

    public ICharacterStatusUI? CharStatUI { get; private set; }

    public Character? CharData { get; protected set; }
    public ActorInfo Info { get; protected set; } = null!;
    public bool IsMonster { get; }
    public bool Dead { get; protected set; }

    /// <summary>Units of the field a second.</summary>
    public float Speed { get; set; } = 1;
    public bool IsMoving { get; private set; }

    /// <summary>Where it goes, or went last.</summary>
    public Vector2 Goal => moveTo;

    /// <summary>Off while the game itself takes somebody away: nobody gains by that.</summary>
    public bool CountsAsKill { get; private set; } = true;

    public ECharacterState? CurrentState { get; private set; }

    public float Atk => (CharData?.Stat.Atk ?? 0) * BuffStatusRate.AtkRate;
    public float Def => (CharData?.Stat.Def ?? 0) * BuffStatusRate.DefRate;

    /// <summary>At full health.</summary>
    public float Hp => CharData?.Stat.Hp ?? 0;
    public float HpRate => RefDamageable.HpRatio;

    /// <summary>Asleep, or soon.</summary>
    public bool IsTired => Dead || HpRate < Tired;
    public EAttr Attr => CharData?.Attr ?? EAttr.None;

    public Vector2 Position => Node.Position;

    /// <summary>Where its status bar hangs.</summary>
    public Vector2 RefStatusUIPosition => Position + new Vector2(0, RefSpine.Height / 2) + ActorsData.Instance.StatusUIPosition;

    /// <summary>Effects of its skills: where they strike, and on itself.</summary>
    public string VFXSkill => Info.VFXSkill;

    /// <summary>Shows its name and level, and the numbers of what it does.</summary>
    public bool ShowDetailInfo
    {
        get => showDetailInfo;
        set
        {
            if (showDetailInfo == value) return;
            showDetailInfo = value;
            CharStatUI?.ShowDetailInfo(value);
        }
    }

    internal IBattleView? View => World.Find<IBattleView>();

    /// <summary>Makes the node that carries it, with all that belongs to it.</summary>
    protected static Node Build(CharacterBehaviour actor) => new()
    {
        Tag = actor.IsMonster ? MonsterTag : DragonTag,
        Components = { actor.RefCollider, actor, actor.RefDamageable, actor.RefBuffController, actor.RefSkillController },
        Children = { actor.RefSpine },
    };

    /// <summary>Entering the state it is in changes nothing.</summary>
    public void ChangeState(ECharacterState state)
    {
        if (CurrentState == state) return;
        CurrentState = state;
        Enter(state);
    }

    protected virtual void Enter(ECharacterState state) { }

    /// <summary>Takes over the values of its character, in full health.</summary>
    public virtual void ApplyData() => RefDamageable.SetCharData(CharData);

    public bool HaveBuff(EBuffType type) => RefBuffController.HaveBuff(type);
    public bool HaveSkill(int skillId) => RefSkillController.HaveSkill(skillId);
    public void AddSkill(CharacterSkill skill) => RefSkillController.AddSkill(skill);
    public void AddSkill(int skillId, int level) => RefSkillController.AddSkill(skillId, level);
    public void RemoveSkill(int skillId) => RefSkillController.RemoveSkill(skillId);

    /// <summary>Each volley is an act, so is each step of a boss and each second of the lord: skills may strike, statuses work.</summary>
    public void Act()
    {
        RefSkillController.OnAct();
        RefBuffController.OnAct();
    }

    public void OnStartWave() => RefSkillController.Invoke(ESkillCondition.start_wave);
    public void OnStartStage() => RefSkillController.Invoke(ESkillCondition.start_stage);
    public virtual void StartSkill() => RefSkillController.InitSkill(CharData!.SkBucket);

    public void SetFiring(bool on)
    {
        for (int i = 0; i < LauncherArray.Count; i++) LauncherArray[i].SetFireState(on);
    }

    /// <summary>Hangs launchers onto a node at the muzzle.</summary>
    public List<Launcher> AddLaunchers(Node at, IReadOnlyList<LauncherInfo> infos, BulletPool shots)
    {
        List<Launcher> launchers = [.. infos.Select(Launcher.Make)];
        foreach (var launcher in launchers)
        {
            launcher.SetOwner(this, shots);
            at.Add(launcher);
        }
        return launchers;
    }

    /// <summary>Takes the shots out of the world that are its own.</summary>
    public virtual void ClearBulletPool() { }

    /// <summary>Shows that it uses a skill.</summary>
    public virtual void CastSkill(string skillName) => Show(Info.VFXSkillCast);

    public void ChangeAni(string name, bool loop) => RefSpine.Play(name, loop);

    /// <summary>Goes straight to a place at its speed. The dead stay where they are.</summary>
    public void SetMove(Vector2 target, Action? onComplete = null)
    {
        if (Dead) return;
        (moveTo, arrived, IsMoving) = (target, onComplete, true);
    }

    public void InitStatusUI()
    {
        CharStatUI?.ReturnToPool();
        CharStatUI = View?.Assign(this);
        CharStatUI?.InitializeHpBar(RefDamageable.CurrentHp);
    }

    /// <summary>Plays an effect on it, in the colours of whoever acts.</summary>
    internal void Show(string effect, EAttr? attr = null)
    {
        if (effect.Length > 0) View?.Trigger(effect, Position, attr ?? Attr, this);
    }

    /// <summary>Moves its figure on. Shots hang on that, so it happens also when nothing is drawn.</summary>
    public void UpdateSpine(float seconds)
    {
        try { RefSpine.Figure?.Advance(seconds); }
        catch (Exception e) { GiveUp(e); }
    }

    public virtual void Update()
    {
        if (IsMoving) Walk(Speed * World.Clock.Delta);
    }

    private void Walk(float step)
    {
        Vector2 way = moveTo - Position;
        float left = way.Length();
        if (left > step && step > 0)
        {
            Node.Position += way * (step / left);
            return;
        }
        Node.Position = moveTo;
        IsMoving = false;
        arrived?.Invoke();
    }

    public void Die() => Fall();

    /// <summary>Takes it away without anybody gaining by it.</summary>
    public void ForceDie()
    {
        CountsAsKill = false;
        try { Fall(); }
        finally { CountsAsKill = true; }
    }

    /// <summary>Once: whoever is hurt by its fall may hurt it in turn.</summary>
    private void Fall()
    {
        if (Dead) return;
        Dead = true;
        IsMoving = false;
        RefCollider.Enabled = false;
        try
        {
            ShowDetailInfo = false;
            CharStatUI?.ReturnToPool();
            CharStatUI = null;
            if (CountsAsKill) RefBuffController.OnDie();
        }
        finally { OnDie(); }
    }

    /// <summary>An error costs the fight no more than whom it hit.</summary>
    internal void GiveUp(Exception cause)
    {
        World.Log.Error($"{CharData?.Code} can't go on fighting", cause);
        Fall();
    }

    /// <summary>What its fall means for its kind.</summary>
    protected abstract void OnDie();

    /// <summary>Up again and in full health.</summary>
    public void Revive()
    {
        Dead = false;
        RefCollider.Enabled = true;
        Node.Active = true;
        RefDamageable.DisableInvulnerability();
        RefDamageable.SetHealthMax();
        InitStatusUI();
        ChangeState(ECharacterState.Entry);
    }

    private void OnHit(float damage, Damageable damageable)
    {
        if (damageable.CurrentHp > 0) RefSpine.Flash();
    }

    protected override void WhenDestroyed() => RefSpine.Figure?.Dispose();

    public string PrintStatus() => string.Create(Numbers.Culture,
        $"Lv.{CharData?.Lv}\nRank.{CharData?.Rank}\nEvol.{CharData?.Evol}\n{CharData?.Stat.Atk:F2}/{CharData?.Stat.Def:F2}/{CharData?.Stat.Hp:F2}");
}
