/*
 * Shows one dragon's rank, name, attribute and role above a description whose length decides how
 * high the panel is. Show fills the texts; Measure then tells the height they need, and Arrange
 * gives the description what lies between the fixed head and the foot. Both reckon with the same
 * three margins, so a change to one of these reaches both.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>Introduces a dragon: rank and name, attribute and role, and what is said about her. As high as that needs.</summary>
public sealed class DragonNameCard : Panel
{
    private const float Side = 22, Above = 132, Below = 22;

    private readonly RankedName name = new("screenTitle") { Box = Box.At(Side - 2, 16, 290, 44) };
    private readonly Picture attr = new Picture().At(38, 86, 36), role = new Picture().At(186, 86, 36);
    private readonly Label attrName = new Label("label").At(62, 86, 0, 96), roleName = new Label("label").At(210, 86, 0, 110);
    private readonly Label desc = new("body") { AlignDown = 0 };

    public DragonNameCard() => Children.Add([name, attr, attrName, role, roleName, new Panel("Divider") { Box = Box.Across(112, 12, Side, Side) }, desc]);

    public void Show(DragonInfo row)
    {
        name.Show(row.rank, Named(row.name));
        (attr.Sprite, attrName.Words) = (UISpriteName.GetAttrIcon(row.attr, small: false), Words.From(() => EnumUtils.ToLocalizedString(row.attr)));
        (role.Sprite, roleName.Words) = (UISpriteName.GetRoleIcon(row.role, small: false), Words.From(() => EnumUtils.ToLocalizedString(row.role)));
        desc.Words = Named(row.desc);
    }

    /// <summary>
    /// The offered width is ignored and the box's own counts. In a box 300 wide the text is
    /// measured at 300 - 44 = 256; if it needs 60, the card asks for 132 + 60 + 22 = 214.
    /// </summary>
    public override Vector2 Measure(float widest) => new(Box.Size.X, Above + desc.Measure(Box.Size.X - 2 * Side).Y + Below);

    protected override void Arrange()
    {
        base.Arrange();
        desc.Put(Side, Above, Width - 2 * Side, Height - Above - Below);
    }
}
