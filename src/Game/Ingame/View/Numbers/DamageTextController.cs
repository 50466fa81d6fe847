using System.Numerics;

namespace Emberwild.Game;

/// <summary>Shows what hits and heals amount to. A fight without pictures prints nothing.</summary>
public sealed class DamageTextController : MonoSingleton<DamageTextController>
{
    private DamageTextPool? pool;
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
        else if (pool.Exists()) pool.Pop(position).Text.Print((long)amount, byLord && type == EDamageType.Normal ? lord : Style(type));
    }

    public void PrintDamageText(Vector2 position, string text, EDamageType type)
    {
        if (pool.Exists()) pool.Pop(position).Text.Print(text, Style(type));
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
