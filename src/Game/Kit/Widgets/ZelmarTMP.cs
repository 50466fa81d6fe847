/*
 * Copies the zoom and spacings of the current language option onto its label when enabled, and
 * again at each language change until disabled.
 */
namespace Emberwild.Game;

/// <summary>Sets a label as its language wants it.</summary>
public sealed class ZelmarTMP : Component
{
    protected override void WhenEnabled()
    {
        Apply();
        World.Screen.LanguageChanged += Apply;
    }

    protected override void WhenDisabled() => World.Screen.LanguageChanged -= Apply;

    private void Apply()
    {
        var (label, option) = ((Label)Node, TMPController.Instance.CurrOption);
        // A scale of 0 or less leaves the zoom as it is, even one set for an earlier language.
        if (option.FontScale > 0) label.Zoom = option.FontScale;
        (label.LetterSpacing, label.WordSpacing, label.LineSpacing, label.ParagraphSpacing) = (option.Character, option.Word, option.Line, option.Paragraph);
    }
}
