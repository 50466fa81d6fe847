namespace Emberwild.Game;

/// <summary>What progress opens: features, places in the deck, levels of the lord.</summary>
public sealed class MiscellaneousData : ZelmarData<MiscellaneousData>
{
    private ILookup<ELimitationType, CategoryProgressRow> limits = Array.Empty<CategoryProgressRow>().ToLookup(static row => row.category);

    public OrderedDictionary<EContents, ContentsUnlockInfo> ContentsLockInfoDic { get; private set; } = [];

    public override async Task InitializeAsync()
    {
        ContentsLockInfoDic = await TableShelf.LoadAsync("TableContentsLock", static row => new ContentsUnlockInfo(row), static info => info.Contents);
        var rows = await TableShelf.LoadAsync("TableLimitation", static row => new CategoryProgressRow(row));
        limits = rows.OrderBy(static row => row.highest_stage).ToLookup(static row => row.category);
    }

    /// <summary>The rows of a kind from the lowest stage to the highest.</summary>
    public IEnumerable<CategoryProgressRow> Limits(ELimitationType kind) => limits[kind];

    /// <summary>How much the best stage allows, and the stage that allows more; 0 when none does any more.</summary>
    public (int Allowed, int NextStage) Limit(ELimitationType kind, Func<CategoryProgressRow, int> amount)
    {
        int best = UserData.Instance.BestHighestStage, allowed = 0;
        foreach (var row in Limits(kind))
        {
            if (row.highest_stage > best) return (allowed, row.highest_stage);
            allowed = amount(row);
        }
        return (allowed, 0);
    }

    /// <summary>The lord's highest level for now, and the stage that raises it.</summary>
    public (int lv, int highest_stage) CharacterLevelLimitInfo => Limit(ELimitationType.lv, static row => row.lv);
}
