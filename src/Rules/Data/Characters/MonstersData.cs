namespace Emberwild.Game;

/// <summary>The table of monsters and bosses.</summary>
public sealed class MonstersData : ZelmarData<MonstersData>
{
    public OrderedDictionary<int, MonsterInfo> MonsterInfoDic { get; private set; } = [];

    public override async Task InitializeAsync() =>
        MonsterInfoDic = await TableShelf.LoadAsync("TableMonster", static row => new MonsterInfo(row), static monster => monster.id);

    /// <summary>The id must exist.</summary>
    public MonsterInfo FindTableInfo(int id) => MonsterInfoDic[id];

    /// <summary>A kind of ordinary monster exists once for each attribute.</summary>
    public static int MakeMonsterId(int monsterIdx, EAttr attr) => 210001 + 10 * monsterIdx + (int)attr;
}
