/*
 * Checks how records become JSON and back, and how StoredChildren keeps entries that can't be
 * read. Read passes each child to a callback, and AddUnread puts those that failed back into the
 * next document.
 */
namespace Emberwild.Game.Tests;

public class StoredTests
{
    private const string Letter = """{"Uid":"-7","Title":"안녕 \"Pado\"","Desc":"","RewardType":"3","RewardKey":"705001","RewardCount":"12","RecvComplete":"0","DateToDelete":"639094000000000000"}""";

    [Fact]
    public void A_record_keeps_its_form_with_numbers_as_texts()
    {
        var post = Stored.To<Post>(Json.Parse(Letter));
        Assert.Equal(("안녕 \"Pado\"", 12, 639094000000000000), (post.Title, post.RewardCount, post.DateToDelete));
        Assert.Equal(Letter, Stored.From(post).ToString());
        // A plain number is accepted as well as a text, and an unknown field is ignored.
        Assert.Equal((5, ""), (Stored.To<Post>(Json.Parse("""{"RewardCount":5,"Since":"later"}""")).RewardCount, post.Desc));
    }

    [Fact]
    public void A_letter_that_cant_be_read_costs_only_itself_and_is_there_for_a_better_version()
    {
        using var player = new NewPlayer();
        var children = new StoredChildren();
        string stored = $$"""{"1":{"RewardCount":"many"},"2":{{Letter}},"3":"gone","4":{"Title":null},"5":null}""";
        var posts = new Dictionary<string, Post>();
        void Read(Json document) => children.Read(document, (key, child) => posts[key] = Stored.To<Post>(child));
        Json Save()
        {
            var document = Json.Object();
            foreach (var (key, post) in posts) document[key] = Stored.From(post);
            return children.AddUnread(document);
        }

        Read(Json.Parse(stored));
        Assert.Equal("-7", Assert.Single(posts).Value.Uid);
        // The new letter takes the key of one that couldn't be read, so that one has to move to
        // "1_".
        posts["1"] = new Post { Uid = "new" };
        // Repeated, because the saved document is read again each time: "1_" must not grow into a
        // longer name, and nothing may get lost. The entry "5", which was null, isn't kept.
        for (int start = 0; start < 3; start++)
        {
            var saved = Save();
            Assert.Equal(["2", "1", "1_", "3", "4"], saved.Keys);
            Assert.Equal(("new", "many", "gone"), (saved["1"]["Uid"].AsText, saved["1_"]["RewardCount"].AsText, saved["3"].AsText));
            posts.Clear();
            Read(saved);
        }
    }
}
