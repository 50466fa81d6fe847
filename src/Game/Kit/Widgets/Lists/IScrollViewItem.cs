namespace Emberwild.Game;

/// <summary>A cell of a long list. It is reused: whatever it shows comes from the last record it was given.</summary>
public interface IScrollViewItem<in T>
{
    void UpdateScrollViewItem(T data, bool selected);
}
