/*
 * Tests the mailbox: letters are pushed, listed, opened for their rewards, expire, and survive
 * loading and saving. Receive opens a batch of letters and returns the summed gains, while
 * ReceiveProduct opens a single shop parcel. The mailbox is a static instance, so a test first
 * creates a NewPlayer, and the tests about age then move that player's clock. Loading is exercised
 * by feeding the mailbox its own JSON text again, in one test with damage added.
 */
using static Emberwild.Game.Tests.NewPlayer;

namespace Emberwild.Game.Tests;

public class MailTests
{
    private static PostData Posts => PostData.Instance;

    /// <summary>
    /// Returns the letter just stored by reading the last position, which relies on new letters
    /// being added at the end.
    /// </summary>
    private static Post Push(EPostType kind, string key, int count)
    {
        Assert.True(Posts.PushPostBox("Hello", "", (int)kind, key, count));
        return Posts.DIC_POSTINSTANCE.GetAt(Posts.Count - 1).Value;
    }

    [Fact]
    public void Each_letter_pays_once_and_in_the_save_in_which_it_leaves()
    {
        using var player = new NewPlayer();
        Post[] letters = [Push(EPostType.Present, "700003", 27), Push(EPostType.Attend, "700003", 30), Push(EPostType.TimeEvent, "761011", 2)];
        int opened = 0;
        // The same three letters are handed over twice in one call, but the repeats pay nothing.
        // The two diamond letters are merged into one amount, 27 + 30 = 57.
        Assert.Equal(4, SavedChanges(() => Assert.Equal([new ItemAmount(700003, 57), new(761011, 2)], Posts.Receive([.. letters, .. letters], out opened))));
        Assert.Empty(Posts.Receive(letters, out _));
        Assert.Equal((3, 0, 57, 2), (opened, Posts.Count, Me.Diamond, Items.GetItemCount(761011)));
    }

    [Fact]
    public void The_letter_of_a_mission_comes_once_whatever_language_is_chosen_meanwhile()
    {
        using var player = new NewPlayer();
        // The texts must be loaded first, because the title of the letter is compared below.
        player.World.Do(Localization.LoadAsync);
        var mission = TutorialsData.Instance.BasicSteps.First(static step => step.QuestType == QuestBehaviour.read_post);
        foreach (string language in (string[])[Localization.Korean, Localization.English])
        {
            LocalizeText.SetLanguage(language);
            // The second call finds the letter already sent. It must not send another one in
            // English, and the title stays in the language of the first call.
            GuideGifts.GrantStepSafetyItems(mission);
        }
        Assert.Equal("옛 지킴이가", Assert.Single(Posts.DIC_POSTINSTANCE).Value.Title);
    }

    [Fact]
    public void Chests_are_opened_and_what_this_version_cant_give_stays_for_a_better_one()
    {
        using var player = new NewPlayer();
        // A chest that can be opened, an item id that isn't known, an empty key and an unknown
        // product. Only the first may leave the mailbox.
        Post[] letters = [Push(EPostType.RelicRankBox, "755003", 2), Push(EPostType.Present, "999999", 1), Push(EPostType.Present, "", 1), Push(EPostType.Shop, "1", 1)];
        var gains = Posts.Receive(letters[..3], out int opened);
        Assert.True(opened == 1 && gains.Sum(static gain => gain.Count) == 2 && gains.All(static gain => Relics.ExistRelic(gain.Id)));
        Assert.False(Posts.ReceiveProduct(letters[3]));
        // The three refused letters are still there, in their old order, instead of being thrown
        // away unpaid.
        Assert.Equal(letters[1..], Posts.DIC_POSTINSTANCE.Values);
    }

    [Fact]
    public void A_product_by_mail_comes_once_with_all_that_is_in_it()
    {
        using var player = new NewPlayer();
        var letter = Push(EPostType.Shop, "530201", 1);
        Assert.True(Posts.ReceiveProduct(letter));
        Assert.False(Posts.ReceiveProduct(letter));
        // The second attempt must add nothing, so the gains number exactly the rewards of the
        // product.
        Assert.Equal(Items.GetItemShopProduct(530201)!.Rewards.Length, player.Gains.Count);
    }

    [Fact]
    public void Letters_are_kept_for_two_weeks_and_the_oldest_stands_first()
    {
        using var player = new NewPlayer();
        var first = Push(EPostType.Present, "700003", 1);
        player.Now += TimeSpan.FromDays(1);
        var second = Push(EPostType.Present, "700003", 1);
        // A round trip through the saved text must keep both the dates and the ids, or the order
        // and the expiry below would be wrong.
        Posts.LoadPermanentDataFromServer(Posts.JsonStr);
        Assert.Equal([first.Uid, second.Uid], Posts.GetListPostBox().Select(static post => post.Uid));
        // The first letter is now 14 days old and the second 13, so only the first has expired.
        player.Now += TimeSpan.FromDays(13);
        // An expired letter pays nothing even before RefreshPost has removed it. RefreshPost then
        // returns true for the call that removes something and false for the next.
        Assert.Empty(Posts.Receive([first], out _));
        Assert.True(Posts.RefreshPost());
        Assert.False(Posts.RefreshPost());
        Assert.Equal([second.Uid], Posts.DIC_POSTINSTANCE.Keys);
    }

    [Theory, InlineData(EPostType.Attend, "700003"), InlineData(EPostType.Shop, "530201")]
    public void What_was_paid_for_waits_until_it_is_opened(EPostType kind, string key)
    {
        using var player = new NewPlayer();
        var (parcel, gift) = (Push(kind, key, 1), Push(EPostType.Present, "700003", 1));
        // The parcel was pushed first, yet the gift that can expire is listed before it.
        Assert.Equal([gift, parcel], Posts.GetListPostBox());
        player.Now = player.Now.AddYears(1);
        Assert.True(Posts.RefreshPost());
        Assert.Equal([parcel], Posts.GetListPostBox());
        // Shop parcels go through ReceiveProduct and the other kind through Receive; both must
        // still pay after a year.
        Assert.True(kind == EPostType.Shop ? Posts.ReceiveProduct(parcel) : Posts.Receive([parcel], out _).Count == 1);
        Assert.Equal(0, Posts.Count);
    }

    [Fact]
    public void One_damaged_letter_costs_no_other_and_a_mailbox_that_cant_be_read_takes_none()
    {
        using var player = new NewPlayer();
        Push(EPostType.Present, "700003", 1);
        Push(EPostType.Present, "700003", 2);
        var stored = Json.Parse(Posts.JsonStr);
        // Makes the count of the first letter unreadable while the rest of the text stays valid.
        stored[stored.Keys.First()]["RewardCount"] = "many";
        // Two rounds show that the damaged letter, though missing from the list, is written back
        // on saving and outlives another load. The text keeps 2 letters while the list shows 1.
        for (int start = 0; start < 2; start++)
        {
            Posts.LoadPermanentDataFromServer(stored.ToString());
            Assert.Equal(2, Assert.Single(Posts.DIC_POSTINSTANCE.Values).RewardCount);
            stored = Json.Parse(Posts.JsonStr);
            Assert.Equal(2, stored.Count);
        }
        // An array instead of an object can't be read as a mailbox. New letters are then refused,
        // so nothing is accepted on top of a mailbox that failed to load.
        Posts.LoadPermanentDataFromServer("[]");
        Assert.False(Posts.PushPostBox("Hello", "", 0, "700003", 1));
    }
}
