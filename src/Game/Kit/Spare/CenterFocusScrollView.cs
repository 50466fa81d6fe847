using System.Numerics;

namespace Emberwild.Game;

/// <summary>
/// Good for choosing one of a few large things: a row of cells of which one always rests in
/// the middle. Wherever the row is let go, the nearest one glides there.
/// </summary>
public sealed class CenterFocusScrollView<TData> : Widget
{
    private readonly InfinityScrollView<TData> list;
    private readonly float step;

    /// <param name="width">of the whole row</param>
    public CenterFocusScrollView(Func<Widget> makeItem, Vector2 cell, float gap, float width, string name = "") : base(name)
    {
        step = cell.X + gap;
        Children.Add(list = new InfinityScrollView<TData>(makeItem, isHorizontal: true)
        {
            CellSize = cell, Spacing = new(gap), Margin = new((width - cell.X) / 2, 0),
        });
        list.OnClickItem += _ => list.Area!.GlideTo(list.SelectedIndex * step);
        Add(new Snap(this));
    }

    /// <summary>Which one is in the middle; -1 for none.</summary>
    public int Focused { get; private set; } = -1;

    /// <summary>Another one has come to the middle.</summary>
    public Action<TData>? OnFocus { get; set; }

    public void Initialize(List<TData> data)
    {
        Focused = -1;
        list.SetItems(data);
        list.Area!.Offset = 0;
    }

    private void Focus(int index)
    {
        if (index == Focused || index >= list.DataList.Count) return;
        Focused = index;
        OnFocus?.Invoke(list.DataList[index]);
    }

    private sealed class Snap(CenterFocusScrollView<TData> view) : Component, IUpdate
    {
        private float before;

        public void Update()
        {
            if (view.list.Area is not { } area) return;
            float offset = area.Offset;
            int nearest = (int)MathF.Round(offset / view.step);
            bool rests = offset == before && !World.Input.Pointer.IsDown;
            before = offset;
            view.Focus(nearest);
            if (rests && MathF.Abs(offset - nearest * view.step) > 0.5f) area.GlideTo(nearest * view.step);
        }
    }
}
