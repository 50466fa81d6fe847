/*
 * Builds the banner that announces a boss, an icon and a text in one row, and hands it to the
 * Toast base. The text is picked once, at construction.
 */
namespace Emberwild.Game;

/// <summary>Somebody large is on the way.</summary>
public sealed class ToastBoss() : Toast(new Panel("Toast")
{
    Box = Box.Pinned(0.5f, 0, UIGame.MonsterSide, 98, 420, 58),
    Children =
    {
        new Row
        {
            Gap = Space.Small, Along = 0.5f, Box = Box.Fill(),
            Children =
            {
                new Picture("IconBoss") { Box = Box.At(0, 0, 0, 44) }, new Label("toast", LocalizeText.OneOf("UI/Game_BossComing")) { Colour = "goldLight" },
            },
        },
    },
}, nameof(ToastBoss), stacks: false);
