/*
 * Builds the page of level gifts: a dragon on its stage beside a panel where a string of lights
 * runs down next to a column of cards. Lights and cards are made in advance up to a fixed number
 * and share an index, so Refresh can fill and hide them in pairs. The string is two bars, a dark
 * one for its whole length and a gold one that grows over it as the lights go on.
 */
namespace Emberwild.Game;

public sealed partial class UIDragonManagementLevelBuff
{
    public static readonly Template Template = new(nameof(UIDragonManagementLevelBuff), static () => new UIDragonManagementLevelBuff().Build());

    /// <summary>
    /// The number of gifts there is room for; lights and cards are both made to this count.
    /// </summary>
    private const int Most = 6;
    /// <summary>
    /// Step is the distance from one gift to the next and First the height of the first light.
    /// Light 2 is centred at 103 + 2 * 92 = 287, and its card runs from 246 to 330, so the two stay
    /// level.
    /// </summary>
    private const float Step = 92, First = 103;

    private readonly CharacterStage stage = new() { Box = Box.At(298, 546) };
    private readonly CharacterProperty property = new() { Box = Box.At(28, 84, 180, 130) };
    private readonly NamePlate namePlate = new() { Box = Box.At(290, 594) };
    private readonly Label count = new("numberBig");
    /// <summary>
    /// Both bars begin at the centre of the first light with no height. Refresh gives thread its
    /// length, and Reach lengthens lit.
    /// </summary>
    private readonly Fill thread = new("night") { Box = Box.At(49, First, 6, 0) }, lit = new("gold") { Box = Box.At(49, First, 6, 0) };
    private readonly GiftLight[] lights = [.. Enumerable.Range(0, Most).Select(static i => new GiftLight { Box = Box.Around(52, First + i * Step, 58, 58) })];
    private readonly CharacterLevelBuff[] levelBuffArray =
        [.. Enumerable.Range(0, Most).Select(static i => new CharacterLevelBuff { Box = Box.At(94, 62 + i * Step, 568, 84) })];

    private ScreenGround Build() => new(this, T("UI/DragonLevelBuff_Title"), new Page
    {
        Children =
        {
            stage, property, namePlate,
            new Panel
            {
                Box = Box.At(576, 80, 680, 620),
                Children =
                {
                    new Row { Gap = Space.Base, Box = Box.At(24, 10, 260, 44), Children = { new Label("heading", T("UI/DragonLevelBuff_Active")), count } },
                    new Label("caption", T("UI/DragonLevelBuff_Hint")) { Colour = "creamSoft" }.At(658, 33, 1, 390),
                    thread, lit, lights, levelBuffArray,
                },
            },
        },
    });

    /// <summary>A gift on the string: it begins to shine when the light has reached it.</summary>
    private sealed class GiftLight : Picture
    {
        private readonly Glow glow = new Glow("#FFC63C", 0.9f) { Active = false }.Around(29, 29, 40, 40);
        private readonly Picture gift = new Picture("IconGift") { Opacity = 0.35f }.At(29, 27, 34);

        public GiftLight() : base("HudMedal") => Children.Add([glow, gift]);

        /// <summary>
        /// Goes one way: the glow comes on, and the gift goes from 0.35 to full opacity with a
        /// short punch.
        /// </summary>
        public void LightUp()
        {
            (Sprite, glow.Active, gift.Opacity) = ("HudMedalGold", true, 1);
            this.Punch(0.14f, 0.35f);
        }
    }
}
