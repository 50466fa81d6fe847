/*
 * Copies models into cloud records, writes those as JSON, reads them back and compares the
 * restored model's JSON with the first one's, so a value lost on the way shows as a difference.
 * Decks are compared directly, without the trip through JSON.
 */
namespace Emberwild.Game.Tests;

public class CloudSaveTests
{
    [Fact]
    public void Records_bring_back_what_they_were_made_of()
    {
        using var player = new NewPlayer();
        var dragon = NewPlayer.First;
        (dragon.Lv, dragon.Elite, dragon.Stack, dragon.EUid, dragon.Evol, dragon.PartsLvs[3]) = (42, 7, 3, "claws", EEvolution.Hatchling, 112);
        Assert.Equal(dragon.ToJson().ToString(), Again(new DragonDocRecord().CopyFrom(dragon)).ToModel().ToJson().ToString());

        var ticket = NewPlayer.Me.TicketAttrStage;
        ticket.TryUse();
        Assert.Equal(ticket.ToJson().ToString(), Again(new TicketRecord().CopyFrom(ticket)).ToModel().ToJson().ToString());

        var decks = new FirestoreDecksDoc().DeckList;
        Assert.Equal(NewPlayer.Decks.DeckList.Count, decks.Count);
        // An empty place may be null in the model but has an empty Did in the document, so null
        // becomes "" before the two are compared in order.
        Assert.Equal(NewPlayer.Decks.CurrDeck.DeckDragons.Select(static place => place?.Did ?? ""), decks[0].DeckDragons.Select(static place => place.Did));
    }

    /// <summary>Written as a document and read again.</summary>
    private static T Again<T>(T record) => JsonArrayHelper.FromJson<T>(JsonArrayHelper.ToJson([record]))[0];
}
