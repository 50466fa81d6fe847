/*
 * Shows a skill's icon, title, description and mana cost for a moment. One panel is reused: each
 * Print overwrites the contents and starts the motions from the beginning.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>Explains the lord's skill that is cast by itself from now on, and folds away.</summary>
public sealed class ToastDragonicInfo : Panel
{
    private const float ToastTime = 1, FoldSeconds = 0.1f;

    private readonly RoundIcon icon = new("") { TakesInput = false, Box = Box.Around(42, 39, 66, 66) };
    private readonly Label title = new Label("label") { Colour = "goldLight" }.At(84, 21, 0, 340);
    private readonly Label desc = new("caption") { Wraps = true, LineHeight = 20, AlignDown = 0, Box = Box.Fill(84, 32, 16) };
    private readonly Label manaCost = new("hudSmall") { Align = 0.5f, Box = Box.Pinned(1, 0, -6, 13, 40, 20) };

    public ToastDragonicInfo() : base("PanelGlass")
    {
        Active = false;
        Children.Add([icon, title, desc, new Picture("IconMana") { Box = Box.AroundPin(1, 0, -26, 20, 0, 32) }, manaCost]);
    }

    public void Print(LordDragonic skill)
    {
        icon.Icon = skill.IconDragonic;
        title.Text = skill.CharSkill.Title;
        desc.Text = skill.SkillDesc;
        manaCost.Text = skill.ManaCost.ToString(Numbers.Culture);

        // Print may come while the last one is still folding. Its motions must end first, or they
        // would hide the new text, and the scale must be reset because folding leaves it at zero
        // height.
        this.StopMotions();
        Scale = Vector2.One;
        Position = default;
        Active = true;
        this.Shake(new(4, 3), ToastTime, turns: 30);
        // Folding starts after 1.5 seconds and takes 0.1, so the panel is gone after about 1.6.
        this.ScaleTo(new Vector2(1, 0), FoldSeconds).Delay(ToastTime * 1.5f).Then(() => Active = false);
    }
}
