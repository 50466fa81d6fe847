namespace Emberwild.Game;

/// <summary>A lasting bonus that a kind of dragon unlocks at a level and an age.</summary>
public sealed class LevelBuffInfo(CsvRow row)
{
    /// <summary>Its place among the bonuses of its dragon, from 1. Set by whoever lists them.</summary>
    public int Idx { get; set; }

    public readonly int ownerId = row.Int("owner");
    public readonly int id = row.Int("id");
    public readonly int activeLv = row.Int("active_lv");
    public readonly EEvolution activeEvolution = (EEvolution)row.Int("active_evol");
    public readonly EBonusType type = row.Enum<EBonusType>("type");
    public readonly float value = row.FloatOr0("value");
    public readonly string desc = row.Text("loc_desc");
    public readonly string name = row.Text("loc_name");

    /// <summary>Grade from 1 to 3.</summary>
    public readonly int buffLv = row.Int("buff_lv");

    public string Name => $"{GetGradeText()} {LocalizeText.GetText(name)}";
    public string Desc => LocalizeText.GetTextFormat(desc, MathF.Abs(value));

    /// <summary>The description with its value in colour, for light paper.</summary>
    public string RichDesc => Describe(UIColors.GreenText);

    /// <summary>The same in a colour of the caller's ground.</summary>
    public string Describe(string colour) => GameUtils.DescribeBonus(desc, value, colour);

    public string GetGradeText() => buffLv switch
    {
        1 => LocalizeText.Translate("하급"),
        2 => LocalizeText.Translate("중급"),
        3 => LocalizeText.Translate("상급"),
        _ => "",
    };

    public bool IsActive(int level, EEvolution evolution) => level >= activeLv && evolution >= activeEvolution;
}
