namespace Emberwild.Game;

/// <summary>Lets the player choose one of her dragons.</summary>
public sealed class UISelectDragon : ZelmarUI
{
    private static readonly Template Template = new(nameof(UISelectDragon), static () => new UISelectDragon().Build());

    private readonly InfinityScrollView<Character> scrollView = new(static () => new UIDragonManagementItem(), name: "Cards")
    {
        CellSize = new(139, 150), Spacing = new(Space.Small), Margin = new(8, 10), LineCount = 4, Box = Box.At(26, 42, 620, 424),
    };
    private ActionButton choose = null!;
    private Action<Dragon>? selectDragonCb;

    private PopupGround Build() => new(this, new PopupFrame(T("UI/SelectDragonList_Title"), 672, 560, Close)
    {
        Box = Box.Centre(672, 560, 0, 26),
        Children =
        {
            scrollView,
            (choose = new ActionButton(Look.Gold, T("UI/SelectDragonList_Button"), "IconCheck", "Choose")
            {
                Disabled = true, Do = Choose, Refuse = static () => GameUtils.Refuse("UI/SelectDragonList_Title"), Box = Box.Pinned(0.5f, 1, 0, -20, 220, 56),
            }),
        },
    });

    /// <param name="chosen">Hears of the dragon once the player has settled on it.</param>
    public static void Open(Action<Dragon> chosen)
    {
        if (UIManager.Open<UISelectDragon>(Template) is not { } picker) return;
        picker.selectDragonCb = chosen;
        List<Character> dragons = [.. DragonsData.Instance.DragonObjectDic.Values];
        dragons.Sort(SortComparers.CompareCharacterByPower);
        picker.scrollView.OnClickItem += _ => picker.choose.Disabled = false;
        picker.scrollView.SetItems(dragons);
    }

    private void Choose()
    {
        var chosen = (Dragon)scrollView.SelectedItemData!;
        Close();
        selectDragonCb?.Invoke(chosen);
    }
}
