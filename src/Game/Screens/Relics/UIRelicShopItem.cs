/*
 * Shows one relic slot, either empty with a plus sign or filled with a relic's icon, rank and
 * card. Show switches two child widgets so that just one is active, and a new slot starts empty.
 * Emptying only hides the old sprites; the next SetSelectIcon with a known id overwrites them.
 */
namespace Emberwild.Game;

/// <summary>A place for a relic that is wished for or was summoned.</summary>
public sealed class UIRelicShopItem : Widget
{
    private readonly Panel emptyState = new("SlotAdd") { Children = { new Picture("IconPlus") { Opacity = 0.5f, Box = Box.Centre(0, 26) } } };
    private readonly Panel back = new(""), frame = new("");
    private readonly Picture iconItem = new(), iconRank = new();
    private readonly Widget relicInfo;

    public UIRelicShopItem(string name = "") : base(name) =>
        Children.Add(
        [
            emptyState, relicInfo = new Widget
            {
                Active = false, Children = { back, new Glow("#FFFFFF", 0.5f) { Box = Box.Fill(12, 14, 12, 14) }, iconItem, frame, iconRank },
            },
        ]);

    /// <summary>An unknown id changes nothing.</summary>
    public void SetSelectIcon(int relicId)
    {
        if (RelicsData.Instance.RelicInfoDic.GetValueOrDefault(relicId) is not { } row) return;
        Show(filled: true);
        iconItem.Sprite = row.code;
        iconRank.Sprite = UISpriteName.GetRankIcon(row.rank);
        (back.Sprite, frame.Sprite) = ($"CardBack{row.rank}", UISpriteName.GetRankFrame(row.rank));
    }

    public void SetDefault() => Show(filled: false);

    private void Show(bool filled) => (relicInfo.Active, emptyState.Active) = (filled, !filled);

    protected override void Arrange()
    {
        // Sizes follow the height, as the shop and the summon result use different ones: 84 gives
        // a rank mark of 24.6 and an icon of about 60, 150 gives 34.5 and 108.
        float side = Height, mark = 12 + side * 0.15f;
        iconItem.Box = Box.Centre(0, side * 0.72f);
        iconRank.Box = Box.AroundPin(1, 0, -4 - mark / 2, 4 + mark / 2, 0, mark);
        base.Arrange();
    }
}
