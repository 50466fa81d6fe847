namespace Emberwild.Game;

/// <summary>The player's lord in a fight. Strikes when the player asks for it, and pays for skills with mana.</summary>
public sealed class DragonLordBehaviour : CharacterBehaviour
{
    public static readonly Template Template = new("DragonLord", static () => Build(new DragonLordBehaviour()));

    private const float ActGap = 1, SecondGesture = 0.2f;

    private double nextAct;

    private DragonLordBehaviour() : base(isMonster: false) { }

    private DragonLord Lord => (DragonLord)CharData!;
    public DragonLordMana LordMana => Lord.Mana;

    /// <summary>By slot; a slot may be empty.</summary>
    public IReadOnlyList<LordDragonic?> LordSkillArray => Lord.DragonLordSkillArray;

    /// <summary>Whether the player may use strikes and skills now.</summary>
    public bool CanCastSkill { get; set; } = true;

    /// <summary>Strikes since they were last counted anew.</summary>
    public int NormalAttackCount { get; set; }

    public void InitData(DragonLord lord)
    {
        if (CharData is not null) return;
        CharData = lord;
        Info = ActorsData.Instance.Find(lord.Code);
        RefCollider.SetCapsule(Info.Radius, Info.Height);
        lord.SkillOpenCb += AddLordSkill;
        ApplyData();
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        if (CharData is not null) Lord.SkillOpenCb -= AddLordSkill;
    }

    public async Task<bool> InitSpine()
    {
        var data = await AssetLoader.LoadSkeletonDataByNameAsync(Lord.Code);
        if (data is null) return false;
        if (this.Exists())
        {
            RefSpine.Dress(data);
            ChangeAni("fly", loop: true);
        }
        data.Release();
        return true;
    }

    protected override void WhenEnabled() => nextAct = World.Clock.Now + ActGap;

    public override void Update()
    {
        base.Update();
        if (CurrentState == ECharacterState.Attack) LordMana.Regenerate(World.Clock.Delta * RefGameManager.GameSpeed);
        // A pause holds also what statuses do to the lord.
        if (RefGameManager.GameSpeed == 0) nextAct += World.Clock.Delta;
        else if (World.Clock.Now >= nextAct)
        {
            nextAct += ActGap;
            Act();
        }
    }

    protected override void Enter(ECharacterState state)
    {
        ChangeAni(state == ECharacterState.Travel ? "fly_fast" : "fly", loop: true);
        if (state == ECharacterState.Entry)
        {
            StartSkill();
            LordMana.EnableRegen();
        }
        if (state != ECharacterState.Wait) CanCastSkill = state == ECharacterState.Attack;
    }

    public override void StartSkill()
    {
        base.StartSkill();
        for (int slot = 0; slot < LordSkillArray.Count; slot++) AddLordSkill(slot);
        View?.SetDragonLord(this);
    }

    private void AddLordSkill(int slot)
    {
        if (LordSkillArray[slot] is { } skill) RefSkillController.AddLordSkill(skill);
    }

    /// <summary>Strikes the nearest enemy, if there is one.</summary>
    public void AttackDirectly()
    {
        if (Dead || !this.Exists()) return;
        using var nearest = RefGameManager.RefTargetManager.FindSkillTarget(ESkillTargetSelect.enemy_closest, this, 1);
        if (nearest is not { Count: > 0 }) return;
        nearest[0].RefDamageable.TakeDamageFromDirectAttack(Atk, this, BattleFieldConst.LordDirectAttack);
        DirectDragonic();
        NormalAttackCount++;
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.lord_atk, 1);
    }

    /// <summary>Against its name, true says that the skill in this slot is open.</summary>
    public bool LockLordSkill(int slot) => LordSkillArray[slot] is { Lock: false };

    /// <summary>Uses a skill and pays for it. False, and nothing is paid, when that isn't possible.</summary>
    public bool DoLordSkill(int slot)
    {
        if (Dead || !this.Exists() || HaveBuff(EBuffType.silence)) return false;
        if (RefSkillController.GetLordSkill(slot) is not { } skill || !LordMana.TryUse(LordSkillArray[slot]!.ManaCost)) return false;
        skill.RunWithVFX(Info.LordSkillVFXNameArray[slot]);
        DirectDragonic();
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.lord_skill, 1);
        return true;
    }

    /// <summary>One of two gestures.</summary>
    private void DirectDragonic()
    {
        if (!RefSpine.HasAnimation("skill01")) return;
        bool first = World.Looks.Share > SecondGesture;
        string gesture = first ? "skill01" : "skill02";
        int track = first ? 1 : 2;
        RefSpine.Play(gesture, loop: false, track);
        RefSpine.Figure!.MixOut(track, 0.5f, 0.8f * RefSpine.Figure.LengthOf(gesture));
    }

    protected override void OnDie()
    {
        Node.Active = false;
        RefGameManager.CheckDragonDead(lordDied: true);
    }
}
