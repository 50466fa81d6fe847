namespace Emberwild.Game;

/// <summary>
/// Gives back the smallest element first; equal ones in no particular order.
/// Only <see cref="Enqueue"/> and <see cref="Dequeue"/> may be called from several threads.
/// </summary>
public sealed class PriorityQueue<T> where T : IComparable<T>
{
    // The children of the element at i stand at 2i + 1 and 2i + 2, and neither is smaller.
    private readonly List<T> items = [];

    public bool IsEmpty() => items.Count == 0;
    public T Peek() => items[0];
    public void Clear() => items.Clear();

    public void Enqueue(T item)
    {
        lock (items)
        {
            items.Add(item);
            SiftUp(items.Count - 1);
        }
    }

    public T Dequeue()
    {
        lock (items)
        {
            T smallest = items[0], last = items[^1];
            items.RemoveAt(items.Count - 1);
            if (items.Count > 0) SiftDown(last);
            return smallest;
        }
    }

    private void SiftUp(int at)
    {
        T item = items[at];
        while (at > 0)
        {
            int parent = (at - 1) / 2;
            if (items[parent].CompareTo(item) <= 0) break;
            items[at] = items[parent];
            at = parent;
        }
        items[at] = item;
    }

    /// <summary>
    /// Moves the hole at the root down to a leaf and the item up from there: it was a leaf before,
    /// so this takes fewer comparisons than looking for its place on the way down.
    /// </summary>
    private void SiftDown(T item)
    {
        int at = 0;
        for (int child = 1; child < items.Count; child = 2 * at + 1)
        {
            if (child + 1 < items.Count && items[child + 1].CompareTo(items[child]) <= 0) child++;
            items[at] = items[child];
            at = child;
        }
        items[at] = item;
        SiftUp(at);
    }
}
