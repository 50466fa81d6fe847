namespace Emberwild.Game;

/// <summary>Only who somebody is and how strong: for a choice, and for the pages of the book. 640 x 250.</summary>
public sealed class CharacterInfoUILight : Widget
{
    private readonly Label title = new Label("screenTitle").At(4, 24, 0, 440);
    private readonly CharacterProperty property = new() { Box = Box.At(0, 54, 180, 130) };
    private readonly CharacterStatus status = new() { Box = Box.At(0, 192, 640, 56) };

    public CharacterInfoUILight() : base(nameof(CharacterInfoUILight)) => Children.Add([title, property, status]);

    public void SetProperty(Character character)
    {
        title.Words = Words.From(() => character.Name);
        property.SetProperty(character);
        status.SetStatus(character, separators: true);
    }
}
