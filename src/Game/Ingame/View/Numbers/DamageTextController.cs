/*
 * Takes a pooled text for each hit, heal or word, styles it by the type of damage and sends it to
 * a spot where other numbers cover it least. ShowIn has to come first: until then the pool is
 * null, and printing, updating and returning do nothing. After that UpdateController has to run
 * each frame, since it moves the texts and hands those whose time is up back to the pool.
 */
using System.Collections.Immutable;
using System.Numerics;

namespace Emberwild.Game;

/// <summary>Shows what hits and heals amount to. A fight without pictures prints nothing.</summary>
public sealed class DamageTextController : MonoSingleton<DamageTextController>
{
    /// <summary>Numbers don't leave the field's free part: below the stage's name, above the lord's plate.</summary>
    private const float Highest = -236, Lowest = 232, Margin = 10;

    private const float Scatter = 0.5f;

    /// <summary>Where a number goes when others are in its way, in widths and heights of its own.</summary>
    private static readonly ImmutableArray<Vector2> Ways =
    [
        new(0, 0), new(0, -1), new(0, 1), new(0.9f, -0.5f), new(-0.9f, -0.5f), new(0, -2),
        new(0.9f, 0.5f), new(-0.9f, 0.5f), new(0, 2), new(0.9f, -1.5f), new(-0.9f, -1.5f),
    ];

    private DamageTextPool? pool;
    private DamageFontInfo normal = null!, weak = null!, strong = null!, skill = null!, dot = null!, lord = null!, heal = null!;

    /// <summary>Prints into this from now on.</summary>
    public void ShowIn(Node layer)
    {
        var settings = ActorsData.Instance.Settings(nameof(DamageTextController));
        normal = DamageFontInfo.Read(settings["InfoNormal"]);
        weak = DamageFontInfo.Read(settings["InfoAttrWeak"]);
        strong = DamageFontInfo.Read(settings["InfoAttrStrong"]);
        skill = DamageFontInfo.Read(settings["InfoSkill"]);
        dot = DamageFontInfo.Read(settings["InfoDot"]);
        lord = DamageFontInfo.Read(settings["InfoLord"]);
        heal = DamageFontInfo.Read(settings["InfoHeal"]);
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
        // Zero or less goes to the overload for words, in the normal style whatever the type was.
        // Other amounts lose their fraction in the cast: 12.9 prints 12.
        if (amount <= 0) PrintDamageText(position, LocalizeText.Translate("Block"), EDamageType.Normal);
        else if (pool.Exists())
        {
            // The order matters: Pop sets the position that FreePlace starts from, Print sets the
            // size it measures with and the style that SetOut reads, and SetOut then overwrites
            // the position.
            var text = pool.Pop(position).Text;
            text.Print((long)amount, byLord && type == EDamageType.Normal ? lord : Style(type));
            text.SetOut(FreePlace(text));
        }
    }

    public void PrintDamageText(Vector2 position, string words, EDamageType type)
    {
        if (!pool.Exists()) return;
        var text = pool.Pop(position).Text;
        text.Print(words, Style(type));
        text.SetOut(FreePlace(text));
    }

    /// <summary>Near where it happens, with as little as possible of other numbers under it.</summary>
    private Vector2 FreePlace(DamageText text)
    {
        // How far the text's middle may lie from the centre: on a screen 720 wide, a text of 100
        // gets (720 - 100) / 2 - 10 = 300. A text wider than the screen gets 0, which keeps the
        // clamp's lower bound from passing its upper one.
        float aside = Math.Max(0, (World.Screen.Width - text.Size.X) / 2 - Margin);
        Vector2 wanted = text.Position + Field.Unit * new Vector2(World.Looks.Range(-Scatter, Scatter), World.Looks.Range(-Scatter, Scatter)), best = wanted;
        float least = float.MaxValue;
        foreach (var way in Ways)
        {
            Vector2 place = Vector2.Clamp(wanted + way * text.Size, new(-aside, Highest), new(aside, Lowest));
            float hidden = Hidden(text, place);
            // A tie keeps the earlier way, so the order of Ways is an order of preference; a later
            // one wins only by being less covered.
            if (hidden >= least) continue;
            best = place;
            least = hidden;
            if (hidden == 0) break;
        }
        return best;
    }

    /// <summary>
    /// Sums the areas that the shown texts would share with this one at that place. It compares
    /// goals, not positions, because a rising text is still on its way. Two texts of 60 by 20 whose
    /// middles are 40 and 5 apart share 20 by 15, so 300.
    /// </summary>
    private float Hidden(DamageText text, Vector2 place)
    {
        float sum = 0;
        var all = pool!.Pool;
        for (int i = 0; i < all.Count; i++)
        {
            if (all[i].InPool || all[i].Text == text) continue;
            Vector2 shared = (text.Size + all[i].Text.Size) / 2 - Vector2.Abs(place - all[i].Text.Goal);
            if (shared.X > 0 && shared.Y > 0) sum += shared.X * shared.Y;
        }
        return sum;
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
