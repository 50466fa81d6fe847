using System.Diagnostics;
using System.Text.RegularExpressions;

namespace Emberwild.Desktop.Tests;

public class WindowTests
{
    private const int Red = 0xFF0000, Lime = 0x00FF00, Blue = 0x0000FF, White = 0xFFFFFF, Bare = 0;

    [Fact]
    public void TheGameDrawsAnswersMouseAndKeyboardAndCloses()
    {
        using var desk = new Desk();
        desk.Open(Desk.TheGame);
        desk.Tick(317);
        desk.PressCross();
        Assert.Equal((0, ""), Desk.End(desk.Game!));
    }

    [Fact]
    public void AResizedAndAHiddenWindowDrawAgainAndItsSizeIsRemembered()
    {
        using var desk = new Desk();
        desk.Open();
        desk.Click(200, 150);
        Desk.Until(() => desk.Pixel(290, 190) == Lime, "a lit lamp");
        desk.Resize(1024, 640);
        Desk.Until(() => desk.Pixel(290, 150) == Bare && desk.Pixel(230, 150) == Lime, "a smaller lamp");
        desk.Hide();
        Desk.Until(() => desk.Pixel(230, 150) == Bare, "the bare display");
        desk.Show();
        Desk.Until(() => desk.Pixel(230, 150) == Lime, "the lamp again");
        desk.Resize(1400, 788);
        Desk.Until(() => desk.Pixel(320, 210) == Lime, "a larger lamp");
        desk.Click(310, 200);
        Desk.Until(() => desk.Pixel(320, 210) == Red, "an answer where the larger lamp is");

        desk.PressCross();
        Assert.Equal((0, ""), Desk.End(desk.Game!));
        desk.Open();
        Desk.Until(() => desk.Pixel(320, 210) == Red, "a window as large as it was left");
    }

    [Fact]
    public void ARestartedGameBeginsAnewInTheSameProgram()
    {
        using var desk = new Desk();
        desk.Open();
        desk.Click(200, 150);
        Desk.Until(() => desk.Pixel(200, 150) == Lime, "a lit lamp");
        var waited = Stopwatch.StartNew();
        desk.Press("F2");
        Desk.Until(() => desk.Pixel(200, 150) == Red, "the lamp of the new game");
        desk.AskToEnd();
        Assert.Equal((0, ""), Desk.End(desk.Game!));
        waited.Stop();
        string news = File.ReadAllText(Path.Combine(desk.Data, "emberwild.log")).Split("The game begins anew")[1];
        Assert.InRange(int.Parse(Regex.Match(news, "First picture after ([0-9]+) ms").Groups[1].ValueSpan), 0, waited.ElapsedMilliseconds);
    }

    /// <summary>Among them is that she has signed out.</summary>
    [Fact]
    public void SettingsOutlastANewStartWhileTheDiskIsFull()
    {
        using var desk = new Desk();
        desk.Open();
        Desk.Until(() => desk.Pixel(200, 150) == Red, "a lamp");
        File.CreateSymbolicLink(Path.Combine(desk.Data, "preferences.json.new"), "/dev/full");
        desk.Resize(1024, 640);
        desk.Click(200, 150);
        Desk.Until(() => desk.Pixel(230, 150) == Lime, "a smaller lamp");
        desk.Press("F2");
        Desk.Until(() => desk.Pixel(230, 150) == Red, "a new lamp");
        Assert.Equal(Bare, desk.Pixel(290, 150));
    }

    [Fact]
    public void WhenTheLastMomentsCantBeSavedThePlayerIsAskedAndItIsTriedAgain()
    {
        using var desk = new Desk();
        desk.Open();
        Desk.Until(() => desk.Pixel(200, 150) == Red, "a lamp");
        desk.Press("F3");
        desk.PressCross();
        desk.AnswerLast("Return");
        var (code, complaints) = Desk.End(desk.Game!);
        Assert.Equal(0, code);
        Assert.Single(complaints.Split('\n'), static line => line.StartsWith("Saving at the end failed"));
    }

