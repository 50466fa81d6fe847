namespace Emberwild.Game;

/// <summary>Dragons drawn by chance.</summary>
public sealed partial class DragonsData
{
    private ILookup<ERank, DragonInfo>? byRank;

    private IEnumerable<DragonInfo> OfRank(ERank rank) => (byRank ??= DragonInfoDic.Values.ToLookup(static row => row.rank))[rank];

    /// <summary>Any dragon of a rank; 0 when there is none.</summary>
    public int GetRankBoxItemId(ERank rank) => Draw(OfRank(rank));

    public int PickGachaDragonId() => GetRankBoxItemId((ERank)GameUtils.RandomRange(RankRateTables.DragonRankRates));

    /// <summary>Any dragon of a rank that suits the attribute and the role of the egg; 0 when there is none.</summary>
    public int GetRewardEgg(EggItemInfo egg, ERank rank) => Draw(OfRank(rank).Where(row =>
        (egg.Attr == EAttr.None || egg.Attr == row.attr) && (egg.Role == ERole.None || egg.Role == row.role)));

    /// <summary>The one dragon that can be in the egg; 0 when it doesn't exist.</summary>
    public int GetRewardSpecificEgg(EggItemInfo egg) => DragonInfoDic.ContainsKey(egg.SpecificId) ? egg.SpecificId : 0;

    /// <summary>Gives the player a dragon by chance; during the first tutorial, the one it needs.</summary>
    public Dragon GachaDragon()
    {
        int id = GuideHelp.NextDragon;
        return AddDragon(id != 0 ? id : PickGachaDragonId(), 1);
    }

    /// <summary>Pictures of so many owned dragons, for decoration. Some may come twice.</summary>
    public List<string> GetRandomDragonCode(int count) => DragonObjectDic.Count == 0
        ? []
        : [.. Enumerable.Range(0, Math.Max(0, count)).Select(_ => DragonObjectDic.GetAt(GameUtils.RandomIndex(DragonObjectDic.Count)).Value.Code)];

    private static int Draw(IEnumerable<DragonInfo> from) => ListRandom.GetRandom([.. from])?.id ?? 0;
}
