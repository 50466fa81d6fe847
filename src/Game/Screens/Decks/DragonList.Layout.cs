namespace Emberwild.Game;

public sealed partial class DragonList
{
    private readonly List<UIDragonManagementItem> items = [];
    private readonly InfinityScrollView<Character> scrollView;
    private readonly Label met = new("label") { Colour = "muted" }, hint = new("paperBody") { Align = 0.5f, Box = Box.Fill(12, 0, 12) };
    private readonly ActionButton sort = new(Look.Blue, default, "IconSort", "Sort") { Box = Box.At(0, 0, 0, 44) };
    private readonly ActionButton filterButton = new(Look.Blue, T("UI/Common_Filter"), "IconFilter", "Filter") { Box = Box.At(0, 0, 0, 44) };
    private readonly Widget nobody, paper;
    private readonly EDeckType deck;

    /// <param name="deck">The deck to which the cards' marks refer.</param>
    /// <param name="myRaid">Those who have fought in the player's own raid rest.</param>
    public DragonList(EDeckType deck = EDeckType.Main, bool myRaid = false) : base("Panel", nameof(DragonList))
    {
        this.deck = deck;
        sorter = deck == EDeckType.CONTENTS_1 ? new SorterCustomDeck(deck) : new SorterDragon();
        scrollView = new(() => MakeItem(myRaid), name: "Cards")
        {
            CellSize = new(139, 150), Spacing = new(Space.Small), Margin = new(16, 10), LineCount = 8, EmptyNotice = "", Box = Box.Fill(6, 54, 16, 6),
        };
        sort.Do = sorter.HandleClick;
        filterButton.Do = () => UIFilterDragon.Open(filter, sorter);
        nobody = new EmptyNote(T("UI/Common_NoMatch"), 0.6f, new(Look.Gold, T("UI/Common_Filter"), "IconFilter") { Do = filterButton.Press }, "Nobody")
        {
            Active = false, Position = new(0, 20),
        };
        Children.Add(
        [
            new Row { Gap = Space.Base, Box = Box.At(24, 20), Children = { new Label("label", T("UI/DragonList_Met")), met } },
            new Row
            {
                Gap = Space.Small, Box = Box.Pinned(1, 0, -20, 10),
                Children =
                {
                    (paper = new Panel("Paper") { Box = Box.At(0, 0, 320, 38), Children = { hint } }),
                    sort, filterButton, new RoundIcon("IconPower", "BtnRound", "Power") { Do = HandleClickPowerBtn, Box = Box.At(0, 0, 50, 50) },
                },
            },
            scrollView, nobody,
        ]);
    }

    private UIDragonManagementItem MakeItem(bool myRaid)
    {
        var item = new UIDragonManagementItem($"Card{items.Count}") { CurrentDeck = deck, MyRaid = myRaid, ShowsPower = IsPowerShown };
        item.SetActiveCheckBox(IsEditMode);
        items.Add(item);
        return item;
    }
}
