/*
 * Shows one reward as an item in a frame, with a title above it and, for large cells, its name
 * below. The constructor builds the parts in the look of Coming, which is also the state's
 * default; after that the State setter alone decides colours, glow, stamp and fading. Arrange
 * places everything from the cell's size, whether it is named and the state, so the setter ends
 * with a new layout.
 */
namespace Emberwild.Game;

public enum RewardState { Coming, Ready, Taken, TakenToday }

/// <summary>
/// A gift with its day or step above it. What was taken wears a stamp; what is ready
/// or was taken today shines. 120 x 106 unless it is told otherwise.
/// </summary>
public sealed class RewardCell : Button
{
    private readonly ItemAmount reward;
    private readonly Panel frame = new("ListRow");
    private readonly Label title, name;
    private readonly UICommonItem item = new() { TakesInput = false };
    private readonly Stamp stamp = new() { Active = false };
    private readonly Glow light = new("#FFD75E", 0.6f) { Active = false };
    private RewardState state;

    /// <param name="named">with the name of the gift below it, for large cells</param>
    public RewardCell(Words title, ItemAmount reward, string name = "", bool named = false) : base("", name)
    {
        this.reward = reward;
        Box = Box.At(0, 0, 120, 106);
        this.title = new(named ? "label" : "hudSmall", title) { Align = 0.5f };
        this.name = new("label", Words.From(() => ItemsData.Instance.GetItemName(reward.Id))) { Active = named, Align = 0.5f, AlignDown = 0, Wraps = true };
        Children.Add([light, frame, this.title, item, this.name, stamp]);
        item.SetItemInfo(reward.Id, reward.Count);
        Do = item.ShowToolTip;
    }

    public RewardState State
    {
        get => state;
        set
        {
            state = value;
            bool taken = value == RewardState.Taken, shines = value is RewardState.Ready or RewardState.TakenToday;
            frame.Sprite = shines ? "ListRowSelected" : taken ? "ListRowDone" : "ListRow";
            title.Colour = shines ? "goldLight" : taken ? "faint" : null;
            name.Colour = taken ? "faint" : null;
            light.Active = shines;
            (stamp.Active, stamp.Opacity) = (taken || value == RewardState.TakenToday, taken && !name.Active ? 0.65f : 1);
            item.Opacity = taken ? 0.4f : 1;
            item.SetItemInfo(reward.Id, reward.Count);
            // The line above has just filled the item in again, so only a taken cell ends with an
            // empty item name.
            if (taken) item.SetItemName("");
            Relayout();
        }
    }

    /// <summary>It is taken this moment: the stamp comes down on it.</summary>
    public void Stamp(RewardState taken = RewardState.Taken)
    {
        // The state comes first: its setter shows the stamp and gives it the opacity that Land
        // reads as the strength to fade up to.
        State = taken;
        stamp.Land();
    }

    protected override void Arrange()
    {
        base.Arrange();
        frame.Put(0, 0, Width, Height);
        bool named = name.Active, today = State == RewardState.TakenToday;
        // At 120 x 106 without a name the item is 58 wide and lies at 31, 33. With a name, the
        // width less 48 or half the height less 15 decides, whichever is smaller.
        float side = named ? Math.Min(Width - 48, Height / 2 - 15) : Height - 48, top = named ? 44 : 33, left = (Width - side) / 2;
        title.Put(4, named ? 10 : 5, Width - 8, 24);
        item.Put(left, top, side, side);
        name.Put(8, top + side + 12, Width - 16, 50);
        float mark = today ? side * 0.8f : side + 4;
        // Taken covers the whole item, 2 beyond each edge. Taken today is a smaller mark over its
        // right edge: for an item of 58 it is 46.4 wide and starts at 70.4, 44.8.
        stamp.Put(today ? left + side - mark * 0.4f : left - 2, today ? top + side / 2 - mark / 2 + 6 : top - 2, mark, mark);
        light.Put(-18, -18, Width + 36, Height + 36);
    }
}
