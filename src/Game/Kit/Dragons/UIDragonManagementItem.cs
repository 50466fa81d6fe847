namespace Emberwild.Game;

/// <summary>A dragon in a list or in a deck: whether it comes along, whether it rests, and whether there is news about it.</summary>
public sealed class UIDragonManagementItem : UIDragonItem, IScrollViewItem<Character>
{
    private readonly Picture inUse = new("SubTabSelected") { Active = false },
        shade = new("CardShade") { Active = false, Opacity = 0.78f, Box = Box.Fill(2, 2, 2, 2) };
    private readonly Label inUseText = new("hudSmall", T("UI/DragonDeck_InUse")) { Align = 0.5f, Box = Box.Fill(5, 0, 5) };
    private bool hasCheckBox;

    public UIDragonManagementItem(string name = "") : base(name)
    {
        inUse.Box = Box.AroundPin(0.5f, 0, 0, 3, 70, 24);
        inUse.Children.Add(inUseText);
        shade.Children.Add(
        [
            new Picture("IconMoonSleep").At(68, 40, 50),
            new Label("hudSmall", T("UI/DeckSetting_Used")) { Colour = "warn", Zoom = 1.1f }.At(68, 74, 0.5f, 124),
        ]);
        Children.Add([inUse, shade]);
    }

    /// <summary>The deck to which the marks refer.</summary>
    public EDeckType CurrentDeck { get; init; } = EDeckType.Main;

    /// <summary>Dragons that have fought in the player's own raid rest.</summary>
    public bool MyRaid { get; init; }

    /// <summary>No marks: for the places of a deck.</summary>
    public bool IsPlain { get; init; }

    /// <summary>It has fought, and can't come along now.</summary>
    public bool Rests => shade.Active;

    private bool IsInDeck(Character dragon) => CurrentDeck switch
    {
        EDeckType.RAID_DECK => DeckData.Instance.ContainRaidDragon(dragon.Uid),
        EDeckType.RIFT_DECK => DeckData.Instance.ContainRiftDragon(dragon.Uid),
        EDeckType.CONTENTS_1 => DeckData.Instance.ContainDragon((int)CurrentDeck, dragon.Uid),
        _ => DeckData.Instance.ContainDragon(dragon.Uid),
    };

    private bool IsResting(Character dragon) => CurrentDeck switch
    {
        EDeckType.RAID_DECK => MyRaid && DeckData.Instance.ContainUsedList(dragon.Id),
        EDeckType.RIFT_DECK => DeckData.Instance.ContainRiftUsedList(dragon.Id),
        _ => false,
    };

    public void UpdateScrollViewItem(Character dragon, bool selected)
    {
        SetDragonInfo(dragon);
        IsSelected = selected;
    }

    /// <summary>While a deck is being changed: a box instead of the mark of those who are in it.</summary>
    public void SetActiveCheckBox(bool on)
    {
        hasCheckBox = on;
        if (CharacterData is { } dragon) OnSetDragonInfo(dragon);
    }

    protected override void OnSetDragonInfo(Character character)
    {
        if (IsPlain) return;
        bool isOwned = DragonsData.Instance.ExistDragon(character.Id), isIn = isOwned && IsInDeck(character);
        shade.Active = IsResting(character);
        inUse.Active = isIn && !hasCheckBox;
        Ticked = hasCheckBox && isOwned && !shade.Active ? isIn : null;
        Dot.Active = isOwned && (DragonsData.Instance.NewDuidList.Contains(character.Uid) || character is Dragon dragon && dragon.CanEvolve(showToast: false));
    }
}
