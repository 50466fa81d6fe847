/*
 * Loads the tables of skills and statuses and then answers from memory: skills by id, statuses by
 * type, both empty until InitializeAsync has finished.
 */
namespace Emberwild.Game;

/// <summary>The tables of skills and of the statuses they bring about.</summary>
public sealed class SkillsData : ZelmarData<SkillsData>
{
    private const int LastShownBuff = 402999;

    private readonly Dictionary<EBuffType, BuffInfo> buffs = [];

    public OrderedDictionary<int, SkillInfo> SkillInfoDic { get; private set; } = [];

    /// <summary>What the guide to the statuses lists.</summary>
    public IReadOnlyList<BuffInfo> LIST_SHOW_BUFF_INFO { get; private set; } = [];

    public override async Task InitializeAsync()
    {
        SkillInfoDic = await TableShelf.LoadAsync("TableSkill", static row => new SkillInfo(row), static skill => skill.id);
        var rows = await TableShelf.LoadAsync("TableBuff", static row => new BuffInfo(row));
        // The first row of a type stays. A later one that differs is only logged, yet may still be
        // listed below, as the list is built from the rows.
        foreach (var row in rows)
            if (!buffs.TryAdd(row.buffType, row) && buffs[row.buffType] != row) World.Log.Warn($"TableBuff has {row.buffType} twice");
        LIST_SHOW_BUFF_INFO = [.. rows.Where(static row => row.id <= LastShownBuff)];
    }

    /// <summary>The id must exist.</summary>
    public SkillInfo FindSkillInfo(int id) => SkillInfoDic[id];
    /// <summary>
    /// Null for a type without a row, where FindSkillInfo throws.
    /// </summary>
    public BuffInfo? FindBuffInfo(EBuffType type) => buffs.GetValueOrDefault(type);
}
