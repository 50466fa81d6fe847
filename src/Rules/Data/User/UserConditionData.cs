/*
 * Loads the condition table into a dictionary by id; checks and descriptions look a row up there
 * and hand it to the extension methods of UserConditions.
 */
namespace Emberwild.Game;

/// <summary>Conditions on the player's progress, by number.</summary>
public sealed class UserConditionData : ZelmarData<UserConditionData>
{
    public Dictionary<int, UserConditionInfo> UserConditionDic { get; private set; } = [];

    /// <summary>
    /// Of rows that share an id the first is kept, as ToDictionary would throw on a second. Until
    /// this has run, CheckCondition holds for every id.
    /// </summary>
    public override async Task InitializeAsync() =>
        UserConditionDic = (await TableShelf.LoadAsync("TableUserCondition", static row => new UserConditionInfo(row)))
            .DistinctBy(static row => row.Id).ToDictionary(static row => row.Id);

    public UserConditionInfo? GetUserCondition(int id) => UserConditionDic.GetValueOrDefault(id);

    /// <summary>A condition that doesn't exist always holds.</summary>
    public bool CheckCondition(int id) => GetUserCondition(id)?.IsSatisfied() ?? true;
    public string GetUserConditionDesc(int id) => GetUserCondition(id)?.GetDesc() ?? "";
}
