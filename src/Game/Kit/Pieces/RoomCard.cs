/*
 * Presents one room as a picture above a title, a description, a strip with two values and a
 * button. The constructor lays out the fixed parts and ties the button to the caller's action;
 * Show then fills in the room and its state. IsNext changes only the button's look, so it can be
 * set apart from Show.
 */
namespace Emberwild.Game;

public enum RoomState { Open, WeakSpotFound, Asleep }

/// <summary>A room with somebody in it who can't sleep: how strong they are, how many dragons may come, and the way in. 400 wide.</summary>
public sealed class RoomCard : Panel
{
    /// <summary>
    /// Measured from the foot upward, the button takes 16 to 72, the values 84 to 132, the words
    /// 136 to 198 and the title 202 to 234; the picture ends at 246, which is this less 16. Change
    /// one height and those above must move, too.
    /// </summary>
    private const float Foot = 262;

    private readonly FramedPicture picture = new() { Box = Box.Fill(16, 16, 16, Foot - 16) };
    private readonly Label title = new("heading") { Align = 0.5f, Box = Box.AcrossFoot(202, 32, 18, 18) };
    private readonly Label words = new("body") { Align = 0.5f, AlignDown = 0, Wraps = true, Box = Box.AcrossFoot(136, 62, 26, 26) };
    private readonly Label level = new("label") { Colour = "goldLight" }, dragons = new("label");
    private readonly ToastPill stamp = new(T("UI/RaidStage_Cleared"), "IconMoonSleep") { TextColour = "good" },
        weak = new(T("UI/RaidStage_Weak"), "IconSearch") { TextColour = "good" };
    private readonly ActionButton enter;

    /// <param name="enter">What to do first, and what happens then. A room that sleeps answers, too.</param>
    public RoomCard(Words verb, Action enter, string name = "") : base("Panel", name)
    {
        // Show disables the button for a sleeping room, so the same action is also given as
        // Refuse. The action must therefore cope with a room that is asleep.
        this.enter = new(Look.Blue, verb, name: "Enter") { Do = enter, Refuse = enter, Box = Box.AcrossFoot(16, 56, 60, 60) };
        stamp.Box = Box.AroundPin(0.5f, 0.5f, 0, 0);
        stamp.Rotation = -7;
        weak.Box = Box.AroundPin(0.5f, 1, 0, -26);
        picture.Children.Add([stamp, weak]);
        Children.Add(
        [
            picture, title, words,
            new Panel("PanelDeep")
            {
                Box = Box.AcrossFoot(84, 48, 20, 20),
                Children =
                {
                    new Picture("IconBoss").At(28, 24, 32), level.At(48, 24, 0, 120),
                    new Picture("IconMenuDragon").At(198, 24, 34), dragons.At(222, 24, 0, 130),
                },
            },
            this.enter,
        ]);
    }

    /// <summary>The one to do next carries the gold.</summary>
    public bool IsNext { set => enter.Look = value ? Look.Gold : Look.Blue; }

    /// <summary>
    /// Each state sets both badges, the night look and the colours anew, so one card can be shown
    /// again for another room without keeping traces of the last.
    /// </summary>
    public void Show(RoundInfo room, int monsterLevel, RoomState state)
    {
        bool asleep = enter.Disabled = state == RoomState.Asleep;
        picture.Sprite = room.Img;
        picture.IsNight = asleep;
        (title.Words, words.Words) = (Named(room.NameKey), Named(room.DescKey));
        (title.Colour, words.Colour) = (asleep ? "muted" : null, asleep ? "faint" : null);
        (level.Words, dragons.Words) = (T("UI/RaidStage_Level", Numbers.Whole(monsterLevel)), T("UI/RaidStage_UseDragons", room.UseDragon));
        (stamp.Active, weak.Active) = (asleep, state == RoomState.WeakSpotFound);
    }
}
