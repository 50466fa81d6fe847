namespace Emberwild.Game;

/// <summary>What kind of dragon or lord somebody is: attribute, role and age, each with its mark.</summary>
public sealed class CharacterProperty : Widget
{
    private const float Step = 42, StepAcross = 166, Icon = 38;

    private readonly bool inRow;
    private readonly (Picture Mark, Label Text)[] lines = new (Picture, Label)[3];

    /// <param name="inRow">beside each other; the age is left out there</param>
    public CharacterProperty(bool inRow = false)
    {
        this.inRow = inRow;
        for (int i = 0; i < lines.Length; i++)
        {
            float x = inRow ? i * StepAcross : 0, y = inRow ? 20 : 20 + i * Step;
            lines[i] = (new Picture().At(x + 20, y, Icon), new Label("hud") { Zoom = 0.92f }.At(x + 46, y, 0, inRow ? 118 : 130));
            Children.Add(lines[i].Mark);
            Children.Add(lines[i].Text);
        }
    }

    public void SetProperty(Character character)
    {
        Put(0, character.IconAttr, Words.From(() => EnumUtils.ToLocalizedString(character.Attr)));
        Put(1, character.IconRole, Words.From(() => EnumUtils.ToLocalizedString(character.Role)));
        Show(1, character is not Monster);
        Show(2, !inRow && character is Dragon);
        Put(2, character.IconEvol, Words.From(() => EnumUtils.ToLocalizedString(character.Evol)));
    }

    /// <summary>Lords don't grow up any more, and monsters all do the same.</summary>
    private void Show(int line, bool on) => lines[line].Mark.Active = lines[line].Text.Active = on;

    private void Put(int line, string icon, Words text) => (lines[line].Mark.Sprite, lines[line].Text.Words) = (icon, text);
}
