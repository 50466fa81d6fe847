/*
 * Keeps one chosen way to sort and shows it in a row of equally wide buttons, but sorts nothing
 * itself. A press goes through SelectSorter to Selected, whose setter asks for a new layout;
 * Arrange then colours the captions and moves the one shared arrow to the chosen button.
 */
namespace Emberwild.Game;

/// <summary>All ways to sort side by side. The one that is chosen shines and has an arrow; chosen again, it turns round.</summary>
public sealed class SorterSelector : Picture
{
    private const float Arrow = 15;

    private readonly ECharacterSortType[] types;
    private readonly Button[] buttons;
    private readonly Picture iconArrow = new("IconArrowDown");
    private Sorting<ECharacterSortType> selected = new(ECharacterSortType.Power, true);

    public SorterSelector(ECharacterSortType[] types) : base("PanelDeep")
    {
        this.types = types;
        buttons = [.. types.Select(type => new Button(name: $"Sort{type}")
        {
            Do = () => SelectSorter(type), Children = { new Label("labelSmall", () => EnumUtils.ToLocalizedString(type)) { Align = 0.5f } },
        })];
        Children.Add([.. buttons, iconArrow]);
    }

    public Sorting<ECharacterSortType> Selected
    {
        get => selected;
        set
        {
            selected = value;
            Relayout();
        }
    }

    /// <summary>
    /// Another type starts with acending true, the same one flips it: from Power, true, a press on
    /// Power gives false, and one on Lv then gives true.
    /// </summary>
    public void SelectSorter(ECharacterSortType type) => Selected = new(type, selected.type != type || !selected.acending);

    protected override void Arrange()
    {
        float width = (Width - 2 * Space.Small) / buttons.Length;
        for (int i = 0; i < buttons.Length; i++)
        {
            bool on = types[i] == selected.type;
            var text = (Label)buttons[i].Children[0];
            text.Colour = on ? "info" : "cream";
            // The chosen caption gives up the arrow's width, so that both fit and are centred
            // together. Longer captions are cut to the room left.
            float room = width - 6 - (on ? Arrow : 0), used = Math.Min(text.Measure(0).X, room);
            buttons[i].Put(Space.Small + i * width, 0, width, Height);
            text.Put((width - used - (on ? Arrow : 0)) / 2, 0, used, Height);
            if (!on) continue;
            // Two beyond the caption's end: with width 100 and used 40 the caption spans 22.5 to
            // 62.5 and the arrow starts at 64.5.
            iconArrow.Put(Space.Small + i * width + (width + used - Arrow) / 2 + 2, (Height - Arrow) / 2 + 1, Arrow, Arrow);
            iconArrow.Scale = new(1, selected.acending ? 1 : -1);
        }
    }
}
