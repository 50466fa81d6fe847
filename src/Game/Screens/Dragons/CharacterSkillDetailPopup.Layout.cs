/*
 * Builds the skill popup through its template and fits it to its texts. Build puts the fixed
 * pieces in place and fills frame, next and list, which are null until then. SetSkillInfo writes
 * the texts, decides whether the next-level panel is active and adds the effect rows. Only then
 * may Arrange run, since it measures all of these and stacks them downwards.
 */
namespace Emberwild.Game;

public sealed partial class CharacterSkillDetailPopup
{
    private static readonly Template Template = new(nameof(CharacterSkillDetailPopup), static () => new CharacterSkillDetailPopup().Build());

    private const float Wide = 640, Inner = 584, Left = 28, HeadHigh = 164, MostRows = 262, Foot = 92;
    private const float DescTop = 108, DescWide = 468, NextTop = 30, NextWide = 514, EffectsHigh = 32, Rim = 3;

    private readonly RoundIcon icon = new("", "SkillSlotGold") { Touchable = false, Box = Box.At(Left, 48, 96, 96) };
    private readonly Label level = new Label("labelSmall") { Colour = "goldLight" }.At(144, 62);
    private readonly Label title = new Label("screenTitle") { Zoom = 0.88f }.At(144, 90, 0, 440);
    private readonly Label desc = new("body") { AlignDown = 0, Box = Box.At(144, DescTop, DescWide) };
    private readonly Picture nextSign = new() { Box = Box.AroundPin(0, 0.5f, 28, 0, 0, 24) };
    private readonly Label nextLevel = new Label("labelSmall") { Colour = "goldLight" }.At(56, 19, 0, 500);
    private readonly Label nextDesc = new("caption") { Colour = "creamSoft", AlignDown = 0, Box = Box.At(56, NextTop, NextWide) };
    private readonly Label effects = new("label", T("UI/SkillDetail_Effects"));
    private readonly Column rows = new() { Gap = 7, Padding = Rim, Across = 0, Box = Box.Across(0, 0) };
    private PopupFrame frame = null!;
    private Panel next = null!;
    private ScrollArea list = null!;

    private PopupGround Build() => new(this, frame = new PopupFrame(T("UI/SkillDetail_Title"), Wide, 572, Close)
    {
        Children =
        {
            icon, level, title, desc,
            (next = new Panel("PanelDeep") { Children = { nextSign, nextLevel, nextDesc } }),
            effects, (list = new ScrollArea { HasThumb = true, Content = rows }),
            new ActionButton(Look.Blue, T("UI/Common_Close"), name: "Ok") { Do = Close, Box = Box.Pinned(0.5f, 1, 0, -20, 200, 54) },
        },
    });

    /// <summary>Everything below the description moves down as far as the texts need. A long list scrolls.</summary>
    private void Arrange()
    {
        // The next free height: the header takes at least 164, and a description taller than 42
        // pushes it on. One of 60 gives 108 + 60 + 14 = 182.
        float top = Math.Max(HeadHigh, DescTop + desc.Measure(DescWide).Y + 14);
        if (next.Active)
        {
            // SetNextSkillInfo leaves this text empty at the highest level; the panel then shrinks
            // to 40 and shows a tick.
            bool further = nextDesc.Text.Length > 0;
            float high = further ? NextTop + nextDesc.Measure(NextWide).Y + 14 : 40;
            nextSign.Sprite = further ? "IconArrowUp" : "IconCheck";
            next.Box = Box.At(Left, top, Inner, high);
            top += high + 12;
        }
        effects.Active = rows.Children.Count > 0;
        if (effects.Active)
        {
            effects.At(Left + 4, top + 14, 0, 300);
            float high = Math.Min(rows.Measure(Inner).Y, MostRows);
            // Starts Rim further left and higher because the column pads its rows by Rim, so they
            // still line up with the panel above. With top at 258 and rows 100 high, the list
            // begins at 287 and top moves on to 396.
            list.Box = Box.At(Left - Rim, top + EffectsHigh - Rim, Inner + Rim + 12, high);
            top += EffectsHigh + high + 6;
        }
        frame.Box = Box.Centre(Wide, top + Foot, 0, 12);
    }
}
