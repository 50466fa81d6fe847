namespace Emberwild.Game;

/// <summary>Sorts dragons. Those in the deck always lead, and those whom the player hasn't met come last.</summary>
public class SorterDragon : Sorter<Character, ECharacterSortType>
{
    /// <summary>Lists open with the second way, which the first click chooses.</summary>
    private static readonly Sorting<ECharacterSortType>[] Ways =
    [
        new(ECharacterSortType.Id, true), new(ECharacterSortType.Power, true), new(ECharacterSortType.Lv, true), new(ECharacterSortType.Rank, true),
        new(ECharacterSortType.Atk, true), new(ECharacterSortType.Def, true), new(ECharacterSortType.Hp, true),
    ];

    public override void Initialize()
    {
        SortingArray = Ways;
        CurrentSorting = Ways[0];
        Refresh();
    }

    /// <summary>Once more the same way, after the list has changed.</summary>
    public void Sort()
    {
        DataList.Sort(Compare);
        OnClick?.Invoke();
    }

    protected override string NameOf(ECharacterSortType type) => EnumUtils.ToLocalizedString(type);

    protected override bool HighestFirst => CurrentSorting.acending || CurrentSorting.type == ECharacterSortType.Id;

    protected virtual bool IsInDeck(Character dragon) => DeckData.Instance.ContainDragon(dragon.Uid);

    protected override int CompareByCurrentSorting(Character a, Character b)
    {
        int byPlace = Place(b).CompareTo(Place(a)), byValue = Key(b).CompareTo(Key(a));
        return byPlace != 0 ? byPlace : HighestFirst ? byValue : -byValue;
    }

    private (bool, bool) Place(Character dragon) => (IsInDeck(dragon), DragonsData.Instance.ExistDragon(dragon.Id));

    /// <summary>Equal ones are ordered by level, rank and number. Legends (U) stand with rank A.</summary>
    private (float, int, ERank, int) Key(Character c)
    {
        var rank = c.Rank == ERank.U ? ERank.A : c.Rank;
        float first = CurrentSorting.type switch
        {
            ECharacterSortType.Rank => (int)rank,
            ECharacterSortType.Lv => c.Lv,
            ECharacterSortType.Power => c.Power,
            ECharacterSortType.Atk => c.Stat.Atk,
            ECharacterSortType.Def => c.Stat.Def,
            ECharacterSortType.Hp => c.Stat.Hp,
            _ => c.Id,
        };
        return (first, c.Lv, rank, c.Id);
    }
}
