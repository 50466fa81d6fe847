namespace Emberwild.Game;

/// <summary>
/// What is seen around somebody who rises: the screen darkens, arrows fly up, and
/// the gains stand beside. Fades a second after the last level.
/// </summary>
public sealed class LevelUpLight : Widget
{
    private const float Stays = 1;

    private readonly EffectView effect = new("LevelUp") { Waits = true, Silent = true };
    private readonly Widget gains = new() { Active = false };
    private readonly Label[] lines;
    private Tween? fading;

    public LevelUpLight()
    {
        string[] tones = ["statAtk", "statDef", "statHp"];
        lines = [.. tones.Select(static (tone, i) => new Label("hudTitle") { Colour = tone, Zoom = 0.8f }.At(168, 42 + i * 34, 0.5f))];
        gains.Children.Add(lines);
        Children.Add([effect, gains]);
    }

    /// <summary>What darkens: to be put behind the character.</summary>
    public Fill Dim { get; } = new("#00000080") { Opacity = 0 };

    public void Show(StatBlock gain, bool isGreat)
    {
        string[] texts = gain.ToString().Split('\n');
        for (int i = 0; i < lines.Length; i++) lines[i].Text = texts[i];
        gains.Active = true;
        if (isGreat || !effect.Playing)
        {
            effect.Effect = isGreat ? "LevelUpBig" : "LevelUp";
            effect.Play();
        }
        if (fading is null) Dim.FadeTo(1, 0.2f);
        fading?.Stop();
        fading = this.Delayed(Stays, Hide);
    }

    private void Hide()
    {
        fading = null;
        gains.Active = false;
        effect.Stop();
        Dim.FadeTo(0, 0.1f);
    }
}
