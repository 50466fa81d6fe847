namespace Emberwild.Game;

public sealed class UIDictionaryBoss() : UIDictionarySorted(nameof(UIDictionaryBoss),
    T("UI/Dictionary_Bosses"), static () => new UIDictionaryMonsterItem(), UIDictionaryBossDetail.Template)
{
    protected override IEnumerable<Character> Records => MonstersData.Instance.MonsterInfoDic.Values.Where(IsIn).Select(UIDictionaryMonster.Describe);

    /// <summary>Weaker forms bear the name of another row: each boss stands here once.</summary>
    public static bool IsIn(MonsterInfo row) => row.isBoss && row.name.EndsWith($"_{row.id}");
}
