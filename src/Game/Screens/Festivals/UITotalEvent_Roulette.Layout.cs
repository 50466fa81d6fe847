/*
 * Builds the picture of the wheel page: the disc with its prizes, the bulbs round the rim, and the
 * panel with the prize list and the two buttons. The constructor fills listRouletteGridItem with
 * OnWheel and listRouletteRewardList with InList, and must do so before it calls Build, which
 * hangs both into the page. Afterwards the fields placed here are what the turning and blinking
 * code moves.
 */
namespace Emberwild.Game;

public sealed partial class UITotalEvent_Roulette
{
    private const float X = 530, Y = 402, DiscSize = 456, BulbsFar = 235;
    private const int Bulbs = 16;

    private readonly Picture m_RouletteTransForm = new Picture("WheelDisc").At(X, Y, DiscSize),
        pointer = new Picture("WheelPointer") { Middle = new(0.5f, 0.3f) }.At(X, Y - 238, 84);
    private readonly Rays shine = new Rays("#FFF3C0", 0.28f).Around(X - 255, Y - 83, 420);
    /// <summary>
    /// Bulb i stands (i + 0.5) * 22.5 degrees clockwise from the top, so bulb 0 is at 11.25
    /// degrees, near (576, 172). They start at opacity 0 and are seen only once Blink lights them.
    /// </summary>
    private readonly Glow[] bulbs = [.. Enumerable.Range(0, Bulbs).Select(static i =>
    {
        var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / Bulbs);
        return new Glow("#FFFFFF", 0).Around(X + BulbsFar * sin, Y - BulbsFar * cos, 22, 22);
    })];
    private readonly SpineForUI penny = new("Penny") { Box = Box.At(354, 692) };
    private readonly Widget[] listRouletteGridItem;
    private readonly ListRow[] listRouletteRewardList;
    private readonly Label TMPRemainCount = new Label("numberBig").At(384, 424, 1, 160);
    private readonly PayableButton BtnStartRoulette = new(T("UI/Roulette_Spin"), "Spin") { Box = Box.At(18, 448, 378, 68) };
    private readonly ActionButton more = new(Look.Blue, T("UI/Roulette_More"), "IconSmallDiamond01", "MoreSpins") { Box = Box.At(108, 526, 198, 50) };

    private void Build(TotalEventInfo row)
    {
        var ground = Ground(row, 0.06f, "#07152A40");
        ground.Children.Add(new Widget { Clips = true, ClipRadius = 16, Children = { new Glow("#FFE38A", 0.55f).Around(X - 255, Y - 83, 330, 330), shine } });
        // A prize is placed at the top middle of a wrapper, and turning the wrapper by SlotAngle
        // carries it to its slot. As children of the disc they turn along with it.
        for (int i = 0; i < listRouletteGridItem.Length; i++)
            m_RouletteTransForm.Children.Add(new Widget
            {
                Rotation = SlotAngle(i), Children = { new Glow("#FFFFFF", 0.5f).Around(DiscSize / 2, 76, 44, 44), listRouletteGridItem[i] },
            });
        // The ground comes first and the pointer follows disc, rim and bulbs, so that it lies over
        // them.
        Children.Add(
        [
            ground, m_RouletteTransForm, new Picture("WheelRim").At(X, Y, 543), .. bulbs, pointer, new Glow("#07152A", 0.7f).Around(362, 690, 80, 14), penny,
            new Panel
            {
                Box = Box.At(826, 96, 414, 588),
                Children =
                {
                    new Label("screenTitle", Named(row.loc_name)) { Colour = "goldLight" }.At(22, 30, 0, 210),
                    new EventTime(row.EndTime) { Box = Box.Pinned(1, 0, -14, 12) },
                    new Label("body", Named(row.loc_desc)) { AlignDown = 0, Box = Box.At(22, 54, 372, 76) },
                    listRouletteRewardList, new Label("label", T("UI/Roulette_Left")).At(30, 426, 0, 200), TMPRemainCount, BtnStartRoulette, more,
                },
            },
        ]);
    }

    private static Widget OnWheel(ItemAmount prize) => new()
    {
        Box = Box.Around(DiscSize / 2, 86, 72, 92),
        Children = { new Picture(IconOf(prize)).At(36, 32, 62), new Label("hud", T("UI/Common_Count", Numbers.Whole(prize.Count))).At(36, 78, 0.5f) },
    };

    private static string IconOf(ItemAmount prize) => ItemsData.Instance.FindItemInfo(prize.Id) is { } item ? UISpriteName.GetItemIcon(item) : "";

    /// <summary>Tells more when it is tapped.</summary>
    private static ListRow InList(ItemAmount prize, int index)
    {
        var name = Words.From(() => ItemsData.Instance.GetItemName(prize.Id));
        var row = new ListRow(IconOf(prize), name, T("UI/Common_Count", Numbers.Whole(prize.Count)), $"Prize{index}")
        {
            // Two columns, filled row by row: index 5 gives column 1, row 2, so x = 18 + 192 = 210
            // and y = 136 + 132 = 268.
            NoteColour = "goldLight", Box = Box.At(18 + index % 2 * 192, 136 + index / 2 * 66, 186, 60),
        };
        // Set after the row is made, because the tooltip needs the row itself. An id without item
        // info makes the tap do nothing.
        row.Do = () => { if (ItemsData.Instance.FindItemInfo(prize.Id) is { } item) ToolTipItem.Instance.ShowTooltip(item, row); };
        return row;
    }
}
