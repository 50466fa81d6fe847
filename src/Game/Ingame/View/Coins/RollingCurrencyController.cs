using System.Numerics;

namespace Emberwild.Game;

/// <summary>
/// Lets what monsters drop fly to the player's counters; it is hers when it arrives. In a fight without pictures she has it at once.
/// </summary>
public sealed class RollingCurrencyController : MonoSingleton<RollingCurrencyController>, IUpdate
{
    private const string Coin = "IconSmallGold01";
    private const float ScatterPerUnit = 40, MostScatter = 200;

    private readonly EffectView home = new("CoinHome") { Waits = true };
    private RollingCurrencyPool? pool;

    /// <summary>The counters that gold, goods of the story book and goods of a festival fly to.</summary>
    public Widget? MoveTarget { get; set; }
    public Widget? TutoMoveTarget { get; set; }
    public Widget? CustomMoveTarget { get; set; }

    /// <summary>Lets them fly across this from now on.</summary>
    public void ShowIn(Canvas sky)
    {
        pool = sky.Add(new RollingCurrencyPool
        {
            Template = new Template(nameof(RollingCurrency), static () => new RollingCurrency()), Parent = sky,
            InitialPoolCount = ActorsData.Instance.Settings("Pools")["RollingCurrency"].AsInt,
        });
        pool.Initialize();
        sky.Children.Add(home);
    }

    /// <param name="size">the height of whoever drops it, in units of the field</param>
    public void RollCurrency(Vector2 position, float size, int gold)
    {
        if (gold > 0) VFXController.Instance.Trigger("CoinBurst", position, EAttr.None);
        Roll(position, size, new Drop(gold), Coin, MoveTarget);
    }

    /// <summary>For the eye only: the gold is in the purse already.</summary>
    /// <param name="from">a place on the screen</param>
    public void ShowCoins(Vector2 from, int count)
    {
        for (int i = 0; i < count && pool.Exists(); i++) Fly(from, MostScatter, default, Coin, MoveTarget);
    }

    public void CustomRoll(Vector2 position, float size, string sprite, int itemId, int count) =>
        Roll(position, size, new Drop(0, itemId, count), sprite, CustomMoveTarget);

    public void TutoRoll(Vector2 position, float size, string sprite, int itemId, int count) =>
        Roll(position, size, new Drop(0, itemId, count, OfStory: true), sprite, TutoMoveTarget);

    private void Roll(Vector2 position, float size, Drop drop, string sprite, Widget? target)
    {
        if (!pool.Exists() || MainCameraHolder.MainCamera is not { } camera)
        {
            drop.Credit();
            return;
        }
        Fly(camera.FieldToScreen(position), Math.Min(size * ScatterPerUnit, MostScatter), drop, sprite, target);
    }

    private void Fly(Vector2 from, float reach, Drop drop, string sprite, Widget? target)
    {
        Vector2 to = from + new Vector2(World.Looks.Range(-reach, reach), World.Looks.Range(-reach, reach));
        pool!.Pop().Icon.Roll(drop, sprite, from, to, World.Looks.Range(0.1f, 0.2f), target);
    }

    public void Update()
    {
        if (!pool.Exists()) return;
        for (int i = 0; i < pool.Pool.Count; i++)
        {
            var flying = pool.Pool[i];
            if (flying.InPool || flying.Icon.Move(World.Clock.Delta)) continue;
            Arrive(flying.Icon);
            flying.ReturnToPool();
            flying.Icon.Drop.Credit();
        }
    }

    private void Arrive(RollingCurrency icon)
    {
        icon.PunchTarget();
        if (home.Playing || !MainCameraHolder.IsSeen) return;
        home.Position = icon.Position;
        home.Play();
    }

    /// <summary>Whoever leaves now or saves has what is still on its way.</summary>
    public void CreditAll()
    {
        if (!pool.Exists()) return;
        foreach (var flying in pool.Pool)
        {
            if (flying.InPool) continue;
            flying.ReturnToPool();
            flying.Icon.Drop.Credit();
        }
    }
}
