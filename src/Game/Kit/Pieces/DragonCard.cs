/*
 * CardFace carries what is to be told, and DragonCard turns it into pictures and labels. Show
 * builds sprite names from the face's strings and keeps the flags, Choose alone decides from them
 * which details are visible, and Arrange places everything by the real width. Whatever changes a
 * flag must call Choose afterwards, as the setters, Show and Arrange do.
 */
namespace Emberwild.Game;

/// <summary>What a card tells about a dragon.</summary>
/// <param name="Age">1 hatch, 2 hatchling, 3 adult.</param>
public sealed record CardFace(
    string Figure, Words Name, string Rank, string Attribute, string Role, int Age, Words Level,
    int LimitBreak = 0, int Training = 0, string Power = "", bool Owned = true)
{
    /// <summary>The colours in which the figure comes, if it has several.</summary>
    public string Skin { get; init; } = "";

    /// <summary>Monsters have none.</summary>
    public bool HasRank { get; init; } = true;

    /// <summary>Even of those whom the player hasn't met.</summary>
    public bool ShowsLevel { get; init; }
}

/// <summary>
/// A dragon in a list: rank, face, marks in the corners, and below either its progress or its power.
/// 139 x 150 in lists, 124 x 158 in the deck, 116 x 140 where there is little room.
/// </summary>
public class DragonCard : Button
{
    /// <summary>
    /// Cards narrower than this drop their progress and power: one of 116 does, one of 124 doesn't.
    /// </summary>
    private const float Small = 120;

    private readonly Picture band = new("CardBand"), shade = new("CardShade") { Opacity = 0.35f }, frame = new();
    private readonly Picture attribute = new(), role = new(), rank = new(), age = new(), powerIcon = new("IconPower"), tick = new();
    private readonly Picture select = new("SelectFrame") { Active = false };
    private readonly Label level = new("hudSmall"), name = new("hudSmall") { Align = 0.5f }, limitBreak = new("hudSmall");
    private readonly Label training = new("hudSmall") { Align = 1, Colour = "good" }, power = new("hudSmall") { Align = 0.5f, Colour = "goldLight" };
    private readonly StepsBar steps = new("Pip");
    private readonly Glow light = new("#FFFFFF", 0.28f);
    private readonly FigureView figure = new() { FaceWidth = 0.6f };
    private readonly Widget window = new() { Clips = true, ClipRadius = 12 };
    /// <summary>
    /// isSmall follows the last layout, not Box. Until the first Arrange a card counts as large.
    /// </summary>
    private bool showsPower, isSmall, isOwned, showsLevel;
    private bool? ticked;

    public DragonCard(CardFace? face = null, string name = "") : base("", name)
    {
        Box = Box.At(0, 0, 139, 150);
        // These three are cut at the window's rounded corners; the marks stand outside it and are
        // not.
        window.Children.Add([light, figure, band]);
        Children.Add([window, shade, frame, attribute, role, rank, age, level, this.name, limitBreak, steps, training, powerIcon, power, tick, select, Dot]);
        if (face is not null) Show(face);
    }

    /// <summary>Something new about it.</summary>
    public RedDot Dot { get; } = new() { Active = false };

    public bool IsSelected { get => select.Active; set => select.Active = value; }

    /// <summary>Its power instead of its progress.</summary>
    public bool ShowsPower { get => showsPower; set { showsPower = value; Choose(); } }

    /// <summary>A tick box, on or off; null for none.</summary>
    public bool? Ticked { get => ticked; set { ticked = value; Choose(); } }

    public void Show(CardFace face)
    {
        // The rank becomes part of three sprite names: "S" gives CardBackS, FrameCharRankS and
        // IconRankS. A new rank needs pictures under all of them, and a colour for its name.
        Sprite = "CardBack" + face.Rank;
        frame.Sprite = "FrameCharRank" + face.Rank;
        attribute.Sprite = "IconSmallAttr" + face.Attribute;
        role.Sprite = "IconSmallRole" + face.Role;
        rank.Sprite = "IconRank" + face.Rank;
        // Two digits, so age 2 becomes IconGrade02.
        age.Sprite = $"IconGrade{face.Age:00}";
        rank.Active = face.HasRank;
        (figure.Skin, figure.Figure) = (face.Skin, face.Figure);
        (isOwned, showsLevel) = (face.Owned, face.Owned || face.ShowsLevel);
        // A dragon that isn't owned is a silhouette under a shade.
        figure.Silhouette = shade.Active = !isOwned;
        level.Words = face.Level;
        (name.Words, name.Colour) = (face.Name, "name" + face.Rank);
        (limitBreak.Text, limitBreak.Colour) = ($"{face.LimitBreak:00}", face.LimitBreak > 10 ? "gold" : "creamSoft");
        steps.Step = face.LimitBreak;
        training.Text = "+" + face.Training;
        power.Text = face.Power;
        // Ownership may have changed with the face, so visibility is decided anew.
        Choose();
    }

