/*
 * Answers whether a character may join the deck in use, a kept deck, the raid or the rift, and
 * calls GameUtils.Refuse with the reason where a rule stands against it.
 */
namespace Emberwild.Game;

/// <summary>Who may join which deck.</summary>
public sealed partial class DeckData
{
    private const string Resting = "전투에 참여했던 드래곤은 00시이후에 다시 데려갈수있습니다.";

    /// <summary>
    /// NextStage is 0 when no further stage opens another slot; IsDeckAvailable chooses its message
    /// by that.
    /// </summary>
    private static (int Slots, int NextStage) SlotLimit() => MiscellaneousData.Instance.Limit(ELimitationType.inuse, static row => row.inuse);

    /// <summary>
    /// Slots count from 0: with a limit of 3, slots 0 to 2 are open.
    /// </summary>
    public bool IsDeckSlotOpen(int slot) => slot < SlotLimit().Slots;

    /// <summary>The stage that opens a slot.</summary>
    public int GetLockConditionInt(int slot) =>
        MiscellaneousData.Instance.Limits(ELimitationType.inuse).LastOrDefault(row => row.inuse == slot + 1)?.highest_stage ?? 0;

    /// <summary>For the deck in use. Tells the player what is in the way.</summary>
    public bool IsDeckAvailable(Character character)
    {
        var (slots, nextStage) = SlotLimit();
        // Count includes entries whose dragon can't be found, while HasKind skips them.
        if (CurrDeck.Count < slots) return !HasKind(CurrDeck, character) || GameUtils.Refuse("SAME_DRAOGN_INUSE");
        return nextStage == 0 ? GameUtils.Refuse("MAX_DRAOGN_INUSE") : GameUtils.Refuse("SHORTCUT_NEED_STAGE", nextStage);
    }

    /// <summary>
    /// Doesn't look at the slot limit. An index without a deck gives false and no message.
    /// </summary>
    public bool IsDeckAvailable(int deckIndex, Character character) =>
        this[deckIndex] is { } deck && (!HasKind(deck, character) || GameUtils.Refuse("SAME_DRAOGN_INUSE"));

    public bool IsRaidDeckAvailable(Character character) => !ContainUsedList(character.Id) || GameUtils.Refuse("SAME_DRAOGN_INUSE");
    public bool IsRiftDeckAvailable(Character character) => !ContainRiftUsedList(character.Id) || GameUtils.Refuse(Resting);

    /// <summary>Whether a kind of dragon has fought in the raid already.</summary>
    public bool ContainUsedList(int dragonId) => RaidData.Instance.myRaidData.LIST_USED_DRAGON.Contains(dragonId);

    /// <summary>
    /// Nobody rests while no rift is selected.
    /// </summary>
    public bool ContainRiftUsedList(int dragonId) =>
        RiftDungeonData.Instance.mySelectedRiftDungeonInstanceData?.IsResting(dragonId) ?? false;

    /// <summary>
    /// Compares Code, not uid, so a second dragon of the same kind is turned away, too.
    /// </summary>
    private static bool HasKind(Deck deck, Character character) => deck.Dragons.Any(dragon => dragon.Code == character.Code);
}
