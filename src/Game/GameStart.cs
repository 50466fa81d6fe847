namespace Emberwild.Game;

/// <summary>Fills a new world with the game. Whoever made the world has given it preferences, services and sound.</summary>
public static class GameStart
{
    public static void Fill(World world)
    {
        using var entered = world.Enter();
        GameAssets.Serve(world, GameFiles.Find());
        world.Scenes.Add(SceneLogo.Template, Localization.LoadAsync);
        world.Scenes.Add(SceneMain.Template);

        world.Root.Children.Add(new Node(nameof(ApplicationManager)) { Components = { new ApplicationManager() } });
        ScreenFader.Template.Make(world.Root);
        world.Scenes.Load(SceneLogo.Template.Name);
    }
}
