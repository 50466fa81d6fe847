/*
 * Opens a popup with four skill rows, which Open fills from the lord once the popup exists.
 */
namespace Emberwild.Game;

/// <summary>A lord's skills in full.</summary>
public sealed class UILordManagementDragonic : ZelmarUI
{
    private static readonly Template Template = new(nameof(UILordManagementDragonic), static () => new UILordManagementDragonic().Build());

    /// <summary>
    /// Rows are 112 high and start 120 apart, so the last ends at 520 within the frame's 548.
    /// </summary>
    private readonly DragonicDetail[] skillDetailArray =
        [.. Enumerable.Range(0, 4).Select(static i => new DragonicDetail(isLarge: true) { Box = Box.At(26, 48 + i * 120, 808, 112) })];

    private PopupGround Build() =>
        new(this, new PopupFrame(T("UI/LordSkill_Title"), 860, 548, Close) { Box = Box.Centre(860, 548, 0, 36), Children = { skillDetailArray } });

    public static void Open(DragonLord lord)
    {
        // Without a popup there is nothing to fill.
        if (UIManager.Open<UILordManagementDragonic>(Template) is not { } popup) return;
        for (int i = 0; i < popup.skillDetailArray.Length; i++) popup.skillDetailArray[i].SetInfo(lord.DragonLordSkillArray[i]);
    }
}
