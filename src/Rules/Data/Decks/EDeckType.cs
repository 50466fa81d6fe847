namespace Emberwild.Game;

/// <summary>The decks the player can keep. Number 0 is the one in use.</summary>
public enum EDeckType
{
    Main = 1, CUSTOM_2, CUSTOM_3, CUSTOM_4, CUSTOM_5, KindCount = CUSTOM_5,

    /// <summary>The first of these is for the advent dungeon.</summary>
    CONTENTS_1, CONTENTS_2, CONTENTS_3, CONTENTS_4, CONTENTS_5,

    RAID_DECK, RIFT_DECK,
}
