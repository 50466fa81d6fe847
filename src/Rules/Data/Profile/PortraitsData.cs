namespace Emberwild.Game;

/// <summary>The pictures that players can show beside their names.</summary>
public sealed class PortraitsData : ZelmarData<PortraitsData>
{
    public const int DefaultMakeID = User.NewPortrait;

    public OrderedDictionary<int, Portrait> PortraitInfoDic { get; private set; } = [];

    public override async Task InitializeAsync() =>
        PortraitInfoDic = await TableShelf.LoadAsync("TablePortrait", static row => new Portrait(row), static portrait => portrait.id);

    public Portrait? GetPortraitInfo(int id) => PortraitInfoDic.GetValueOrDefault(id);

    /// <summary>The id must exist.</summary>
    public Portrait FindTableInfo(int id) => PortraitInfoDic[id];

    public string GetPortraitIconName(int id) => GetPortraitInfo(id)?.icon_img ?? "";

    /// <summary>Those to choose from.</summary>
    public List<Portrait> GetAllPortraitlist() => [.. PortraitInfoDic.Values.Where(static portrait => portrait.hide != 1)];
}
