namespace Emberwild.Game;

/// <summary>
/// Who goes on a raid. Empty each time. There is room at the left for a picture of the raid, and below the buttons for the start. 1232 x 222.
/// </summary>
public sealed class RaidDragonDeck : DeckEditor
{
    private readonly Label places = new Label("label").At(272, 190, 0, 160);

    public RaidDragonDeck() : base(nameof(RaidDragonDeck), 109, Box.At(232, 16, 101, 146), Look.Blue)
    {
        EditDeckType = EDeckType.RAID_DECK;
        BtnEdit.Box = Box.At(812, 16, 402, 58);
        BtnSave.Box = Box.At(812, 16, 402, 58);
        Children.Add(
        [
            new Picture("IconMenuDragon").At(250, 190, 32), places,
            new Picture("IconPower").At(520, 190, 32), new Label("labelSmall", T("UI/DragonDeck_Power")) { Colour = "muted" }.At(540, 190, 0, 100),
            TMPTotalPower.At(766, 190, 1, 130),
        ]);
        TMPTotalPower.Zoom = 0.84f;
    }

    /// <summary>How many the raid admits.</summary>
    public int USE_DRAGON_COUNT { get; set; } = 3;

    /// <summary>Nobody fights twice in the player's own raid.</summary>
    public bool MyRaid { get; set; }

    public override Deck EditDeck => DeckData.Instance.RaidDeck;

    public void Initialize()
    {
        EditDeck.Clear();
        Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        places.Words = T("UI/DeckSetting_Places", USE_DRAGON_COUNT);
        places.Colour = EditDeck.Count < USE_DRAGON_COUNT ? "good" : null;
    }

    protected override void ShowEmpty(int slot)
    {
        if (slot < USE_DRAGON_COUNT) Places[slot].ShowFree();
        else Places[slot].ShowClosed("");
    }

    protected override bool Admits(Character dragon)
    {
        if (EditDeck.Count >= USE_DRAGON_COUNT) return GameUtils.Refuse("더 데려갈 수 없습니다.");
        return !MyRaid || DeckData.Instance.IsRaidDeckAvailable(dragon);
    }

    protected override void Add(Character dragon) => DeckData.Instance.AddRaidDragon(EditDeck, dragon.Uid);

    /// <summary>The raid itself takes the deck along; it isn't kept.</summary>
    protected override void Keep() { }
    protected override void Restore() => EditDeck.Clear();
    public override void OnEditorClosed() { }
}
