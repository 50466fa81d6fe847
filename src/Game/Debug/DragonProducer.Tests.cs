/*
 * Makes fighters from table rows and given levels instead of the player's possessions. Dragons for
 * a test and for the analyser both pass through Raise, which sets level, equipment, parts and
 * skills before MakeDragon gets the result. The analyser's game player awaits the lord first and
 * then the dragons, before any wave is loaded.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>Fighters that the player doesn't own, for developers.</summary>
public sealed partial class DragonProducer
{
    private const int AnalysedLordSkills = 3;

    public IReadOnlyList<TestDragon> TestDragonArray { get; set; } = [];
    public bool TestDragonInvincible { get; set; }

    /// <summary>0 leaves the lord as he is.</summary>
    public int TestDragonLordLv { get; set; }

    /// <summary>
    /// An unknown code fails here, before a dragon is made. Lists left out count as empty, and the
    /// place is zero.
    /// </summary>
    private Task<DragonBehaviour?> MakeTestDragon(TestDragon test)
    {
        var row = DragonsData.Instance.FindDragonInfoByCode(test.code) ?? throw new ArgumentException($"There is no dragon {test.code}.");
        return MakeDragon(Raise(row, test.lv, test.evolution, test.elite, test.partsLvs ?? [], test.equipment, test.skills ?? []), Vector2.Zero);
    }

    /// <summary>
    /// Number 0 marks an empty place and is skipped. The others are started together, and the task
    /// ends when all are done.
    /// </summary>
    public Task LoadDragonForAnalyser(IEnumerable<AnalyserDragon> dragons) => Task.WhenAll(
        from one in dragons
        where one.did != 0
        let row = DragonsData.Instance.DragonInfoDic[one.did]
        select MakeDragon(Raise(row, one.lv, one.evolution, one.elite, one.partsLvs, one.equipment, one.skills), one.initPos));

    private static Dragon Raise(DragonInfo row, int level, EEvolution age, int elite, int[] parts, int equipment, AnalyserSkill[] skills)
    {
        // MakeEquipment gets 0 when there is none to wear.
        var dragon = new Dragon(row) { Lv = level, Evol = age, Elite = elite, Equipment = EquipmentsData.Instance.MakeEquipment(equipment) };
        // The list may be shorter than PartsLvs, and the other parts then keep their levels; a
        // longer one throws.
        parts.CopyTo(dragon.PartsLvs, 0);
        // Must come before Teach, so that it can't overwrite given skill levels. UpdateStats comes
        // last, when equipment, parts and skills are settled.
        dragon.RefreshSkillLevels();
        if (skills.Length > 0) Teach(dragon.SkBucket.Skills, skills);
        dragon.UpdateStats();
        return dragon;
    }

    private static void Teach(CharacterSkill[] slots, AnalyserSkill[] skills)
    {
        // Empties all slots first: with two skills for four slots, the last two would otherwise
        // keep the dragon's own.
        foreach (var slot in slots) slot.Set(0, 0);
        // Zip ends with the shorter side, so skills beyond the last slot are left out.
        foreach (var (slot, skill) in slots.Zip(skills))
        {
            slot.Set(skill.skillId, skill.skillLv);
            slot.Unlock();
        }
    }

    public async Task LoadDragonLordForAnalyser(AnalyserLord analysed)
    {
        var row = DragonLordsData.Instance.DragonLordInfoDic[analysed.dlid];
        var lord = new DragonLord(row, analysed.lv) { Elite = analysed.elite, Equipment = EquipmentsData.Instance.MakeEquipment(analysed.equipment) };
        lord.UpdateStats();
        // Take comes first, so a slot of another kind among the first three is passed over and not
        // replaced by a later one.
        foreach (var dragonic in lord.DragonLordSkillArray.Take(AnalysedLordSkills).OfType<LordDragonic>())
        {
            dragonic.CharSkill.Unlock();
            // Matches by skill number, not by place. A skill that isn't listed is unlocked all the
            // same and keeps its level; if one is listed twice, the last level holds.
            foreach (var known in analysed.skills) if (known.skillId == dragonic.SkId) dragonic.CharSkill.SkLv = known.skillLv;
        }
        await MakeLord(lord);
    }
}
