/*
 * Writes attack, defence and health into three cells. The public setters choose how a number is
 * written and hand that to Show, which pairs values with cells by position. Given a character or a
 * StatBlock, SetStatus lets the numbers run only while the widget is Live.
 */
namespace Emberwild.Game;

/// <summary>Attack, defence and health side by side. 508 x 56.</summary>
public sealed class CharacterStatus : Widget
{
    private const float Gap = 8, CountSeconds = 0.5f;

    private readonly StatCell[] cells =
    [
        new("IconStatAtk", T("공격력"), "statAtk", "0"), new("IconStatDef", T("방어력"), "statDef", "0"), new("IconStatHp", T("생명력"), "statHp", "0"),
    ];

    public CharacterStatus() : base("Status") => Children.Add(cells);

    /// <summary>Numbers that can be seen run to the new ones.</summary>
    public void SetStatus(Character character, bool separators) => SetStatus(character.Stat, separators);

    public void SetStatus(StatBlock stat, bool separators)
    {
        // Without Live the values stand at once as whole numbers, and separators has no effect.
        if (!Live) SetStatus(stat.Atk, stat.Def, stat.Hp);
        else if (separators) Show(stat.Atk, stat.Def, stat.Hp, static (label, value) => label.CountTo(value, CountSeconds));
        else Show(stat.Atk, stat.Def, stat.Hp, static (label, value) => label.CountToPlain(value, CountSeconds));
    }

    public void SetStatus(float atk, float def, float hp) => Show(atk, def, hp, static (label, value) => label.Text = Numbers.Whole(value));

    /// <summary>
    /// P2 multiplies by 100, so rates are fractions: 0.125 shows as 12.50 percent.
    /// </summary>
    public void SetStatusRate(StatBlock rates) =>
        Show(rates.Atk, rates.Def, rates.Hp, static (label, value) => label.Text = value.ToString("P2", Numbers.Culture));
    public void SetStatusKBM(StatBlock stat) =>
        Show(stat.Atk, stat.Def, stat.Hp, static (label, value) => label.Text = NumberFormat.ToShortString(value, oneDecimal: true));

    private void Show(float atk, float def, float hp, Action<Label, float> write)
    {
        write(cells[0].Number, atk);
        write(cells[1].Number, def);
        write(cells[2].Number, hp);
    }

    protected override void Arrange()
    {
        // Two gaps lie between three cells: a width of 508 gives (508 - 16) / 3 = 164, with cells
        // at 0, 172 and 344.
        float width = (Width - 2 * Gap) / 3;
        for (int i = 0; i < cells.Length; i++) cells[i].Put(i * (width + Gap), 0, width, Height);
    }
}
