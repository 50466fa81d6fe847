namespace Emberwild.Game.Tests;

public class TitleTests
{
    [Fact]
    public void The_title_plays_its_music_while_dragons_pass_from_one_side_to_the_other()
    {
        var world = Content.NewWorld();
        using var player = new Player(world);
        world.Finish(Localization.LoadAsync);
        var loudspeakers = new SilentDevice();
        using (world.Enter())
        {
            world.Provide(world.Root.Add(new Sounds(loudspeakers, new SoundFiles(GameFiles.Find().Asset("audio")))));
            world.Root.Children.Add(new Canvas("Title", DrawOrder.World) { Children = { new TitleView() } });
        }
        player.Frames(2);
        Assert.Equal("Title", loudspeakers.Music);
        Assert.Equal(4, world.Root.FindBelow("Company")!.All<FigureView>().Count(d => d.Living is not null));

        FigureView? Traveller() => world.Root.FindBelow("Stage")!.Children[0] as FigureView;
        player.Until(() => Traveller()?.Living is not null, "a passing dragon");
        var dragon = Traveller()!;
        float start = dragon.Position.X;
        player.Seconds(2);
        player.Picture(Content.Picture("title.png"));
        player.Until(() => dragon.Destroyed, "its leaving", 60);
        Assert.True(Math.Sign(start - 640) == -Math.Sign(dragon.Position.X - 640));
    }
}
