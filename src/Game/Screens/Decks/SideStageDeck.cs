namespace Emberwild.Game;

/// <summary>
/// Who goes into a stage aside of the way: a picture of that at the left, its places beside it, and the way in at the right.
/// A deck that is clearly too weak is told so, and may try. 1232 x 222.
/// </summary>
public abstract class SideStageDeck : SynergyDeckEditor
{
    private readonly bool hasSynergies;
    private readonly FramedPicture picture = new() { Box = Box.At(14, 14, 200, 194) };
    private readonly Label title = new("hudSmall") { Wraps = true, Align = 0.5f, AlignDown = 1, LineHeight = 20, Box = Box.Fill(8, 8, 8, 6) };
    private readonly Label places = new Label("label").At(272, 190, 0, 160), advice = new("paperBody") { Wraps = true, Box = Box.Fill(66, 0, 14) };
    private readonly Panel bubble = new("Paper", "TooWeak") { Active = false, Box = Box.At(476, 226, 410, 80) };
    private DeckDragon[] before = [];
    private long neededPower;

    /// <param name="hasSynergies">Dragons that suit each other help each other there.</param>
    protected SideStageDeck(string name, EDeckType kind, bool hasSynergies) : base(name, 109, Box.At(232, 16, 101, 146), Look.Blue)
    {
        this.hasSynergies = hasSynergies;
        EditDeckType = kind;
        picture.Children.Add([new Panel("ShadeBottom") { Box = Box.AcrossFoot(0, 120) }, title]);
        TMPTotalPower.At(766, 190, 1, 130).Zoom = 0.84f;
        bubble.Children.Add([new Picture("IconPower").At(36, 40, 44), new Picture("TipArrow") { Box = Box.Around(236, -8, 26, 26) }, advice]);
        Children.Add(
        [
            picture, new Picture("IconMenuDragon").At(250, 190, 32), places,
            new Picture("IconPower").At(520, 190, 32),
            new Label("labelSmall", T("UI/DragonDeck_Power")) { Colour = "muted" }.At(540, 190, 0, 100), TMPTotalPower,
        ]);
        if (hasSynergies) AddSynergies();
        else (BtnEdit.Box, BtnSave.Box) = (Box.At(812, 16, 402, 58), Box.At(812, 70, 402, 70));
        Children.Add(bubble);
        EditStartCB += BeginEdit;
        EditEndCB += ShowStrength;
    }

    /// <summary>The advice about a weak deck came or went.</summary>
    public event Action<bool>? Advised;

    /// <summary>A deck with less than this share of the needed power is too weak.</summary>
    protected virtual float LeastShare => 0.6f;

    /// <summary>How many the stage admits.</summary>
    public int USE_DRAGON_COUNT { get; set; } = 3;

    /// <summary>Sets off. Away while the deck is being changed.</summary>
    public ButtonColor? Start
    {
        get;
        init
        {
            field = value;
            value!.Box = hasSynergies ? Box.At(994, 130, 220, 74) : Box.At(812, 88, 402, 96);
            Children.Insert(Children.IndexOf(bubble), value);
        }
    }

    private void AddSynergies()
    {
        BtnSynergyOpen.Box = BtnSynergyClose.Box = Box.At(994, 16, 220, 48);
        (BtnEdit.Box, BtnSave.Box) = (Box.At(994, 72, 220, 48), Box.At(994, 80, 220, 70));
        SynergyLabel.Wraps = true;
        Children.Add(
        [
            new Label("labelSmall", T("UI/DragonDeck_Synergies")) { Colour = "muted" }.At(794, 30, 0, 180),
            new Panel("Paper") { Box = Box.At(790, 46, 190, 116), Children = { SynergyLabel } }, BtnSynergyOpen, BtnSynergyClose,
        ]);
    }

    /// <param name="name">the key of the place's name where the fight has no title</param>
    public void ShowStage(SideStage stage, string sprite, string name = "")
    {
        picture.Sprite = sprite;
        title.Words = Words.From(() =>
            $"{Tinted(LocalizeText.Format("UI/RaidStage_Level", Numbers.Whole(stage.MonsterLevel(boss: true) ?? 0)), "goldLight")}\n"
            + $"{(name.Length > 0 ? LocalizeText.GetText(name) : stage.Title)}");
        neededPower = stage.NeededPower;
    }

    public void Initialize()
    {
        Clear();
        BeginSynergies();
        Refresh();
    }

    /// <summary>Each time it begins without anybody.</summary>
    protected virtual void Clear()
    {
        EditDeck.Clear();
        EditDeck.ClearSynergies();
    }

    public override void Refresh()
    {
        base.Refresh();
        places.Words = T("UI/DeckSetting_Places", USE_DRAGON_COUNT);
        places.Colour = EditDeck.Count < USE_DRAGON_COUNT ? "good" : null;
        ShowStrength();
    }

    private void ShowStrength()
    {
        bool weak = EditDeck.Count > 0 && TotalPower < neededPower * LeastShare;
        TMPTotalPower.Colour = weak ? "bad" : null;
        bubble.Active = weak && !IsEditMode;
        Advised?.Invoke(bubble.Active);
        Start?.Active = !IsEditMode;
        bool isEmpty = EditDeck.Count == 0;
        if (Start is PriceButton price) price.Lacks = isEmpty;
        else Start?.Disabled = isEmpty;
        string key = EditDeck.Count < USE_DRAGON_COUNT ? "UI/DeckSetting_TooWeak" : "UI/DeckSetting_TooWeakFull";
        advice.Words = Words.From(() => LocalizeText.Format(key, Tinted(Numbers.Whole(neededPower), "paperLink")));
    }

    protected override void ShowEmpty(int slot)
    {
        if (slot < USE_DRAGON_COUNT) Places[slot].ShowFree();
        else Places[slot].ShowClosed("");
    }

    protected override bool Admits(Character dragon) => EditDeck.Count < USE_DRAGON_COUNT || GameUtils.Refuse("더 데려갈 수 없습니다.");

    private void BeginEdit()
    {
        before = [.. EditDeck.Placed];
        ShowStrength();
    }

    /// <summary>These decks last until the game is closed.</summary>
    protected override void Keep() { }

    protected override void Restore()
    {
        EditDeck.Clear();
        foreach (var dragon in before) EditDeck.PlaceDragon(dragon);
    }
}