    /// <summary>By itself X ends whoever asks for a window that has gone, and whoever has lost her display.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NothingThatXReportsEndsTheGameBeforeItIsSaved(bool losesDisplay)
    {
        using var desk = new Desk();
        desk.Open();
        Desk.Until(() => desk.Pixel(200, 150) == Red, "a lamp");
        string Log() => File.ReadAllText(Path.Combine(desk.Data, "emberwild.log"));
        if (losesDisplay) desk.BreakDisplay();
        else
        {
            desk.MisleadWindow();
            Desk.Until(() => Log().Contains("X refuses"), "a complaint of X");
            desk.AskToEnd();
        }
        Assert.Equal(losesDisplay ? 1 : 0, Desk.End(desk.Game!).Code);
        Assert.Contains("The lamp is saved", Log());
    }

    [Fact]
    public void TextGoesWhereItIsWrittenAndThroughTheClipboard()
    {
        using var desk = new Desk();
        desk.Open();
        Desk.Until(() => desk.Pixel(110, 320) == Blue, "the empty line");
        desk.Type("lost");
        desk.Click(400, 320);
        Desk.Until(() => desk.Pixel(695, 320) == White, "a line that listens");
        desk.Type("Hi 9");
        Desk.Until(() => desk.Pixel(175, 320) == White, "four characters");
        Assert.Equal(Blue, desk.Pixel(185, 320));
        desk.Press("BackSpace");
        Desk.Until(() => desk.Pixel(165, 320) == Blue, "three characters");
        desk.Press("ctrl+c");
        desk.Press("ctrl+v");
        Desk.Until(() => desk.Pixel(215, 320) == White, "six characters");
    }

    [Fact]
    public void WithoutAGraphicsCardTheProcessorDraws()
    {
        using var desk = new Desk("-extension", "GLX");
        desk.Open();
        Desk.Until(() => desk.Pixel(200, 150) == Red, "a lamp");
        desk.AskToEnd();
        Assert.Equal((0, ""), Desk.End(desk.Game!));
        Assert.Contains("Drawing on the processor", File.ReadAllText(Path.Combine(desk.Data, "emberwild.log")));
    }

    [Fact]
    public void EndsCleanlyWhileItLoadsAndRunsOnlyOnceAtATime()
    {
        using var desk = new Desk();
        desk.Open(Desk.TheGame);
        using (var second = desk.Start())
        {
            Assert.Equal("Emberwild is already running.", second.StandardError.ReadLine());
            second.Kill();
        }
        desk.AskToEnd();
        Assert.Equal((0, ""), Desk.End(desk.Game!));
    }

    /// <summary>Else the first one's window would come up over the words.</summary>
    [Fact]
    public void WhoeverStartsItTwiceIsToldSoWhenItsWindowStands()
    {
        using var desk = new Desk();
        using var first = desk.Start(Desk.TheGame);
        Desk.Until(() => File.Exists(Path.Combine(desk.Data, "in-use")), "the first game");
        using var second = desk.Start();
        Assert.Equal("Emberwild is already running.", second.StandardError.ReadLine());
        Assert.Contains("First picture", File.ReadAllText(Path.Combine(desk.Data, "emberwild.log")));
        second.Kill();
        first.Kill();
    }

    [Fact]
    public void WithoutItsFilesItSaysSoAndCanStillBeEnded()
    {
        using var desk = new Desk();
        desk.StartWithoutFiles();
        Assert.StartsWith("The game can't be made: ", desk.Game!.StandardError.ReadLine());
        Assert.Equal("Files of Emberwild are missing or damaged. Install the game again.", desk.Game.StandardError.ReadLine());
        desk.AskToEnd();
        Assert.Equal("", Desk.End(desk.Game).Complaints);
    }

    [Fact]
    public void WithoutADisplayItSaysSo()
    {
        using var desk = new Desk();
        using var game = desk.Start(onDisplay: false);
        var (code, complaints) = Desk.End(game);
        Assert.Equal(1, code);
        Assert.StartsWith("Emberwild needs a display", complaints);
    }
}
