namespace Emberwild.Game.Tests;

/// <summary>Draws the gallery into artifacts/pictures. An error in the log, such as a wrong name, fails it.</summary>
public class GalleryTests
{
    private static Player Show(Func<Node> board, string language)
    {
        var world = Content.NewWorld();
        var player = new Player(world);
        world.Provide(world.Finish(Localization.LoadAsync));
        using (world.Enter())
        {
            LocalizeText.SetLanguage(language);
            world.Root.Children.Add(new Canvas("Board", DrawOrder.Overlay) { Children = { board() } });
        }
        player.Seconds(0.5f);
        return player;
    }

    [Theory]
    [InlineData(nameof(Gallery.DragonList), 1280, 720)]
    [InlineData(nameof(Gallery.DragonList), 1024, 768)]
    [InlineData(nameof(Gallery.Details), 1280, 720)]
    public void Boards_draw_in_both_languages(string name, int width, int height)
    {
        var board = typeof(Gallery).GetMethod(name)!.CreateDelegate<Func<Node>>();
        using var player = Show(board, Localization.English);
        player.Picture(Content.Picture($"{name}-{width}-en.png"), width, height);
        using (player.World.Enter()) LocalizeText.SetLanguage(Localization.Korean);
        player.Frames(1);
        player.Picture(Content.Picture($"{name}-{width}-ko.png"), width, height);
    }

    [Fact]
    public void Popups_lie_above_all_controls()
    {
        using var player = Show(Gallery.Controls, Localization.English);
        var world = player.World;
        ((TextField)player.Await("Writing")).Focus();
        foreach (var button in world.Root.All<Button>().Where(b => b.Name.StartsWith("Pressed"))) ((IPressable)button).PointerDown(world.Input.Pointer);
        player.Seconds(0.3f);
        player.Picture(Content.Picture("Controls.png"));
        foreach (var popup in (Func<Node>[])[Gallery.Question, Gallery.Filter])
        {
            Node canvas = new Canvas("Popup", DrawOrder.Popups) { Children = { popup() } };
            using (world.Enter()) world.Root.Children.Add(canvas);
            player.Frames(1);
            Assert.Contains(canvas, Above(world.Screen.Hit(new(130, 130))));
            player.Picture(Content.Picture(popup.Method.Name + ".png"));
            using (world.Enter()) canvas.Destroy();
            player.Frames(1);
        }
    }

    private static IEnumerable<Node> Above(Node? node) { for (; node is not null; node = node.Parent) yield return node; }
}
