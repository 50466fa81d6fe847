using System.Numerics;

namespace Emberwild.Game;

/// <summary>The basket: all eggs that wait, by attribute and rank, and one kind of them in detail. 680 x 620.</summary>
public sealed class UIIncubationInventory : Panel
{
    /// <summary>The question before an egg is laid.</summary>
    public const string Laying = nameof(Laying);

    private static readonly EAttr[] Filters = [EAttr.None, EAttr.Earth, EAttr.Water, EAttr.Fire, EAttr.Wind, EAttr.Light, EAttr.Dark];

    private readonly SorterEgg sorter = new();
    private readonly List<DragonEgg> eggs = [];
    private readonly InfinityScrollView<DragonEgg> list;
    private readonly EggInfoUI info;
    private readonly EmptyNote empty;
    private EAttr filter = EAttr.None;

    public UIIncubationInventory() : base(name: "Basket")
    {
        list = new(() => new UIDragonEggItem(egg => egg.Id == SelectedItemID))
        {
            LineCount = 6, CellSize = new Vector2(98, 108), Spacing = new Vector2(9, 10),
            Margin = new Vector2(10, 16), EmptyNotice = "", Box = Box.At(10, 68, 660, 302),
        };
        list.OnClickItem += HandleClick;
        info = new EggInfoUI(OnClickStartIncubate, OnClickAutoHatching) { Box = Box.At(16, 382, 648, 224) };
        empty = new EmptyNote("", name: "NoEggs");
        var attributes = RadioButton.Of(Filters.Select(static attr => attr == EAttr.None ? "IconBigAttrAll" : UISpriteName.GetAttrIcon(attr, small: false)));
        attributes.Box = Box.At(18, 16, 462, 50);
        attributes.Switched += choice => SetFilterAttr(Filters[choice]);
        var sorting = new SortButton { Box = Box.Pinned(1, 0, -18, 19, 0, Sizes.ButtonSmall) };
        (sorter.DataList, sorter.OnClick) = (eggs!, list.RefreshFromStart);
        sorter.Initialize();
        sorting.Follow(sorter);
        Children.Add([attributes, sorting, list, info, empty]);
    }

    /// <summary>The kind that is shown in detail, and stays chosen while the list changes; 0 for none.</summary>
    public int SelectedItemID { get; private set; }

    private DragonEgg? SelectedEgg => eggs.Find(egg => egg.Id == SelectedItemID);

    public void InitPage()
    {
        Read();
        list.SetItems(eggs, fromStart: true);
        list.BringIntoView(static egg => GuideMission.IsAbout(egg.Id));
    }

    /// <summary>Eggs have come or gone. The list stays where it is.</summary>
    public void Refresh()
    {
        Read();
        list.Refresh();
    }

    private void Read()
    {
        eggs.Clear();
        eggs.AddRange(ItemsData.Instance.GetShowInventoryEggList(filter));
        eggs.Sort(sorter.Compare);
        info.SetInfo(SelectedEgg);
        empty.Active = eggs.Count == 0;
        empty.Sentence = T(filter == EAttr.None ? "UI/Incubation_Empty" : "UI/Common_NoMatch");
        list.Active = info.Active = eggs.Count > 0;
    }

    private void SetFilterAttr(EAttr attr)
    {
        filter = attr;
        InitPage();
    }

    private void HandleClick(DragonEgg egg)
    {
        SelectedItemID = egg.Id;
        ItemsData.Instance.BecomeOldEgg(egg.Id);
        info.SetInfo(egg);
        list.Refresh();
    }

    private void OnClickStartIncubate()
    {
        if (SelectedEgg is not { } egg) return;
        if (GuideMission.KeepsIncubatorFrom(egg.Id)) GameUtils.Refuse("LAST_INCUBATOR_IS_KEPT");
        else if (UserData.Instance.IsEmptyIncubation())
            UIManager.Instance.ShowPopupMessage(LocalizeText.Translate("START_INCUBATION"), () => StartIncubate(egg.TableInfo), static () => { }, Laying);
        else UIManager.Instance.ShowPopupMessage(LocalizeText.Translate("FULL_INCUBATION_BOX"));
    }

    private static void StartIncubate(EggItemInfo egg)
    {
        if (!UserData.Instance.StartIncubate(egg.id, egg.HatchingStage)) GameUtils.Refuse("NOT_ENOUGH_EGG_STACK");
        UIIncubation.TellChange();
    }

    /// <summary>The same kind again switches it off.</summary>
    private void OnClickAutoHatching()
    {
        if (SelectedEgg is not { } egg || !ShortcutManager.Instance.CheckCondition(EContents.AutoHatching, showToast: true)) return;
        UIManager.Open<UIAutoHatching>(UIAutoHatching.Template)?.SetAutoEggID(egg.Id == UserData.Instance.AutoHatchingEggID ? 0 : egg.Id);
    }
}
