namespace Emberwild.Game;

/// <summary>The map of all places, land by land. One wide picture lies behind the windows; a touched one widens and tells more.</summary>
public sealed class UIExpeditionHelp : ZelmarUI
{
    public static readonly Template Template = new(nameof(UIExpeditionHelp), static () => new UIExpeditionHelp().Build());

    private const int Tabs = 5, Middle = 2, Lands = 6;

    private readonly UIExpeditionTab[] listExpeditionTab = [.. Enumerable.Range(0, Tabs).Select(static i => new UIExpeditionTab($"Land{i}"))];
    private readonly Label tmpSelectAreaName = new Label("hudTitle").At(640, 206, 0.5f, 400);
    private readonly Row refRectHelpItem = new() { Gap = 15, Along = 0.5f, Box = Box.At(20, 238, 1240, 436) };

    private int firstTabAttr;
    private UIExpeditionHelpGridItem? selectedHelpItem;

    private ScreenGround Build()
    {
        for (int i = 0; i < Tabs; i++)
        {
            int step = i - Middle;
            listExpeditionTab[i].Do = () => Turn(step);
        }
        return new(this, T("UI/ExpeditionHelp_Title"), new Page
        {
            Children =
            {
                new Fill("#07152A70") { Box = Box.Fill(-2000, -2000, -2000, -2000) },
                listExpeditionTab, Arrow("IconArrowLeft", "Left", 332, () => Turn(-1)), Arrow("IconArrowRight", "Right", 948, () => Turn(1)),
                Jump("IconArrowLeft", "LeftTwo", 264, EAttr.Wind), Jump("IconArrowRight", "RightTwo", 1016, EAttr.Fire), tmpSelectAreaName, refRectHelpItem,
            },
        }, "ExpeditionMap");
    }

    private static RoundIcon Arrow(string icon, string name, float x, Action turn) =>
        new(icon, "BtnRound", name) { Do = turn, Box = Box.Around(x, 130, 54, 54) };

    private Button Jump(string icon, string name, float x, EAttr land) => new("BtnRound", name)
    {
        Do = () => ShowFrom((int)land, 0), Box = Box.Around(x, 130, 54, 54), Children = { new Picture(icon).At(21, 26, 26), new Picture(icon).At(32, 26, 26) },
    };

    public override void OnPush() => ShowFrom((int)EAttr.Dark, Middle);

    private void Turn(int step) => ShowFrom((firstTabAttr + step + Lands) % Lands, Middle);

    /// <param name="first">the land of the first tab; the others follow in their order</param>
    /// <param name="listed">which tab's land is shown</param>
    private void ShowFrom(int first, int listed)
    {
        firstTabAttr = first;
        for (int i = 0; i < Tabs; i++)
        {
            listExpeditionTab[i].InitTab((EAttr)((first + i) % Lands));
            listExpeditionTab[i].Place(640 + (i - Middle) * 112 + Math.Sign(i - listed) * 8, isListed: i == listed);
        }
        RefreshList((EAttr)((first + listed) % Lands));
    }

    private void RefreshList(EAttr land)
    {
        tmpSelectAreaName.Words = Words.From(() => EnumUtils.GetAttrRegionName(land));
        selectedHelpItem = null;
        refRectHelpItem.Children.Clear();
        refRectHelpItem.Children.Add(ExpeditionData.Instance.GetExpeditionList((int)land)
            .Select((row, i) => new UIExpeditionHelpGridItem(row, i, OnClickHelpItem)));
    }

    private void OnClickHelpItem(UIExpeditionHelpGridItem item)
    {
        selectedHelpItem?.SetSelectItem(false);
        selectedHelpItem = selectedHelpItem == item ? null : item;
        selectedHelpItem?.SetSelectItem(true);
    }
}
