namespace Emberwild.Game;

/// <summary>Only who somebody is and how strong: for a choice, and for the pages of the book. 640 x 134.</summary>
public sealed class CharacterInfoUILight : Widget
{
    private readonly Label title = new Label("display") { Zoom = 0.9f }.At(4, 30, 0, 300);
    private readonly CharacterProperty property = new(inRow: true) { Box = Box.At(304, 10, 336, 40) };
    private readonly CharacterStatus status = new() { Box = Box.At(0, 66, 640, 56) };

    public CharacterInfoUILight() : base(nameof(CharacterInfoUILight)) => Children.Add([title, property, status]);

    public void SetProperty(Character character)
    {
        title.Words = Words.From(() => character.Name);
        property.SetProperty(character);
        status.SetStatus(character, separators: true);
    }
}
