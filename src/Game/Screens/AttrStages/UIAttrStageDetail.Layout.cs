/*
 * Lays out the screen with the floors of one attribute: the list on the left, the boss in his land
 * at the upper right, decks, ticket and start button below him. Build only arranges the widgets
 * and connects the start button. What depends on the attribute, the chosen floor or the tickets is
 * left blank here and filled by Initialize, Select and RefreshTickets, which reach the widgets
 * through the fields.
 */
using System.Numerics;

namespace Emberwild.Game;

public sealed partial class UIAttrStageDetail
{
    private static readonly Template Template = new(nameof(UIAttrStageDetail), static () => new UIAttrStageDetail().Build());

    /// <summary>
    /// A cell of 96 and a gap of 9 make the step of 105 that RowStep repeats for scrolling; change
    /// them together.
    /// </summary>
    private readonly InfinityScrollView<AttrStageInfo> stages = new(static () => new UIAttrStageDetailItem(), name: "Stages")
    {
        CellSize = new(476, 96), Spacing = new(9), Margin = new(8, 4), Box = Box.Fill(6, 8, 6, 8),
    };
    private readonly SpineForUI bossSpine = new("Boss") { High = 390, Room = new Vector2(330, 400), Box = Box.At(415, 419) };
    private readonly Panel frameStage = new("");
    private readonly Picture imageAttr = new Picture().At(50, 50, 60);
    private readonly Label stage = new Label("display") { Zoom = 0.86f }.At(92, 50, 0, 300), bossLv = new("hudTitle"), boss = new("hudTitle");
    private readonly Label ticketTime = new Label("label") { Colour = "warn" }.At(346, 146, 1);
    /// <summary>
    /// Holds clock, caption and time together, so that RefreshTickets can hide all three at once.
    /// </summary>
    private readonly Widget nextTicket = new();
    /// <summary>
    /// Set while Build puts the tree together, and needed by Initialize, which inserts the land
    /// behind its children.
    /// </summary>
    private Widget window = null!;
    private readonly PayableButton start = new(T("UI/AttrStageDetail_Start"), "Start") { Box = Box.At(392, 48, 280, 78) };
    /// <summary>
    /// One button for each deck, numbered from 1 as DeckData counts them; the index in this array
    /// is one less.
    /// </summary>
    private readonly SwitchButton[] decks = [.. Enumerable.Range(1, (int)EDeckType.KindCount).Select(DeckMark)];

    private ScreenGround Build()
    {
        // The button only reports the press; locked floors and empty decks are sorted out in
        // HandleBtnSelect.
        start.Buy = HandleBtnSelect;
        nextTicket.Children.Add(
        [
            new Picture("IconClock").At(42, 146, 28), new Label("caption", T("UI/AttrStageDetail_NextTicket")).At(62, 146, 0, 150), ticketTime,
        ]);
        return new(this, T("UI/AttrStage_Title"), new Page
        {
            Children =
            {
                new Panel { Box = Box.At(24, 80, 520, 620), Children = { stages } },
                new Widget
                {
                    Box = Box.At(560, 80, 696, 430),
                    Children =
                    {
                        (window = new Widget
                        {
                            Clips = true, ClipRadius = 20, Box = Box.Fill(5, 5, 5, 5),
                            Children =
                            {
                                new Glow("#E6F6FF").Around(395, 215, 260, 220), bossSpine, new Panel("ShadeTop") { Opacity = 0.8f, Box = Box.Across(-5, 110) },
                                new Panel("ShadeBottom") { Opacity = 0.9f, Box = Box.AcrossFoot(-5, 110) },
                            },
                        }),
                        frameStage, imageAttr, stage, new Picture("IconBoss").At(48, 386, 48),
                        new Row { Gap = 20, Box = Box.At(82, 366, 590, 40), Children = { bossLv, boss } },
                    },
                },
                new Panel
                {
                    Box = Box.At(560, 522, 696, 178),
                    Children = { new Label("label", T("UI/AttrStageDetail_Deck")).At(26, 30, 0, 300), decks, nextTicket, start },
                },
            },
        });
    }

    /// <summary>
    /// Makes the button of one deck, which looks after its own tick. ShowDecks adds the group and
    /// the choice of the deck.
    /// </summary>
    private static SwitchButton DeckMark(int number)
    {
        var (text, tick) = (new Label("number", $"{number}") { Align = 0.5f }, new Picture("CheckOn") { Active = false }.At(55, 2, 24));
        // Each button stands 66 further right: number 3 is at 24 + 2 * 66 = 156.
        return new SwitchButton(new SwitchState(sprite: "ListRow", fontColor: "muted"), new(sprite: "ListRowSelected", fontColor: "goldLight"), $"Deck{number}")
        {
            RefTMP = text, OnSwitch = on => tick.Active = on, Box = Box.At(24 + (number - 1) * 66, 54, 58, 58), Children = { text, tick },
        };
    }
}
