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

    /// <summary>Else she sees her dragons stand in the dark, and the land appear all at once.</summary>
    [Theory]
    [InlineData(0.1f, 0.1f, false)]
    [InlineData(0.9f, 0.1f, true)]      // it is just appearing
    [InlineData(0.9f, 0.8f, false)]     // the game was nearly loaded before that
    public void After_the_title_it_stays_dark_until_the_battle_stands(float loaded, float share, bool appears)
    {
        var world = Content.NewWorld();
        using var player = new Player(world);
        world.Provide(new GraphicsResources());
        world.Finish(Localization.LoadAsync);
        void Do(Action action)
        {
            using var entered = world.Enter();
            action();
        }
        void Uncover() => ScreenFader.Instance.Run(ScreenFader.FadeSceneIn());
        float Darkness() => world.Root.FindBelow("Fade")!.Children.OfType<Widget>().Max(static cover => cover.Active ? cover.Opacity : 0);
        Do(() =>
        {
            ScreenFader.Template.Make(world.Root);
            ScreenFader.StartTransitionTitle();
            ScreenFader.ShowStart(share, "UI/Title_LoadConnect");
            ScreenFader.DirectFadeSceneOut(ScreenFader.FadeType.Black);
            Uncover();
        });
        player.Seconds(loaded);
        Assert.Equal(appears, Darkness() < 1);
        Do(static () => ScreenFader.EndTransitionTitle());
        player.Until(static () => ScreenFader.IsTitleEnd, "the end of the title", 0.3f);
        player.Seconds(1);
        Assert.Equal(1, Darkness());
        Do(Uncover);
        player.Seconds(0.5f);
        Assert.Equal(0, Darkness());
    }
}
