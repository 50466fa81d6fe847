/*
 * Draws one ranking row, used both for the recycled rows of the list and for the player's own row
 * below it. UpdateScrollViewItem first resets the row to an empty place, then lets Show fill it if
 * the entry has a user id, and finally asks for a new layout. Arrange places the parts from the
 * row's size and the measured name, so it has to follow each change of the name or the pencil.
 */
namespace Emberwild.Game;

/// <summary>Somebody's place in a ranking. The player's own row also lets her change what others read of her.</summary>
/// <param name="kind">of ranking that is shown</param>
public sealed class UIRankingItem : Button, IScrollViewItem<Represent?>
{
    /// <summary>
    /// The highest number handed to GetTrophyIcon, standing for every place below the third.
    /// </summary>
    private const int LastTrophy = 4;

    private readonly Picture trophy = new(), land = new();
    private readonly Label place = new("number") { Align = 0.5f }, name = new("label") { Plain = true }, score = new("number") { Align = 1 };
    private readonly PortraitPicture portrait = new();
    private readonly Button pencil = new("BtnRound", "Name") { Children = { new Picture("IconEdit") { Box = Box.Centre(0, 26, 0, -2) } } };
    /// <summary>
    /// Exists only in the player's own row; elsewhere it stays null and Arrange gives its space to
    /// the score.
    /// </summary>
    private readonly ActionButton? speech;
    private readonly Func<ERankingType> kind;
    private readonly bool mine;

    public UIRankingItem(Func<ERankingType> kind, bool mine = false) : base(mine ? "ListRowSelected" : "ListRow", mine ? "Me" : "")
    {
        (this.kind, this.mine) = (kind, mine);
        Children.Add([trophy, place, portrait, name, pencil, land, score]);
        if (mine) Children.Add(speech = new ActionButton(Look.Gold, T("UI/Ranking_Speech"), name: "Speech"));
    }

    public Action ChangeName { set => pencil.Do = value; }
    /// <summary>
    /// May be set only on a row made with mine, because other rows have no such button.
    /// </summary>
    public Action ChangeSpeech { set => speech!.Do = value; }

    private static bool Nameless => UserData.Instance.ThisUser.IsNameless;

    public void UpdateScrollViewItem(Represent? entry, bool selected)
    {
        // The pencil shows only in the own row, and only while the player has no name.
        pencil.Active = mine && Nameless;
        bool known = entry is { uuid.Length: > 0 };
        land.Active = portrait.Active = trophy.Active = known;
        (place.Text, name.Text, score.Text) = ("", "-", "-");
        if (known) Show(entry!);
        Relayout();
    }

    private void Show(Represent entry)
    {
        var record = entry.CurrentRankingInfo;
        // The record counts only if it belongs to the kind now shown and has a real score; -1 and
        // 0 mean no place.
        bool placed = record.ATTR == (int)kind() && record.SCORE is not (-1 or 0);
        // The own row takes name and portrait from the local game, so a change shows before the
        // ranking catches up.
        name.Words = !mine ? VillageTables.NameOf(entry.userNickName) : UIStatistics.KeeperName;
        portrait.Icon = PortraitsData.Instance.GetPortraitIconName(mine ? UserData.Instance.ThisUser.PortraitID : entry.portraitIndex);
        land.Active = placed;
        land.Sprite = UISpriteName.GetAttrIcon((ERankingType)record.ATTR, (EAttr)record.ATTR);
        trophy.Sprite = UISpriteName.GetTrophyIcon(placed ? record.RANKING : LastTrophy);
        // Places 1 to 3 are told by the trophy alone. Place 12 shows the text 12, and a row
        // without a place shows two dashes.
        place.Text = !placed ? "--" : record.RANKING < LastTrophy ? "" : Numbers.Whole(record.RANKING);
        score.Text = placed ? Numbers.Whole(record.SCORE) : "";
    }

    protected override void Arrange()
    {
        base.Arrange();
        // The right edge for land and score. The speech button takes 182, so an own row 600 wide
        // ends at 418, while a list row 590 wide ends at 572.
        float middle = Height / 2, right = Width - (speech is null ? 18 : 182);
        trophy.Put(8, middle - 22, 52, 44);
        place.Put(50, 0, 52, Height);
        portrait.Put(103, middle - 25, 50, 50);
        // Space for the name between portrait and land icon, less 50 if the pencil shows. In the
        // own row that is 418 - 264 - 50 = 104; width is cut to it so that the pencil follows a
        // short name but never runs into the land icon.
        float room = right - 264 - (pencil.Active ? 50 : 0), width = Math.Min(room, name.Measure(0).X);
        name.Put(164, 0, room, Height);
        pencil.Put(168 + width, middle - 22, 44, 44);
        land.Put(right - 99, middle - 15, 30, 30);
        score.Put(right - 70, 0, 70, Height);
        speech?.Put(Width - 168, (Height - 50) / 2, 156, 48);
    }
}
