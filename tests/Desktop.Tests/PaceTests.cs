using Emberwild.Desktop;

namespace Emberwild.Desktop.Tests;

public class PaceTests
{
    private const long Second = 1_000_000_000;

    [Theory]
    [InlineData(1, 3600)]
    [InlineData(2, 1800)]
    public void AMinuteHasItsFramesAndDrawingsHoweverLateEachTurnIs(int framesPerDrawing, int drawingsWanted)
    {
        var pace = new Pace(Second, 0) { FramesPerDrawing = framesPerDrawing };
        long now = 0, frames = 0, drawings = 0;
        for (int turn = 0; now < 60 * Second; turn++)
        {
            frames += pace.TakeFrames(now, 15);
            if (pace.TakeDrawing()) drawings++;
            // Up to four milliseconds late, but always there before the next one is due.
            now += pace.Wait(now) + turn % 5 * 1_000_000;
        }
        Assert.InRange(frames, 3598, 3600);
        Assert.InRange(drawings, drawingsWanted - 1, drawingsWanted + 1);
    }

    [Fact]
    public void UnseenTurnsRunAllFramesAndALongHaltOnlyTheMost()
    {
        var pace = new Pace(Second, 0);
        Assert.Equal(6, pace.TakeFrames(Second / 10, 600));
        Assert.Equal(600, pace.TakeFrames(3600 * Second, 600));
        Assert.Equal(0, pace.TakeFrames(3600 * Second, 600));
        Assert.Equal(60, pace.TakeFrames(3601 * Second, 600));
    }
}
