namespace Emberwild.Game;

public sealed partial class CharacterSkillDetailPopup
{
    private static readonly Template Template = new(nameof(CharacterSkillDetailPopup), static () => new CharacterSkillDetailPopup().Build());

    private const float Wide = 640, Inner = 584, Left = 28, HeadHigh = 164, MostRows = 262, Foot = 92;

    private PopupFrame frame = null!;
    private RoundIcon icon = null!;
    private Label level = null!, title = null!, desc = null!, nextLevel = null!, nextDesc = null!, effects = null!;
    private Panel next = null!;
    private ScrollArea list = null!;
    private Column rows = null!;

    private PopupGround Build() => new(this, frame = new PopupFrame(T("UI/SkillDetail_Title"), Wide, 572, Close)
    {
        Children =
        {
            (icon = new RoundIcon("", "SkillSlotGold") { Touchable = false, Box = Box.At(Left, 48, 96, 96) }),
            (level = new Label("labelSmall") { Colour = "goldLight" }.At(144, 62)),
            (title = new Label("screenTitle") { Zoom = 0.88f }.At(144, 90, 0, 440)),
            (desc = new Label("body") { AlignDown = 0, Box = Box.At(144, 108, 468) }),
            (next = new Panel("PanelDeep")
            {
                Children =
                {
                    new Picture("IconArrowUp") { Box = Box.AroundPin(0, 0.5f, 28, 0, 0, 24) },
                    (nextLevel = new Label("labelSmall") { Colour = "goldLight" }.At(56, 19, 0, 500)),
                    (nextDesc = new Label("caption") { Colour = "creamSoft", AlignDown = 0, Box = Box.At(56, 30, 514) }),
                },
            }),
            (effects = new Label("label", T("UI/SkillDetail_Effects"))),
            (list = new ScrollArea { HasThumb = true, Content = rows = new Column { Gap = 7, Box = Box.Across(0, 0) } }),
            new ActionButton(Look.Blue, T("UI/Common_Close"), name: "Ok") { Do = Close, Box = Box.Pinned(0.5f, 1, 0, -20, 200, 54) },
        },
    });

    /// <summary>Everything below the description moves down as far as the texts need. A long list scrolls.</summary>
    private void Arrange()
    {
        float top = Math.Max(HeadHigh, 108 + desc.Measure(468).Y + 14);
        if (next.Active)
        {
            float high = 44 + nextDesc.Measure(514).Y;
            next.Box = Box.At(Left, top, Inner, high);
            top += high + 12;
        }
        effects.Active = rows.Children.Count > 0;
        if (effects.Active)
        {
            effects.At(Left + 4, top + 14, 0, 300);
            float high = Math.Min(rows.Measure(Inner).Y, MostRows);
            list.Box = Box.At(Left, top + 32, Inner + 12, high);
            top += 32 + high + 6;
        }
        frame.Box = Box.Centre(Wide, top + Foot, 0, 12);
    }
}
