/*
 * Checks that the post box pays each letter once, leaves packages to be opened singly and tells
 * why something can't be collected. Letters are pushed straight into PostData and then collected
 * through the page that Visit opens.
 */
namespace Emberwild.Game.Tests;

public sealed class MailScreenTests : IDisposable
{
    private readonly Visit visit = new();

    public void Dispose() => visit.Dispose();

    [Fact]
    public void Hasty_taps_open_all_letters_once_and_packages_wait_for_a_tap_of_their_own()
    {
        var posts = PostData.Instance;
        for (int i = 1; i <= 12; i++) posts.PushPostBox("Hello", "", 0, $"{705001 + i % 6}", i);
        posts.PushPostBox("Package", "", (int)EPostType.Shop, "530201", 1);
        visit.Open<UIPost>(UIPost.Template);
        // The point is taken once, so all five taps hit the same spot whatever has opened there
        // since.
        var all = ((Widget)visit.Player.Await("CollectAll")).CentreOnScreen;
        for (int i = 0; i < 5; i++) visit.Player.Tap(all);
        visit.Player.Seconds(3);
        Assert.Equal(1, posts.Count);
        // The letters carry 1 to 12 pieces spread over six items, 78 together; any letter paid
        // twice would exceed that.
        Assert.Equal(78, Enumerable.Range(705001, 6).Sum(ItemsData.Instance.GetItemCount));
        visit.Tap("Ok", "Collect");
        visit.Player.Seconds(1);
        Assert.Equal(0, posts.Count);
        Assert.True(visit.IsOpen(UIPost.Template));
    }

    [Fact]
    public void Whatever_stays_in_the_box_says_why()
    {
        visit.Player.EndsOnErrors = false;
        PostData.Instance.PushPostBox("From tomorrow", "", 0, "999999999", 1);
        visit.Open<UIPost>(UIPost.Template);
        string Said(string button)
        {
            // The wait lets an earlier toast go, as Single accepts only one.
            visit.Player.Seconds(4);
            visit.Player.Tap(button);
            return visit.Player.World.Root.All<Toast>().Single().All<Label>().Single().Text;
        }
        string unknown = LocalizeText.GetText("UI/Post_Unknown");
        Assert.Equal((unknown, unknown), (Said("Collect"), Said("CollectAll")));
        PostData.Instance.DIC_POSTINSTANCE.Clear();
        PostData.Instance.PushPostBox("Package", "", (int)EPostType.Shop, "530201", 1);
        Assert.Equal((LocalizeText.GetText("UI/Post_OneByOne"), 1), (Said("CollectAll"), PostData.Instance.Count));
    }
}
