/*
 * Builds gallery boards in a test world, lets them run for a moment, then takes pictures or checks
 * the node tree. Show does the setup for the tests that need only a world with one board, and its
 * caller must dispose the player it returns. The last test uses a Visit instead and taps its way
 * through tabs. Changes to the tree outside a frame are made inside World.Enter, and a frame is
 * run afterwards so that the next picture or check sees them.
 */
namespace Emberwild.Game.Tests;

/// <summary>Draws the gallery into artifacts/pictures. An error in the log, such as a wrong name, fails it.</summary>
public class GalleryTests
{
    private static Player Show(Func<Node> board)
    {
        // The order matters: localization is finished and provided before the language is set, and
        // board() runs only after both, inside the entered world.
        var world = Content.NewWorld();
        var player = new Player(world);
        world.Provide(world.Finish(Localization.LoadAsync));
        using (world.Enter())
        {
            LocalizeText.SetLanguage(Localization.English);
            world.Root.Children.Add(new Canvas("Board", DrawOrder.Overlay) { Children = { board() } });
        }
        player.Seconds(0.5f);
        return player;
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    public void The_pieces_about_dragons_draw_in_both_languages(int width, int height)
    {
        using var player = Show(Gallery.Details);
        player.Picture(Content.Picture($"Details-{width}-en.png"), width, height);
        // The board isn't rebuilt, so the second picture shows that pieces already on screen
        // follow a change of language.
        using (player.World.Enter()) LocalizeText.SetLanguage(Localization.Korean);
        player.Frames(1);
        player.Picture(Content.Picture($"Details-{width}-ko.png"), width, height);
    }

    /// <summary>A piece that changes itself whenever it is laid out has its whole screen laid out anew in every frame.</summary>
    [Fact]
    public void What_lies_still_is_laid_out_once()
    {
        var board = new Board { Children = { Gallery.Details(), Gallery.Card("maelune", "Maelune", "U", "Water", "Dealer", owned: true, Box.At(0, 0, 139, 150)) } };
        using var player = Show(() => board);
        board.EnsureLayout();
        // Show has already run frames, so the count is compared with itself and not with 1. The
        // first EnsureLayout settles what is still open; the second must add nothing.
        int before = board.Arranged;
        board.EnsureLayout();
        Assert.Equal(before, board.Arranged);
    }

    private sealed class Board : Widget
    {
        public int Arranged { get; private set; }

        protected override void Arrange()
        {
            Arranged++;
            base.Arrange();
        }
    }

    [Fact]
    public void Popups_lie_above_all_controls()
    {
        using var player = Show(Gallery.Controls);
        var world = player.World;
        ((TextField)player.Await("Writing")).Focus();
        // The pointer goes down and isn't lifted, so these buttons are still held when the picture
        // is taken.
        foreach (var button in world.Root.All<Button>().Where(b => b.Name.StartsWith("Pressed"))) ((IPressable)button).PointerDown(world.Input.Pointer);
        player.Seconds(0.3f);
        player.Picture(Content.Picture("Controls.png"));
        foreach (var popup in (Func<Node>[])[Gallery.Question, Gallery.Filter])
        {
            Node canvas = new Canvas("Popup", DrawOrder.Popups) { Children = { popup() } };
            using (world.Enter()) world.Root.Children.Add(canvas);
            player.Frames(1);
            // The hit may be a node deep inside the popup, so the canvas is looked for among the
            // hit node and its parents.
            Assert.Contains(canvas, Above(world.Screen.Hit(new(130, 130))));
            player.Picture(Content.Picture(popup.Method.Name + ".png"));
            // Removed before the next round, so that Filter isn't tested with Question still on
            // screen.
            using (world.Enter()) canvas.Destroy();
            player.Frames(1);
        }
    }

    /// <summary>
    /// Starts with the node itself. A null node gives an empty sequence, so a hit on nothing fails
    /// the Contains check.
    /// </summary>
    private static IEnumerable<Node> Above(Node? node) { for (; node is not null; node = node.Parent) yield return node; }

    [Fact]
    public void Gifts_and_long_pages_draw_with_real_goods()
    {
        using var visit = new Visit();
        LocalizeText.SetLanguage(Localization.English);
        UIManager.Open(new Template("Gifts", Gallery.Gifts));
        visit.Player.Seconds(1);
        visit.Player.Picture(Content.Picture("Gifts.png"));
        visit.Tap("Side3", "Tab1");
        var root = visit.Player.World.Root;
        // Pages count from 0, so Side3 and Tab1 give 3 and 1. Single also fails the test if there
        // is more than one SideTabs or TabRow.
        Assert.Equal((3, 1), (root.All<SideTabs>().Single().Pages.CurrentIdx, root.All<TabRow>().Single().Pages.CurrentIdx));
    }
}
