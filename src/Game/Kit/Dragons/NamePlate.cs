namespace Emberwild.Game;

/// <summary>Rank, name and level of somebody who stands above. Its middle lies where the layout puts it.</summary>
public sealed class NamePlate : Widget
{
    private readonly Picture rank = new() { Box = Box.At(0, 0, 0, 44) };
    private readonly Label title = new("display") { Zoom = 0.8f }, level = new Label("hud").At(0, 36, 0.5f);

    public NamePlate() => Children.Add([new Row { Gap = Space.Small, Along = 0.5f, Box = Box.Around(0, 0, 500, 44), Children = { rank, title } }, level]);

    public void SetInfo(PlayableCharacter character)
    {
        rank.Sprite = UISpriteName.GetRankIcon(character.Rank);
        title.Words = Words.From(() => character.Name);
        title.Colour = $"name{character.Rank}";
        level.Words = T("UI/Common_Lv", Numbers.Whole(character.Lv));
    }
}
