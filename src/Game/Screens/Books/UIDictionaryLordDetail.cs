/*
 * Shows one lord with four skills and the figure on the stage; UIDictionaryDetail calls SetInfo
 * for whichever lord is opened or turned to.
 */
namespace Emberwild.Game;

/// <summary>A lord, and what the dragons can expect from him or her.</summary>
public sealed class UIDictionaryLordDetail : UIDictionaryDetail
{
    public static readonly Template Template = new(nameof(UIDictionaryLordDetail), static () => new UIDictionaryLordDetail().Build());

    /// <summary>
    /// Rows are 85 high with 9 between them; the last starts at 190 + 3 * 94 = 472.
    /// </summary>
    private readonly DragonicDetail[] skills = [.. Enumerable.Range(0, 4)
        .Select(static i => new DragonicDetail(isLarge: false) { Box = Box.At(16, 190 + i * 94, 648, 85) })];

    private ScreenGround Build() => Build([], [Heading("UI/DictionaryDetail_Skills", 168), .. skills]);

    protected override void SetInfo(Character shown)
    {
        var lord = (DragonLord)shown;
        base.SetInfo(lord);
        // Four skills are read by index, so the array must hold at least that many.
        for (int i = 0; i < skills.Length; i++) skills[i].SetInfo(lord.DragonLordSkillArray[i]);
        Stage.Show(lord);
    }
}
