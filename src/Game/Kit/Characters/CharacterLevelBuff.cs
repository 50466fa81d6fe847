/*
 * The constructor builds the children once, and SetLvBuffInfo refills them from one character and
 * one buff. A single flag, reached, picks the background, the opacity, the colours and which
 * description is shown. Each of these is set for both outcomes, so a row can be filled again with
 * another buff without a reset.
 */
namespace Emberwild.Game;

/// <summary>A bonus that a dragon brings from a level and an age on; until then it shows both in another colour. 568 x 84.</summary>
public sealed class CharacterLevelBuff : Picture
{
    private readonly Picture icon = new Picture().At(42, 41, 54), grade = new() { Box = Box.AroundPin(1, 0, -36, 58, 0, 32) };
    private readonly Label title = new Label("label").At(80, 24, 0, 300);
    private readonly Label desc = new("caption") { Wraps = true, LineHeight = 20, Box = Box.At(80, 36, 322, 42) };
    private readonly Label level = new("label") { Align = 1, Box = Box.Pinned(1, 0, -20, 14, 110, 26) };
    private readonly Label age = new("caption") { Align = 1, Box = Box.Pinned(1, 0, -56, 46, 90, 24) };

    public CharacterLevelBuff() : base("ListRow") => Children.Add([icon, grade, title, desc, level, age]);

    public void SetLvBuffInfo(PlayableCharacter character, LevelBuffInfo buff)
    {
        bool reached = buff.IsActive(character.Lv, character.Evol);
        Sprite = reached ? "ListRowSelected" : "ListRow";
        icon.Sprite = $"{buff.type}";
        icon.Opacity = reached ? 1 : 0.45f;
        title.Text = buff.Name;
        title.Colour = reached ? null : "muted";
        // A bonus that is reached is described by the buff's Describe, one still to come by its
        // plain Desc.
        desc.Text = reached ? buff.Describe("value") : buff.Desc;
        desc.Colour = reached ? "creamSoft" : "muted";
        level.Words = T("UI/Common_Lv", Numbers.Whole(buff.activeLv));
        age.Text = EnumUtils.ToLocalizedString(buff.activeEvolution);
        grade.Sprite = UISpriteName.GetGradeIcon(buff.activeEvolution);
        // One answer colours both labels, so the row doesn't tell which of the two conditions is
        // still missing.
        level.Colour = age.Colour = reached ? "good" : "warn";
    }
}
