namespace Emberwild.Game;

/// <summary>Good at the head of a column, as <see cref="ScrollUISorter"/> puts it there: sorts by one value. Its arrow turns with each press.</summary>
public sealed class ScrollUISorterBtn : SortButton
{
    private const float TurnSeconds = 0.5f;

    private bool startAscending, flipped;

    public ScrollUISorterBtn() => Do = ClickSortButton;

    /// <summary>Hears whether to sort rising.</summary>
    public Action<bool>? OnSortClick { get; set; }

    /// <param name="ascending">at the first press</param>
    public void SetBtn(Words text, bool ascending) => (Text, startAscending) = (text, ascending);

    public void SetOnClickEvent(Action<bool> callback) => OnSortClick = callback;

    public void ClickSortButton()
    {
        Arrow.TurnBy((flipped ? 180 : 0) - Arrow.Rotation, TurnSeconds);
        OnSortClick?.Invoke(flipped ^ startAscending);
        flipped = !flipped;
    }
}
