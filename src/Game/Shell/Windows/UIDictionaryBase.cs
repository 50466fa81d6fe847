namespace Emberwild.Game;

/// <summary>A screen of the collection book: a list of all there is, and the details of the one selected.</summary>
public abstract class UIDictionaryBase<T> : UIWithAction
{
    protected InfinityScrollView<T> ScrollView { get; set; } = null!;

    public T? SelectedItemData => ScrollView.SelectedItemData;

    /// <summary>The cell of what is selected; none while that is out of view.</summary>
    public Widget? SelectedItem => SelectedItemData is { } data ? ScrollView.FindItemView(data) : null;

    public List<T> GetDataList() => ScrollView.DataList;

    public override void OnStart() => Initialize();

    public void Initialize()
    {
        ScrollView.OnClickItem += HandleClick;
        CreateScrollView();
    }

    /// <summary>Lists these and selects the first, so that its details show without a tap.</summary>
    /// <param name="list">all there is, unless somebody has chosen</param>
    public void CreateScrollView(List<T>? list = null)
    {
        ScrollView.SetItems(list ?? CreateList());
        ScrollView.ClickItemAt(0);
    }

    protected abstract List<T> CreateList();
    protected abstract void HandleClick(T data);
}
