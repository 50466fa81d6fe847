/*
 * Builds the screen for choosing a leader: stage and scrolling lords on the left, values, skills
 * and the choice button on the right. Build connects the button and keeps the ground, so that
 * SetLordInfo can change the land behind the lord. The list is filled later, in OnPush.
 */
namespace Emberwild.Game;

public sealed partial class UISelectLord
{
    public static readonly Template Template = new(nameof(UISelectLord), static () => new UISelectLord().Build());

    private readonly CharacterStage stage = new(0.98f) { Box = Box.At(240, 506) };
    private readonly UIEquipmentItem itemEquipment = new("Equipment") { Touchable = false, Box = Box.At(470, 84, 86, 86) };
    private readonly InfinityScrollView<DragonLordInfo> scrollView = new(static () => new UISelectLordItem(), isHorizontal: true, "Lords")
    {
        CellSize = new(160, 156), Spacing = new(12), Margin = new(12, 6), Box = Box.At(24, 530, 544, 170),
    };
    private readonly CharacterInfoUILight info = new() { Box = Box.At(20, 12, 640, 134) };
    /// <summary>
    /// Rows are 85 high and start 92 apart; the last ends at 509, above the button at 532.
    /// </summary>
    private readonly DragonicDetail[] skillDetailArray =
        [.. Enumerable.Range(0, 4).Select(static i => new DragonicDetail(isLarge: false) { Box = Box.At(16, 148 + i * 92, 648, 85) })];
    private readonly ActionButton select = new(Look.Gold, T("UI/SelectLord_Button"), "IconLord", "Select") { Box = Box.At(334, 532, 328, 68) };
    private ScreenGround ground = null!;

    private ScreenGround Build()
    {
        select.Do = HandleBtnSelect;
        // SetLordInfo disables the button for a lord the player doesn't own, and this is the
        // answer for that case.
        select.Refuse = static () => GameUtils.Refuse("NOT_MY_LORD");
        return ground = new(this, T("UI/SelectLord_Title"), new Page
        {
            Children =
            {
                stage, itemEquipment, scrollView,
                new Panel
                {
                    Box = Box.At(576, 80, 680, 620),
                    Children =
                    {
                        info, skillDetailArray, select,
                        new Label("caption", T("UI/SelectLord_Hint")) { Colour = "creamSoft", Wraps = true, LineHeight = 21, Box = Box.At(24, 532, 296, 68) },
                    },
                },
            },
        });
    }
}
