using System.Numerics;

namespace Emberwild.Game;

/// <summary>Shows what hits and heals amount to. A fight without pictures prints nothing.</summary>
public sealed class DamageTextController : MonoSingleton<DamageTextController>
{
    private const double Together = 0.25;
    private const float Near = 2, LineHeight = 1;
    private const int MostStacked = 4;

    private DamageTextPool? pool;
    private (Vector2 Place, double Time) latest = (default, double.NegativeInfinity);
    private int stacked;
    private DamageFontInfo normal = null!, weak = null!, strong = null!, skill = null!, dot = null!, lord = null!, heal = null!;

    /// <summary>Prints into this from now on.</summary>
    public void ShowIn(Node layer)
    {
        var settings = ActorsData.Instance.Settings(nameof(DamageTextController));
        DamageFontInfo[] all = [.. new[] { "Normal", "AttrWeak", "AttrStrong", "Skill", "Dot", "Lord", "Heal" }.Select(kind => DamageFontInfo.Read(settings["Info" + kind]))];
        (normal, weak, strong, skill, dot, lord, heal) = (all[0], all[1], all[2], all[3], all[4], all[5], all[6]);
        pool = layer.Add(new DamageTextPool
        {
            Template = new Template(nameof(DamageText), static () => new DamageText()), Parent = layer,
            InitialPoolCount = ActorsData.Instance.Settings("Pools")["DamageText"].AsInt,
        });
        pool.Initialize();
    }

    /// <summary>An amount of nothing was blocked.</summary>
    public void PrintDamageText(Vector2 position, float amount, EDamageType type, bool byLord = false)
    {
        if (amount <= 0) PrintDamageText(position, LocalizeText.Translate("Block"), EDamageType.Normal);
        else if (pool.Exists()) pool.Pop(Above(position)).Text.Print((long)amount, byLord && type == EDamageType.Normal ? lord : Style(type));
    }

    public void PrintDamageText(Vector2 position, string text, EDamageType type)
    {
        if (pool.Exists()) pool.Pop(Above(position)).Text.Print(text, Style(type));
    }

    /// <summary>Numbers that come together at one place stand above each other.</summary>
    private Vector2 Above(Vector2 position)
    {
        bool together = World.Clock.Now - latest.Time < Together && Vector2.Distance(position, latest.Place) < Near;
        stacked = together ? (stacked + 1) % MostStacked : 0;
        latest = (together ? latest.Place : position, World.Clock.Now);
        return position + new Vector2(0, stacked * LineHeight);
    }

    private DamageFontInfo Style(EDamageType type) => type switch
    {
        EDamageType.AttrWeak or EDamageType.AttrSuperWeak => weak,
        EDamageType.AttrStrong or EDamageType.AttrSuperStrong => strong,
        EDamageType.Skill => skill,
        EDamageType.Dot => dot,
        EDamageType.Heal => heal,
        _ => normal,
    };

    /// <summary>Once a frame.</summary>
    public void UpdateController()
    {
        if (!pool.Exists()) return;
        var all = pool.Pool;
        for (int i = 0; i < all.Count; i++)
            if (!all[i].InPool && !all[i].Text.UpdateText(World.Clock.Delta)) all[i].ReturnToPool();
    }

    public void ReturnToPoolAll()
    {
        if (pool.Exists()) pool.ReturnToPoolAll();
    }
}
