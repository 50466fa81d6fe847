/*
 * Lays out the fixed parts in the constructor and fills them all from one character in SetInfo,
 * which can be called again for another. Card, values, skills and equipment are handed to widgets
 * of their own, while rank, name, power and the deck badge are set here. ShowEquipment also covers
 * a dragon that wears nothing. What a tap on the equipment does is left to the owner, through
 * ClickEquipment.
 */
namespace Emberwild.Game;

/// <summary>Who a dragon is and what it can do: its card, name and power, its values, skills and what it wears. 640 x 296.</summary>
public sealed class CharacterInfoUI : Widget
{
    private readonly UIDragonItem itemDragon = new() { Touchable = false, Box = Box.At(0, 0, 116, 140) };
    private readonly Picture rank = new() { Box = Box.At(0, 0, 0, 40) }, inDeck = new("SubTab");
    private readonly Label title = new("screenTitle"), power = new Label("numberBig") { Zoom = 0.9f }.At(170, 60);
    private readonly Label inDeckText = new("labelSmall", T("UI/DragonManagement_InDeck"));
    private readonly CharacterStatus status = new() { Box = Box.At(132, 84, 508, 56) };
    private readonly CharacterSkills skills = new() { Box = Box.At(4, 152, 392, 140) };
    private readonly UIEquipmentItem equipmentItem = new("Equipment") { Box = Box.At(416, 180, 78, 78) };
    private readonly Label equipment = new("label") { Wraps = true, LineHeight = 24, AlignDown = 0, Box = Box.At(506, 180, 134, 78) };

    public CharacterInfoUI() : base(nameof(CharacterInfoUI))
    {
        inDeck.Children.Add([new Picture("IconCheck").At(20, 18, 21), inDeckText.At(35, 18)]);
        // The row sets the name behind the rank icon, so the title needs no box of its own. The
        // deck badge gets its box only in SetInfo.
        Children.Add(
        [
            itemDragon, new Row { Gap = Space.Small, Box = Box.At(130, 2, 0, 40), Children = { rank, title } }, inDeck,
            new Picture("IconPower").At(148, 59, 32), power, status, skills,
            new Label("heading", T("UI/DragonManagement_Equipment")).At(414, 164, 0, 220), equipmentItem, equipment,
        ]);
    }

    /// <summary>The player wants to see what there is to wear.</summary>
    public Action ClickEquipment { set => equipmentItem.Do = value; }

    public void SetInfo(PlayableCharacter character)
    {
        itemDragon.SetDragonInfo(character);
        rank.Sprite = UISpriteName.GetRankIcon(character.Rank);
        title.Words = Words.From(() => character.Name);
        power.CountTo(character.Power, 0.5f);
        inDeck.Active = DeckData.Instance.ContainDragon(character.Uid);
        // The badge is as wide as its text in the current wording: 35 before it for the check mark
        // and 14 after it, so a text of 60 gives 109. It is pinned to the right edge.
        inDeck.Box = Box.Pinned(1, 0, 0, 3, inDeckText.Measure(0).X + 49, 36);
        status.SetStatus(character, separators: true);
        skills.SetSkillInfo(character);
        ShowEquipment(character.Equipment);
    }

    /// <summary>
    /// Null means that nothing is worn: the slot is given null too, and a faint notice stands
    /// halfway down instead of at the top.
    /// </summary>
    private void ShowEquipment(Equipment? piece)
    {
        equipmentItem.SetItemInfo(piece);
        equipment.AlignDown = piece is null ? 0.5f : 0;
        // The colour's key ends in the rank of the piece, so the theme needs one for each rank
        // that occurs.
        equipment.Colour = piece is null ? "faint" : $"name{piece.Rank}";
        equipment.Words = piece is null ? T("UI/DragonManagement_NoEquipment") : Named(piece.EquipmentInfo.name);
    }
}
