/*
 * SetProperty fills the whole strip and works out its widths anew each time, because the rank icon
 * and the number of marks depend on who is shown.
 */
namespace Emberwild.Game;

/// <summary>Only who somebody is and how strong: for a choice, and for the pages of the book. 640 x 134.</summary>
public sealed class CharacterInfoUILight : Widget
{
    private const float MarksOfOne = 166, MarksWide = 336;

    private readonly Label title = new("display") { Zoom = 0.9f };
    private readonly Picture rank = new();
    private readonly CharacterProperty property = new(inRow: true);
    private readonly CharacterStatus status = new() { Box = Box.At(0, 66, 640, 56) };

    public CharacterInfoUILight() : base(nameof(CharacterInfoUILight)) => Children.Add([rank, title, property, status]);

    public void SetProperty(Character character)
    {
        title.Words = Words.From(() => character.Name);
        title.Colour = character is Dragon ? $"name{character.Rank}" : null;
        rank.Sprite = character is Dragon ? UISpriteName.GetRankIcon(character.Rank) : "";
        rank.Box = Box.At(4, 8, 0, 44);
        // Needs the rank's sprite from above. Monsters show no role, so their marks take 336 - 166
        // = 170.
        float left = rank.Sprite.Length > 0 ? rank.Measure(0).X + 14 : 4, marks = character is Monster ? MarksWide - MarksOfOne : MarksWide;
        // Ends 8 before the marks: with a left of 64 and marks of 336 the title is 232 wide and
        // ends at 296, and the marks begin at 304.
        title.At(left, 30, 0, 632 - marks - left);
        property.Box = Box.At(640 - marks, 10, marks, 40);
        property.SetProperty(character);
        status.SetStatus(character, separators: true);
    }
}
