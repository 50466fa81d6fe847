namespace Emberwild.Game;

/// <summary>Who helps against the visitor: the Nest is always there, other keepers are still busy.</summary>
public sealed partial class UIAdventDungeonSelectFriend : ZelmarUI
{
    private const double Share = 0.7;

    private double npcPower;

    /// <summary>As strong as a part of the deck that fights on the main stages.</summary>
    public static double NpcPower(Deck deck) => Math.Truncate(deck.Dragons.Sum(static dragon => (double)dragon.Power) * Share);

    public override void OnPreStart()
    {
        npcPower = NpcPower(DeckData.Instance.CurrDeck);
        tmpNpcPower.CountTo(npcPower, 0.5f);
    }

    private void Choose(int page) => (npcObject.Active, guildObject.Active) = (page == 0, page == 1);

    private void OnClickSelectNpc()
    {
        var advent = AdventDungeonData.Instance;
        if (advent.CurrentSeasonInstanceData is not { } season) return;
        (season.SELECT_HELPER_NAME, season.SELECT_HELPER_POWER) = (AdventDungeon.Nest, npcPower);
        advent.SaveData();
        UIManager.WhenSaved(() =>
        {
            GameUtils.ShowToast(LocalizeText.Translate("SELECT_FRIEND"));
            Close();
        });
    }
}
