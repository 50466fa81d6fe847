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

    /// <summary>The lord's highest level for now, and the stage that raises it; 0 when none does any more.</summary>
    public (int lv, int highest_stage) CharacterLevelLimitInfo
    {
        get
        {
            int best = UserData.Instance.BestHighestStage, lv = 0;
            foreach (var row in Limits(ELimitationType.lv))
            {
                if (row.highest_stage > best) return (lv, row.highest_stage);
                lv = row.lv;
            }
            return (lv, 0);
        }
    }
}
