namespace Emberwild.Game;

/// <summary>How a number moves: it grows to full size, rises by a unit of the field, or stays.</summary>
public enum EDamagePrintType { Scale, MoveUp, None }

/// <summary>How one kind of damage is written.</summary>
/// <param name="Text">A text style of the theme: colour, size and outline.</param>
/// <param name="Speed">How much of its motion is over when it vanishes; 4 has it done after a quarter of the time.</param>
/// <param name="DestroyTime">Seconds that it can be seen.</param>
public sealed record DamageFontInfo(string Text, float Speed, float DestroyTime, EDamagePrintType PrintType)
{
    public static DamageFontInfo Read(Json json) =>
        new(json["Text"].AsText, json["Speed"].AsFloat, json["DestroyTime"].AsFloat, EnumUtils.ParseOrDefault<EDamagePrintType>(json["PrintType"].AsText));
}
