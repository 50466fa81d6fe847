/*
 * Shows one dragon of a ranked player's team as a card. SetDragonInfo joins two sources: the
 * dragon table gives name, rank and figure, and the player's data gives evolution, level and elite
 * value. It may be called again with another dragon, since it sets each varying part anew.
 */
namespace Emberwild.Game;

/// <summary>A dragon in somebody's team. 136 x 226; hidden while nobody knows the dragon.</summary>
public sealed class UIRankingDragonInfo : Picture
{
    /// <summary>
    /// The elite value at which the bar is full; an elite of 5 gives 5 / 20 = 0.25.
    /// </summary>
    private const float MostElite = 20;

    private readonly FigureView figure = new() { FaceWidth = 0.62f, FacePlace = new(0.5f, 0.6f), Box = Box.At(0, 4, 130, 136) };
    private readonly Picture frame = new(), rank = new Picture().At(112, 22, 32), grade = new Picture().At(24, 24, 34);
    private readonly Label name = new Label("hudSmall") { Zoom = 1.06f }.At(68, 152, 0.5f, 122), level = new Label("hudSmall").At(68, 175, 0.5f, 122);
    private readonly Label elite = new Label("hudSmall") { Colour = "goldLight" }.At(12, 202);
    private readonly ProgressBar eliteBar = new() { Box = Box.At(38, 195, 86, 14) };

    public UIRankingDragonInfo() => Children.Add(
    [
        new Widget
        {
            Clips = true, ClipRadius = 12, Box = Box.At(3, 3, 130, 220),
            Children = { new Glow("#FFFFFF", 0.3f).Around(65, 73, 70, 66), figure, new Panel("CardBand") { Box = Box.At(0, 129, 130, 91) } },
        },
        frame, rank, grade, name, level, elite, eliteBar,
    ]);

    public void SetDragonInfo(RepresentDragoninfo shown)
    {
        // Set before the early return, so an unknown dragon hides the card instead of leaving the
        // previous one visible.
        Active = DragonsData.Instance.FindDragonInfoById(shown.DragonId) is not null;
        if (DragonsData.Instance.FindDragonInfoById(shown.DragonId) is not { } row) return;
        (Sprite, frame.Sprite) = ($"CardBack{row.rank}", UISpriteName.GetRankFrame(row.rank));
        (rank.Sprite, grade.Sprite) = (UISpriteName.GetRankIcon(row.rank), UISpriteName.GetGradeIcon(shown.Evol));
        // Figure numbers start at 1 and have two digits: an evolution with the value 0 ends in
        // _01, one with 2 in _03.
        figure.Figure = $"{row.code}_{(int)shown.Evol + 1:D2}";
        (name.Words, name.Colour) = (Named(row.name), $"name{row.rank}");
        level.Words = T("UI/Common_Lv", Numbers.Whole(shown.Lv));
        elite.Text = $"{shown.Elite}";
        eliteBar.Show(shown.Elite / MostElite);
    }
}
