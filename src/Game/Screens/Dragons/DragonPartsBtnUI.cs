/*
 * Passes the dragon to its row of part icons and notes the sum of its part levels, such as +12 for
 * twelve in all.
 */
namespace Emberwild.Game;

/// <summary>How far a dragon's parts are trained. 314 x 136.</summary>
public sealed class DragonPartsBtnUI : Door
{
    private readonly DragonPartsIcons parts = new() { Box = Box.At(18, 47, 280, 72) };

    public DragonPartsBtnUI() : base(T("UI/DragonManagement_Parts"), "Parts")
    {
        Note.Colour = "good";
        Children.Add(parts);
    }

    public void SetInfo(Dragon dragon)
    {
        parts.SetInfo(dragon);
        Note.Text = $"+{Numbers.Whole(dragon.GetTotalPartsLevel())}";
    }
}
