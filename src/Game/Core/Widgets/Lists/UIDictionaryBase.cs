namespace Emberwild.Game;

/// <summary>A screen of the collection book: a list of all there is, and the details of the one selected.</summary>
public abstract class UIDictionaryBase<T> : UIWithAction
{
    protected InfinityScrollView<T> ScrollView { get; set; } = null!;

    /// <summary>Selects the first record, so that its details show without a tap.</summary>
    public override void OnStart()
    {
        ScrollView.OnClickItem += HandleClick;
        ScrollView.SetItems(CreateList());
        ScrollView.ClickItemAt(0);
    }

    protected abstract List<T> CreateList();

    protected abstract void HandleClick(T data);
}
