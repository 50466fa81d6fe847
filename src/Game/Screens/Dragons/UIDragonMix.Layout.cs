/*
 * Builds the mixing page, a wide page with a hint above a sideways list of recipes. OnPush fills
 * the list, and a UIDragonMixItem draws each recipe.
 */
namespace Emberwild.Game;

public sealed partial class UIDragonMix
{
    public static readonly Template Template = new(nameof(UIDragonMix), static () => new UIDragonMix().Build());

    /// <summary>
    /// The cell size is the 300 by 548 for which UIDragonMixItem places its contents; change both
    /// together.
    /// </summary>
    private readonly InfinityScrollView<DragonMixRecipe> scrollView = new(static () => new UIDragonMixItem(), isHorizontal: true, "Recipes")
    {
        CellSize = new(300, 548), Spacing = new(11), Margin = new(24, 2), Box = Box.Across(140, 560),
    };

    private ScreenGround Build() => new(this, T("UI/DragonMix_Title"), new Page
    {
        IsWide = true,
        Children =
        {
            new Medal("clover", "SkillSlotGold", 62) { Box = Box.Around(52, 102, 62, 62) }, new Speech(T("UI/DragonMix_Hint")) { Box = Box.At(94, 78, 0, 46) },
            scrollView,
        },
    }) { Help = EContents.DragonMix };
}
