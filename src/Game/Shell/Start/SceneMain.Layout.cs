/*
 * Puts the scene's component on a node whose children include the top bar that Init looks up.
 */
namespace Emberwild.Game;

public sealed partial class SceneMain
{
    public static readonly Template Template = new(nameof(SceneMain), static () => new SceneMain().Build());

    private Node Build() => new()
    {
        Components = { this },
        Children = { UIManager.Template.Make(), UITopBar.Template.Make(), UIMenu.Template.Make() },
    };
}
