/*
 * Draws one cell of the portrait list: glow, picture on its string, name tag and nail. The
 * constructor builds the parts once, and UpdateScrollViewItem gives them a portrait and its state.
 * It can be called again with another portrait, so it sets every changing property in both
 * directions.
 */
namespace Emberwild.Game;

/// <summary>A portrait on its nail. The chosen one swings. 192 x 153.</summary>
public sealed class UIPortraitItem : Button, IScrollViewItem<Portrait>
{
    private const float Swing = 3, SwingTime = 1.4f;

    private readonly PortraitPicture picture = new PortraitPicture().At(96, 78, 106);
    private readonly Picture padlock = new Picture("IconLock").At(96, 78, 44);
    private readonly Glow light = new Glow("#FFD35C", 1).Around(96, 78, 104, 96);
    private readonly Label title = new Label("hudSmall").At(80, 14, 0.5f, 144);
    /// <summary>
    /// What swings: string, picture, padlock and tag. Glow and nail are its siblings and keep
    /// still. Its turning point lies near the top, by the nail.
    /// </summary>
    private readonly Widget hanging;
    private Tween? swing;

    public UIPortraitItem()
    {
        hanging = new Widget
        {
            Middle = new(0.5f, 0.05f),
            Children =
            {
                new Fill("#2A1308") { Box = Box.At(95, 10, 2, 22) }, new Glow("#1A0904", 0.75f).Around(101, 90, 66, 62), picture, padlock,
                new Panel("LevelTag") { Box = Box.At(16, 128, 160, 25), Children = { title } },
            },
        };
        Children.Add([light, hanging, new Fill("#F7C95C") { Radius = 5, Box = Box.At(91, 4, 10, 10) }]);
    }

    public void UpdateScrollViewItem(Portrait portrait, bool selected)
    {
        Name = $"Portrait{portrait.id}";
        bool open = portrait.IsUnlockConditionMet();
        picture.Icon = portrait.icon_img;
        picture.Opacity = open ? 1 : 0.4f;
        padlock.Active = !open;
        title.Words = Named(portrait.name);
        // Selected comes first: a locked portrait that is chosen is gold, not faint.
        title.Colour = selected ? "goldLight" : open ? null : "faint";
        light.Active = selected;
        // Before the rotation is set, or the old swing would go on turning a cell that is no
        // longer chosen.
        swing?.Stop();
        hanging.Rotation = selected ? -Swing : 0;
        // Starts at -3 and turns by 6, so it swings to 3 and back, evenly about the upright.
        swing = selected ? hanging.TurnBy(2 * Swing, SwingTime).Ease(Ease.InOutQuad).Loop(backAndForth: true) : null;
    }
}