    private void Choose()
    {
        // A stranger keeps these to itself.
        level.Active = showsLevel;
        // Progress and power share the lowest line of the card, so at most one of them may be
        // visible. Small cards and strangers have neither.
        limitBreak.Active = steps.Active = training.Active = isOwned && !isSmall && !showsPower;
        powerIcon.Active = power.Active = isOwned && !isSmall && showsPower;
        tick.Active = ticked is not null;
        tick.Sprite = ticked is true ? "CheckOn" : "CheckOff";
    }

    protected override void Arrange()
    {
        base.Arrange();
        // True only when the width has crossed the limit since the last layout. What is visible
        // depends on the size, so Choose has to follow.
        if (isSmall != Width < Small)
        {
            isSmall = !isSmall;
            Choose();
        }
        // The marks scale with the width: s is a fifth of it, 27.8 on a card of 139.
        float w = Width, h = Height, s = w * 0.2f, foot = isSmall ? 46 : 62;
        window.Put(3, 3, w - 6, h - 6);
        // The window starts 3 inside the card, so -3 brings its children back to the card's own
        // edge.
        light.Put(-3, h * 0.34f - w * 0.45f - 3, w, w * 0.9f);
        figure.FacePlace = new(0.51f, 0.66f);
        figure.Put(-3, -3, w, h - foot);
        // Ends at the window's lower edge: on a card 150 high with a foot of 62 it runs from 73 to
        // 144, where the window is 144 high.
        band.Put(0, h - foot - 15, w - 6, foot + 9);
        shade.Put(2, 2, w - 4, h - 4);
        Mark(attribute, s * 0.5f + 4, s * 0.5f + 4, s);
        Mark(role, s * 0.5f + 4, s * 1.5f + 5, s * 0.9f);
        // Counts the letters of the rank from the sprite name that Show has built. Each one past
        // the first moves the middle left by 0.22 of s, so a longer rank keeps clear of the edge:
        // at a width of 139 one letter centres at about 120, two at about 114.
        int letters = rank.Sprite.Length - "IconRank".Length;
        Mark(rank, w - s * 0.62f - (letters - 1) * s * 0.22f - 2, s * 0.58f + 3, s * 1.08f);
        Mark(age, w - s * 0.5f - 5, s * 1.62f + 3, s * 0.82f);
        Mark(tick, w - 21, h - 58, 33);
        select.Put(-2, -2, w + 4, h + 4);
        if (isSmall) ArrangeSmall(w, h);
        else ArrangeFoot(w, h);
    }

    private void ArrangeSmall(float w, float h)
    {
        // Some bosses have more names than room.
        float high = name.Split(w - 14) ? 34 : 22;
        level.Align = 0.5f;
        // The level's middle stands 6 above the name, so a name on two lines pushes it up. At a
        // height of 140 and one line the name starts at 114 and the level centres at 108.
        Line(level, 8, h - 10 - high, w - 16);
        name.Put(7, h - 4 - high, w - 14, high);
    }

    private void ArrangeFoot(float w, float h)
    {
        // Undoes what ArrangeSmall has set, since a card can grow again.
        level.Align = 0;
        (name.Wraps, name.Zoom) = (false, 1.06f);
        Line(level, 10, h - 55, w * 0.5f);
        Line(name, 8, h - 35, w - 16);
        Line(limitBreak, 10, h - 15, 22);
        // Fills the space between its neighbours: at 139 wide it runs from 32 to 89, where the
        // training label begins.
        steps.Put(32, h - 19, w - 82, 8);
        Line(training, w - 50, h - 15, 40);
        // Picture and number move together around the middle. At 139 wide a number of 50 puts the
        // picture's middle at 38.5 and the number from 52.5 to 102.5. The cap keeps long numbers
        // inside the card.
        float number = Math.Min(power.Measure(0).X, w - 40);
        Mark(powerIcon, w / 2 - number / 2 - 6, h - 15, 20);
        Line(power, w / 2 + 8 - number / 2, h - 15, number);
    }

    /// <summary>
    /// x and y are the middle of the mark. The box is twice as wide as high, which leaves room for
    /// wide pictures without moving that middle.
    /// </summary>
    private static void Mark(Picture picture, float x, float y, float size) => picture.Put(x - size, y - size / 2, 2 * size, size);
    private static void Line(Label label, float x, float y, float width) => label.Put(x, y - 11, width, 22);
}
