namespace Emberwild.Desktop.Tests;

/// <summary>The real program on a display of its own.</summary>
public class WindowTests
{
    private const int Lit = 0xFFBE3C;

    [Fact]
    public void TheWindowDrawsAndAnswersWhateverIsDoneToIt()
    {
        using var desk = new Desk();
        desk.StartGame();
        Desk.Until(() => desk.Pixel(110, 220) is not 0 and not Lit, "a lantern");
        desk.Click(110, 220);
        Desk.Until(() => desk.Pixel(110, 220) == Lit, "light in the lantern that was clicked");

        desk.Resize(1024, 640);
        Desk.Until(() => desk.Pixel(88, 176) == Lit, "the same lantern in a smaller window");
        desk.Hide();
        Desk.Until(() => desk.Pixel(88, 176) == 0, "the bare display");
        desk.Show();
        Desk.Until(() => desk.Pixel(88, 176) == Lit, "the lantern again");

        desk.Press("Escape");
        Desk.Until(() => desk.Pixel(88, 176) is not 0 and not Lit, "darkness after Escape");
        desk.PressCross();
        Assert.Equal((0, ""), Desk.End(desk.Game!));
    }

    [Fact]
    public void WithoutAGraphicsCardTheProcessorDraws()
    {
        using var desk = new Desk("-extension", "GLX");
        desk.StartGame();
        Desk.Until(() => desk.Pixel(110, 220) is not 0 and not Lit, "a lantern");
        desk.Signal("TERM");
        Assert.Equal((0, ""), Desk.End(desk.Game!));
        Assert.Contains("Drawing on the processor", File.ReadAllText(Path.Combine(desk.Data, "emberwild.log")));
    }

    [Fact]
    public void EndsCleanlyInTheMiddleOfLoadingAndRunsOnlyOnceAtATime()
    {
        using var desk = new Desk();
        desk.StartGame();
        using (var second = desk.Start())
        {
            Desk.Until(() => second.StandardError.ReadLine() == "Emberwild is already running.", "a complaint of the second one");
            second.Kill();
        }
        desk.Signal("TERM");
        Assert.Equal((0, ""), Desk.End(desk.Game!));
    }

    [Fact]
    public void WithoutADisplayItSaysSo()
    {
        using var folder = new Desk();
        using var game = Desk.Start(folder.Data, null);
        var (code, complaints) = Desk.End(game);
        Assert.Equal(1, code);
        Assert.StartsWith("Emberwild needs a display", complaints);
    }
}
