/*
 * Describes the egg in one nest: its name and marks, and either a countdown with a bar or a button
 * to hatch it. Show takes the egg and the stages left; Choose turns isReady and IsSmall into what
 * is visible, and Arrange places it for the current size. The setter of IsSmall calls Choose too,
 * so size and egg may be set in either order. Both hatch buttons run the card's own Press.
 */
namespace Emberwild.Game;

/// <summary>Below a nest: whose egg lies there and how far it is, or the button that lets somebody out. The small one says less.</summary>
public sealed class NestCard : Button
{
    private readonly RankedName name = new("label") { Align = 0.5f };
    private readonly Picture attr = new(), role = new();
    private readonly Label attrName = new("caption") { Colour = "creamSoft" }, roleName = new("caption") { Colour = "creamSoft" };
    private readonly Label remaining = new("caption", T("UI/Incubation_Remaining")) { Colour = "muted" }, stages = new("label") { Align = 1 };

    /// <summary>Of all its stages; the bar fills up to it.</summary>
    private readonly Label origin = new("caption") { Align = 1, Colour = "muted" };
    private readonly Label empty = new("label", T("부화중인 알이 없습니다.")) { Align = 0.5f, Colour = "muted", Box = Box.Fill(8, 0, 8) };
    private readonly ProgressBar bar = new();
    private readonly ActionButton hatch, hatchSmall;
    private readonly Widget full = new(), marks = new();
    /// <summary>
    /// Kept from the last egg shown, so that a change of IsSmall can choose the right button
    /// without being given the egg again.
    /// </summary>
    private bool isReady;

    public NestCard(string name) : base("Panel", name)
    {
        hatch = new ActionButton(Look.Gold, T("UI/Incubation_Hatch"), "IconMenuIncubation", "Hatch" + name) { Do = Press };
        // Has the same name as the large one; once Choose has run, at most one of the two is
        // active.
        hatchSmall = new ActionButton(Look.Green, T("UI/Incubation_Hatch"), name: "Hatch" + name) { Do = Press };
        marks.Children.Add([attr, attrName, role, roleName]);
        full.Children.Add([this.name, marks, remaining, stages, bar, origin, hatch, hatchSmall]);
        Children.Add([full, empty]);
    }

    /// <summary>For the narrow places beside a panel.</summary>
    public bool IsSmall { get; set { field = value; Choose(); } }

    public void Show(EggItemInfo? egg, int left)
    {
        Sprite = egg is null ? "PanelDeep" : "Panel";
        full.Active = egg is not null;
        empty.Active = egg is null;
        if (egg is null) return;
        name.Show(egg.EggGrade, Named(egg.name));
        (attr.Sprite, attrName.Words) = (UISpriteName.GetAttrIcon(egg.Attr, small: true), T($"UI/Attr_{egg.Attr}"));
        (role.Sprite, roleName.Words) = (UISpriteName.GetRoleIcon(egg.Role, small: true), Words.From(() => EnumUtils.ToLocalizedString(egg.Role)));
        (stages.Text, origin.Text) = (Numbers.Whole(left), Numbers.Whole(egg.HatchingStage));
        // With 20 stages and 5 left the bar stands at 1 - 5 / 20 = 0.75. The cast prevents a
        // whole-number division, and a kind without stages gives a full bar instead of a division
        // by zero.
        bar.Value = egg.HatchingStage > 0 ? 1 - left / (float)egg.HatchingStage : 1;
        isReady = left < 1;
        Choose();
    }

    private void Choose()
    {
        // The small card goes without marks and letter, because its countdown takes the line where
        // the marks would stand.
        marks.Active = name.HasLetter = !IsSmall;
        hatch.Active = isReady && !IsSmall;
        hatchSmall.Active = isReady && IsSmall;
        remaining.Active = stages.Active = bar.Active = origin.Active = !isReady;
        // Arrange depends on IsSmall and on the width of the total, and both may have changed by
        // now.
        Relayout();
    }

    protected override void Arrange()
    {
        base.Arrange();
        float half = Width / 2;
        name.Put(8, 8, Width - 16, 28);
        attr.Put(14, 37, 25, 25);
        attrName.Put(43, 37, half - 42, 25);
        role.Put(half + 4, 37, 25, 25);
        roleName.Put(half + 33, 37, half - 42, 25);
        if (IsSmall)
        {
            remaining.Put(11, 38, 110, 24);
            stages.Put(half, 38, half - 11, 24);
            PutBar(12, 68);
            // Takes the same room as the countdown and the bar, which works because Choose shows
            // either them or the button.
            hatchSmall.Put(8, 43, Width - 16, 44);
        }
        else
        {
            remaining.Put(16, 64, 110, 24);
            stages.Put(half - 20, 64, half + 4, 24);
            PutBar(14, 91);
            hatch.Put(10, 64, Width - 20, 46);
        }
    }

    private void PutBar(float side, float top)
    {
        // The bar gives way to the total on its right: on a card 200 wide, with side 14 and a text
        // 20 wide, it gets 200 - 28 - 20 less the small space.
        float end = origin.Measure(0).X;
        bar.Put(side, top, Width - 2 * side - end - Space.Small, 15);
        origin.Put(Width - side - end, top - 5, end, 24);
    }
}
