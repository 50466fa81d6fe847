/*
 * Supplies the monsters that aren't bosses, and makes the records for the boss chapter too through
 * Describe.
 */
namespace Emberwild.Game;

public sealed class UIDictionaryMonster() : UIDictionarySorted(nameof(UIDictionaryMonster),
    T("UI/Dictionary_Monsters"), static () => new UIDictionaryMonsterItem(), UIDictionaryMonsterDetail.Template)
{
    private const int LastSkill = 4;

    protected override IEnumerable<Character> Records => MonstersData.Instance.MonsterInfoDic.Values.Where(IsIn).Select(Describe);

    /// <summary>
    /// The tab's count and the list share this test, so the two numbers agree.
    /// </summary>
    public static bool IsIn(MonsterInfo row) => !row.isBoss;

    public static Monster Describe(MonsterInfo row)
    {
        var monster = new Monster(row, ShownLv);
        monster.InitSkills(LastSkill);
        return monster;
    }
}
