using System.Numerics;

namespace Emberwild.Game;

/// <summary>
/// Knows whom attacks and buffs reach. Enemies and allies are those of whoever asks.
/// The lists it answers with are copies, so nobody is missed when somebody falls meanwhile.
/// </summary>
/// <param name="dragons">The player's side, the lord among them. The list itself, as it changes.</param>
public sealed class TargetManager(IReadOnlyList<CharacterBehaviour> dragons, IReadOnlyList<CharacterBehaviour> monsters)
{
    private readonly Stack<TargetList> free = [];
    private readonly RandomSource random = new(1);

    public DragonLordBehaviour? Lord
    {
        get
        {
            for (int i = 0; i < dragons.Count; i++) if (dragons[i] is DragonLordBehaviour lord) return lord;
            return null;
        }
    }

    /// <summary>Below 1, the picks follow from the seed of the world.</summary>
    public void SetRandomSeed(int seed) => random.Reseed(seed < 1 ? World.Current.Random.Next() : (ulong)seed);

    /// <summary>None when the skill aims at nobody.</summary>
    public TargetList? FindSkillTarget(ESkillTargetSelect kind, CharacterBehaviour caster, int count) => kind switch
    {
        ESkillTargetSelect.enemy_random => Random(Enemies(caster), count, random),
        ESkillTargetSelect.enemy_closest => Closest(Enemies(caster), caster, count),
        ESkillTargetSelect.enemy_all => Living(Enemies(caster)),
        ESkillTargetSelect.ally_random => Random(Allies(caster), count, random),
        ESkillTargetSelect.ally_hp_low => Least(Allies(caster), count, static (one, _) => one.RefDamageable.CurrentHp, caster),
        ESkillTargetSelect.ally_all => Living(Allies(caster)),
        ESkillTargetSelect.ally_closest => Closest(Allies(caster), caster, count),
        ESkillTargetSelect.self => Only(caster),
        _ => null,
    };

    /// <param name="targets">Those whom the skill itself aimed at.</param>
    public TargetList? FindBuffTarget(
        ESkillTarget kind, CharacterBehaviour caster, CharacterBehaviour? attacker, IReadOnlyList<CharacterBehaviour>? targets, int count) => kind switch
    {
        ESkillTarget.self => Only(caster),
        ESkillTarget.attacker => Only(attacker),
        ESkillTarget.target => targets is null ? null : Living(targets),
        ESkillTarget.ally_all => Living(Allies(caster)),
        ESkillTarget.enemy_all => Living(Enemies(caster)),
        ESkillTarget.ally_closest => Closest(Allies(caster), caster, count),
        ESkillTarget.enemy_closest => Closest(Enemies(caster), caster, count),
        ESkillTarget.ally_random => Random(Allies(caster), count, random),
        _ => Undefined(kind),
    };

    /// <summary>Whom a shot flies to. Sparks that only the eye follows don't change what chance brings to the fight.</summary>
    public CharacterBehaviour? FindBulletTarget(LauncherInfo shot, CharacterBehaviour owner)
    {
        if (shot.TargetSearchType == EBulletTargetSearch.None) return null;
        var chance = shot.MakesSparks ? World.Current.Looks : random;
        using var found = shot.TargetSearchType == EBulletTargetSearch.Close ? Closest(Enemies(owner), owner, 1) : Random(Enemies(owner), 1, chance);
        return found.Count > 0 ? found[0] : null;
    }

    /// <summary>All others of the same side within a distance, whose square is given.</summary>
    public TargetList FindAroundTarget(float squared, CharacterBehaviour centre)
    {
        var found = New();
        var side = Allies(centre);
        for (int i = 0; i < side.Count; i++)
            if (side[i] != centre && Vector2.DistanceSquared(side[i].Position, centre.Position) <= squared) found.Add(side[i]);
        return found;
    }

    public int GetCountOfHaveBuff(EBuffType type, bool ofMonsters)
    {
        var side = ofMonsters ? monsters : dragons;
        int count = 0;
        for (int i = 0; i < side.Count; i++) if (side[i].HaveBuff(type)) count++;
        return count;
    }

    private IReadOnlyList<CharacterBehaviour> Enemies(CharacterBehaviour of) => of.IsMonster ? dragons : monsters;
    private IReadOnlyList<CharacterBehaviour> Allies(CharacterBehaviour of) => of.IsMonster ? monsters : dragons;

    private TargetList New() => free.TryPop(out var list) ? list : new TargetList(free);

    private TargetList Only(CharacterBehaviour? one)
    {
        var list = New();
        if (one is { Dead: false }) list.Add(one);
        return list;
    }

    private TargetList Living(IReadOnlyList<CharacterBehaviour> side)
    {
        var list = New();
        for (int i = 0; i < side.Count; i++) if (!side[i].Dead) list.Add(side[i]);
        return list;
    }

    private TargetList Random(IReadOnlyList<CharacterBehaviour> side, int count, RandomSource chance)
    {
        var list = Living(side);
        for (int i = 0; i < Math.Min(count, list.Count - 1); i++)
        {
            int j = chance.Range(i, list.Count);
            (list[i], list[j]) = (list[j], list[i]);
        }
        return Cut(list, count);
    }

    private TargetList Closest(IReadOnlyList<CharacterBehaviour> side, CharacterBehaviour to, int count) =>
        Least(side, count, static (one, to) => Vector2.DistanceSquared(one.Position, to.Position), to);

    /// <summary>Sorts only as many as are asked for. Equals keep their order.</summary>
    private TargetList Least(IReadOnlyList<CharacterBehaviour> side, int count,
        Func<CharacterBehaviour, CharacterBehaviour, float> measure, CharacterBehaviour asking)
    {
        var list = Living(side);
        for (int i = 0; i < Math.Min(count, list.Count); i++)
        {
            int least = i;
            for (int j = i + 1; j < list.Count; j++) if (measure(list[j], asking) < measure(list[least], asking)) least = j;
            var found = list[least];
            for (int j = least; j > i; j--) list[j] = list[j - 1];
            list[i] = found;
        }
        return Cut(list, count);
    }

    private static TargetList Cut(TargetList list, int count)
    {
        count = Math.Max(0, count);
        if (list.Count > count) list.RemoveRange(count, list.Count - count);
        return list;
    }

    private static TargetList? Undefined(ESkillTarget kind)
    {
        World.Current.Log.Warn($"Undefined buff target type : {kind}");
        return null;
    }
}
