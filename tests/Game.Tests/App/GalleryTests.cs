using Emberwild.Engine;
using Emberwild.Rig;

namespace Emberwild.Game.Tests;

public class GalleryTests
{
    private static readonly string Pictures = Path.Combine(Content.Assets, "../artifacts/pictures");

    [Fact]
    public void Every_piece_draws_in_both_languages_without_an_error()
    {
        var world = Content.NewWorld();
        using var player = new Player(world);
        world.Finish(Localization.LoadAsync);
        using (world.Enter())
        {
            world.Root.Children.Add(new Canvas("Controls", DrawOrder.Overlay) { Children = { Gallery.Controls() } });
            world.Root.Children.Add(new Canvas("Question", DrawOrder.Popups) { Active = false, Children = { Gallery.Question() } });
        }
        ((TextField)player.Await("Writing")).Focus();
        foreach (var node in world.Root.All<Button>().Where(b => b.Name.StartsWith("Pressed"))) ((IPressable)node).PointerDown(world.Input.Pointer);
        player.Seconds(0.3f);
        player.Picture(Path.Combine(Pictures, "controls.png"));
        world.Root.Children[1].Active = true;
        foreach (string language in (string[])[Localization.Korean, Localization.English])
        {
            using (world.Enter()) LocalizeText.SetLanguage(language);
            player.Frames(1);
            player.Picture(Path.Combine(Pictures, $"question-{language}.png"));
        }
    }

    [Fact]
    public void A_long_list_of_living_dragons_draws()
    {
        var world = Content.NewWorld();
        using var player = new Player(world);
        world.Provide(world.Finish(Localization.LoadAsync));
        using (world.Enter())
        {
            LocalizeText.SetLanguage(Localization.English);
            world.Root.Children.Add(new Canvas("Dragons", DrawOrder.Overlay) { Children = { Gallery.DragonList() } });
        }
        player.Seconds(0.5f);
        player.Picture(Path.Combine(Pictures, "dragons.png"));
    }
}
