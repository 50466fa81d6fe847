namespace Emberwild.Game;

/// <summary>Shows who made the game, if there is anything to show, and goes on to it.</summary>
public sealed class SceneLogo : ZelmarScene
{
    public static readonly Template Template = new(nameof(SceneLogo), static () => new SceneLogo().Build());

    private readonly Picture image = new() { Box = Box.Centre(0, 240) };

    /// <summary>Pictures in the order in which they show.</summary>
    public string[] LogoArray { get; init; } = [];

    /// <summary>Seconds for each.</summary>
    public float LogoTime { get; init; } = 0.5f;

    private Canvas Build() => new(nameof(SceneLogo), DrawOrder.Overlay) { Components = { this }, Children = { new Fill("night"), image } };

    protected override void Start() => Run(ShowLogos());

    private Steps ShowLogos()
    {
        AudioController.Instance.PlayLogo();
        PlaceStore.Of(World).Expect(TitleView.Land);
        foreach (string logo in LogoArray)
        {
            image.Sprite = logo;
            yield return GameUtils.GetCachedWait(LogoTime);
        }
        // Black follows on black: the title is all that anybody waits for.
        if (LogoArray.Length == 0) ScreenFader.DirectFadeSceneOut(ScreenFader.FadeType.Black);
        UIFunctions.GotoSceneMain();
    }
}
