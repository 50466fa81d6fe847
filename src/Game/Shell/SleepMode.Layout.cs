/*
 * Lays out the dark screen when the singleton is set up, once and hidden. Lock and Unlock only
 * switch the canvas, whose Active is also what IsAsleep reports, while Refresh writes the stage
 * and Update watches the slider.
 */
namespace Emberwild.Game;

public sealed partial class SleepMode
{
    private readonly Canvas canvas = new(nameof(SleepMode), DrawOrder.Busy) { Active = false };
    private readonly Widget contents = new() { Opacity = 0.46f, FadesAsOne = true, Box = Box.Centre(1280, 720) };
    private readonly Label stage = new Label("display") { Zoom = 2.3f }.At(640, 170, 0.5f);
    private readonly UnlockSlider slider = new() { Box = Box.At(400, 596, 480, 62) };

    protected override void Init()
    {
        contents.Children.Add(
        [
            new Label("label", T("UI/SleepMode_Title")) { Colour = "muted" }.At(640, 56, 0.5f, 400),
            new Label("label", T("UI/RegressionJump_Stage")).At(640, 104, 0.5f, 400),
            stage,
            Sleeper.Make("bami_03", 646, 524, 1.22f, still: true), Sleeper.Make("tori_01", 508, 526, 0.9f, still: true),
            Sleeper.Make("ondro_01", 790, 526, 0.9f, flipped: true, still: true),
            new Label("body", T("UI/SleepMode_Note")).At(640, 556, 0.5f, 500),
            slider,
        ]);
        // Fill and glow stay outside contents, because Refresh shifts contents by up to 6 each way
        // every second; the dark background must not move with it and bare an edge.
        canvas.Children.Add([new Fill("#03070D") { Touchable = true }, new Glow("#16304E", 0.8f).Around(640, 420, 420, 240), contents]);
        Node.Children.Add(canvas);
    }
}
