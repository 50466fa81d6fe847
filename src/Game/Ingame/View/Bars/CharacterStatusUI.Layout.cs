namespace Emberwild.Game;

public sealed partial class CharacterStatusUI
{
    public static readonly Template Template = new(nameof(CharacterStatusUI), static () => new CharacterStatusUI().Build());

    private const float BarHeight = 11, OwnWidth = 74, EnemyWidth = 64;

    private readonly Picture track = new("progressHP0102"), mainSlider = new("progressHP0103"), subSlider = new("progressHP0103") { Tint = "hpTrail" };
    private readonly Picture iconAttr = new(), iconRole = new() { Active = false };
    private readonly Label tmpName = new("hudSmall") { Align = 0.5f, Active = false };
    private readonly BuffArea buffArea = new();
    private readonly Speech dialogue = new("") { Active = false };

    private Widget Build() => new()
    {
        Components = { this },
        Children = { track, subSlider, mainSlider, iconAttr, iconRole, buffArea, tmpName, dialogue },
    };

    /// <summary>Lies with the middle of its lower edge on the anchor.</summary>
    private void Lay(bool enemy)
    {
        float width = enemy ? EnemyWidth : OwnWidth;
        ((Widget)Node).Box = Box.At(-width / 2, -BarHeight, width, BarHeight);
        mainSlider.Box = subSlider.Box = Box.Fill(1.5f, 1.5f, 1.5f, 1.5f);
        iconAttr.Box = Box.Around(-5, BarHeight / 2, 24, 24);
        iconRole.Box = Box.Around(width + 4, BarHeight / 2, 22, 22);
        tmpName.Box = Box.Centre(240, 20, 0, -38);
        // Above the lord lie the missions.
        buffArea.FromLeft = actor is DragonLordBehaviour;
        buffArea.Box = buffArea.FromLeft ? Box.At(width + 20, -5, 220, 21) : Box.Pinned(0.5f, 0, 0, -24, 220, 21);
    }
}
