namespace Emberwild.Game;

/// <summary>A chapter of the book: everything of one kind. Its records are made when it is first opened, and belong to the book alone.</summary>
public abstract class UIDictionaryBase<T> : Widget
{
    private bool isWritten;

    protected UIDictionaryBase(string name, InfinityScrollView<T> scrollView) : base(name)
    {
        ScrollView = scrollView;
        scrollView.OnClickItem += HandleClick;
    }

    protected InfinityScrollView<T> ScrollView { get; }

    /// <summary>In the order in which the player sees them.</summary>
    public List<T> GetDataList() => ScrollView.DataList;

    protected override void WhenLive()
    {
        base.WhenLive();
        if (isWritten) return;
        isWritten = true;
        CreateScrollView();
    }

    protected abstract void CreateScrollView();
    protected abstract void HandleClick(T shown);
}
