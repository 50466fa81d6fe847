namespace Emberwild.Game;

/// <summary>The picture of a skill, a good or a feature in a round frame.</summary>
public sealed class RoundIcon : Button
{
    private readonly Picture icon;

    public RoundIcon(string icon, string frame = "SkillSlot", string name = "") : base(frame, name) => Children.Add(this.icon = new Picture(icon));

    public string Icon { get => icon.Sprite; set => icon.Sprite = value; }
    public float IconOpacity { set => icon.Opacity = value; }

    protected override void Arrange()
    {
        base.Arrange();
        float size = Height * 0.6f;
        icon.Put((Width - size) / 2, (Height - size) / 2 - 1, size, size);
    }
}
