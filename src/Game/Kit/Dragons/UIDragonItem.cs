/*
 * Turns a character into a card. SetDragonInfo stores the character, shows the face that FaceOf
 * describes and calls OnSetDragonInfo last, so an override finds both the data and the face in
 * place. Derived cards change the look through these two methods.
 */
namespace Emberwild.Game;

/// <summary>The card of a dragon or a lord that the player has, or could have.</summary>
public class UIDragonItem(string name = "") : DragonCard(name: name)
{
    private const int NobodyKnown = 2101;

    public Character? CharacterData { get; private set; }

    public void SetDragonInfo(Character character)
    {
        CharacterData = character;
        Show(FaceOf(character));
        OnSetDragonInfo(character);
    }

    public void SetDragonInfo(string uid)
    {
        // Dragons are searched before lords. If neither has the uid, a notice appears and the card
        // keeps what it showed.
        Character? known = DragonsData.Instance.FindDragonDataByUid(uid) ?? (Character?)DragonLordsData.Instance.FindLordByUid(uid);
        if (known is null) GameUtils.ShowErrorNotice(NobodyKnown);
        else SetDragonInfo(known);
    }

    /// <summary>For cards that show more: everything else stands already.</summary>
    protected virtual void OnSetDragonInfo(Character character) { }

    protected virtual CardFace FaceOf(Character character) => Describe(character);

    /// <summary>
    /// Evol is raised by one, so 0 becomes 1. Whoever is no Dragon gets 0 for the parts level.
    /// </summary>
    public static CardFace Describe(Character character) => new(
        character.IconCharacter, Words.From(() => character.Name), $"{character.Rank}", $"{character.Attr}", $"{character.Role}", (int)character.Evol + 1,
        T("UI/Common_Lv", Numbers.Whole(character.Lv)), character.Elite, (character as Dragon)?.GetTotalPartsLevel() ?? 0, Numbers.Whole(character.Power),
        character is DragonLord ? DragonLordsData.Instance.ExistLord(character.Id) : DragonsData.Instance.ExistDragon(character.Id));
}
