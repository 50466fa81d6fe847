/*
 * Runs a dragon through a fight, from binding its data to sleeping on the field. InitData leads to
 * ApplyData, which rebuilds collider and launchers through SetBullet whenever the stored age no
 * longer matches the data, and InitSpine loads the figure apart from that. Two sets of launchers
 * share one muzzle node: those of the age, and power launchers that BulletLevel opens. State
 * changes reach Enter, which switches firing and picks the animation.
 */
namespace Emberwild.Game;

/// <summary>A dragon of the deck in a fight. One that falls sleeps on the field until the next wave.</summary>
public sealed class DragonBehaviour : CharacterBehaviour
{
    public static readonly Template Template = new("Dragon", static () => Build(new DragonBehaviour()));

    private readonly BulletPool bullets = new() { Template = Bullet.Template, PoolParent = EPoolParent.DragonBulletPool, InitialPoolCount = 24 };
    private List<Launcher> powerLaunchers = [];
    private Node? muzzle;
    private EEvolution age;

    private DragonBehaviour() : base(isMonster: false) { }

    /// <summary>1 while it gives everything.</summary>
    public int BulletLevel { get; private set; }

    private Dragon Dragon => (Dragon)CharData!;

    protected override void Wake() => Node.Add(bullets);

    public void InitData(Dragon dragon)
    {
        // A second call is ignored, so the object stays with the first dragon it was given.
        if (CharData is not null) return;
        CharData = dragon;
        Info = ActorsData.Instance.Find(dragon.Code);
        ApplyData();
    }

    /// <summary>One that has grown up meanwhile gets its new figure and shoots as befits its age.</summary>
    public override void ApplyData()
    {
        base.ApplyData();
        // No muzzle means no launchers yet, so the first call goes on to SetBullet whatever the
        // age is.
        if (muzzle is not null && age == Dragon.Evol) return;
        SetBullet();
        // Only a dragon already dressed is dressed again here; the new launchers work at once
        // while the new figure is still loading.
        if (RefSpine.Figure is not null) _ = InitSpine();
    }

    /// <summary>False when there is no such figure.</summary>
    public async Task<bool> InitSpine()
    {
        var data = await AssetLoader.LoadSkeletonDataAsync(Dragon.Code, (int)Dragon.Evol);
        if (data is null) return false;
        // The dragon may have been destroyed during the await, so it is touched only if it still
        // exists, while the data is released either way.
        if (this.Exists())
        {
            RefSpine.Dress(data, ActorsData.Instance.DragonSize(Dragon.Evol).Size);
            muzzle!.Position = RefSpine.Muzzle;
            Animate();
        }
        data.Release();
        return true;
    }

    /// <summary>Takes up the launchers of its age.</summary>
    public void SetBullet()
    {
        age = Dragon.Evol;
        var (radius, height, _) = ActorsData.Instance.DragonSize(age);
        RefCollider.SetCapsule(radius, height);
        muzzle?.Destroy();
        muzzle = new Node("Muzzle") { Position = RefSpine.Muzzle };
        var launchers = AddLaunchers(muzzle, Info.LaunchersOf(age), bullets);
        // Only the first launcher reports to Act, so launchers that shoot together don't each
        // count as an act.
        if (launchers.Count > 0) launchers[0].FireCb = Act;
        powerLaunchers = AddLaunchers(muzzle, Info.HatchlingBullet, bullets);
        LauncherArray = [.. launchers, .. powerLaunchers];
        Node.Children.Add(muzzle);
        // Fresh launchers know neither the power level nor the state, so both are applied again.
        SetBulletPower(BulletLevel > 0);
        SetFiring(CurrentState == ECharacterState.Attack);
    }

    private void SetBulletPower(bool on)
    {
        foreach (var launcher in powerLaunchers) launcher.InValidFire = !on;
    }

    /// <summary>Lets all its launchers begin anew, with those for this level.</summary>
    public void SetBulletLevel(int level)
    {
        BulletLevel = level;
        SetBulletPower(level > 0);
        // Off and on again makes them start over; outside Attack they simply stay off.
        SetFiring(false);
        SetFiring(CurrentState == ECharacterState.Attack);
    }

    /// <summary>
    /// Closes the power launchers without restarting the others, which SetBulletLevel(0) would do.
    /// </summary>
    public void DragonPowerOff()
    {
        BulletLevel = 0;
        SetBulletPower(false);
    }

    protected override void Enter(ECharacterState state)
    {
        SetFiring(state == ECharacterState.Attack);
        Animate();
        if (state == ECharacterState.Entry) StartSkill();
        if (state == ECharacterState.Attack) ShowDetailInfo = false;
    }

    /// <summary>Those who sleep are pale and slow.</summary>
    private void Animate()
    {
        if (RefSpine.Figure is { } figure) figure.Opacity = figure.Speed = Dead ? 0.5f : 1;
        // Dead is asked before the state, because a fallen dragon is put into Wait and would
        // otherwise get "fly".
        ChangeAni(Dead ? "sleep" : CurrentState switch { ECharacterState.Entry => "idle", ECharacterState.Travel => "fly_fast", _ => "fly" }, loop: true);
    }

    public override void CastSkill(string skillName)
    {
        base.CastSkill(skillName);
        View?.ShowSkillInfo(Dragon, skillName);
    }

    protected override void OnDie()
    {
        RefDamageable.EnableInvulnerability();
        ChangeState(ECharacterState.Wait);
        Animate();
        RefGameManager.CheckDragonDead(lordDied: false);
    }

    public override void ClearBulletPool() => bullets.ClearPool();
}
