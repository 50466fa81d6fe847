/*
 * Builds the main scene's root: a node with SceneMain, above UI manager, top bar and menu.
 */
namespace Emberwild.Game;

public sealed partial class SceneMain
{
    public static readonly Template Template = new(nameof(SceneMain), Build);

    private static Node Build() => new()
    {
        Components = { new SceneMain() },
        Children = { UIManager.Template.Make(), UITopBar.Build(), UIMenu.Build() },
    };
}
