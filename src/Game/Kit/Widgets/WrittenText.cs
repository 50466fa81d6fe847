namespace Emberwild.Game;

/// <summary>What a player has written, and what a line didn't take of it.</summary>
public static class WrittenText
{
    /// <summary>Whoever writes on and presses Enter doesn't see that a part is missing. She is told once, and the next press counts.</summary>
    public static bool KnowsWhatFits(this TextField field)
    {
        if (!field.IsCut && !field.LacksLetters) return true;
        // Only names are choosy.
        GameUtils.Say(field.LacksLetters ? "UI/InputField_NotInName" : "UI/InputField_Cut");
        field.IsCut = field.LacksLetters = false;
        field.Focus();
        return false;
    }
}
