namespace Emberwild.Game;

/// <summary>How texts are set in one language. What is 0 stays as the label has it.</summary>
/// <param name="FontScale">Times the size of the label's style.</param>
/// <param name="Character">Further units between letters.</param>
/// <param name="Word">Between words.</param>
/// <param name="Line">Between lines.</param>
/// <param name="Paragraph">Between paragraphs.</param>
public readonly record struct TMPOption(float FontScale = 0, float Character = 0, float Word = 0, float Line = 0, float Paragraph = 0);

/// <summary>Long texts want more or less air, depending on the language. <see cref="ZelmarTMP"/> gives it to them.</summary>
public sealed class TMPController : MonoSingleton<TMPController>
{
    // Korean syllables fill their squares, so lines need to be further apart than those of small Latin letters.
    public TMPOption Korean { get; set; } = new(Line: 2);
    public TMPOption English { get; set; }
    public TMPOption Japanese { get; set; } = new(Line: 2);
    public TMPOption TraditionalChinese { get; set; } = new(Line: 2);

    /// <summary>That of the language shown now.</summary>
    public TMPOption CurrOption => LocalizeText.Texts.Language switch
    {
        Localization.English => English,
        nameof(Japanese) => Japanese,
        nameof(TraditionalChinese) => TraditionalChinese,
        _ => Korean,
    };
}
