/*
 * SetBuffDesc passes a buff's texts and id on to SetCustomDesc, which fills the row and has it
 * laid out again, as Measure takes the height from the description.
 */
namespace Emberwild.Game;

/// <summary>One effect of a skill: its name, and what it does. As high as the text needs.</summary>
public sealed class SkillBuffDesc : Picture
{
    private readonly Picture icon = new() { Box = Box.AroundPin(0, 0.5f, 28, 0, 0, 34) };
    private readonly Label name = new("label") { Box = new(default, new(0, 1), default, new(56, 0), new(106, 0)) };
    private readonly Label desc = new("caption") { Colour = "creamSoft", Wraps = true, Box = Box.Fill(172, 8, 14, 8) };

    public SkillBuffDesc() : base("ListRow") => Children.Add([icon, name, desc]);

    public void SetBuffDesc(BuffInfo buff) => SetCustomDesc(buff.Name, buff.FullDesc, $"{buff.id}");

    public void SetCustomDesc(string title, string text, string sprite = "")
    {
        (name.Text, desc.Text, icon.Sprite) = (title, text, sprite);
        Relayout();
    }

    /// <summary>
    /// 186 is what the description's box leaves free at the sides, 172 + 14. A text 20 high stays
    /// at the minimum of 48, one 60 high makes the row 84.
    /// </summary>
    public override System.Numerics.Vector2 Measure(float widest) => new(widest, Math.Max(48, desc.Measure(widest - 186).Y + 24));
}
