/*
 * Plays places, which are layered and moving backgrounds, and checks where things are after a
 * given time by looking at pixels. Write puts a description, a sheet layout and a sheet of plain
 * colours into a temporary folder, Open adds the place to the canvas and gives it two frames to
 * load, and Draw or Red shows the outcome. Write has to come before Open, because it also provides
 * the PlaceStore. The last test takes the game's own places instead. Frames count as a sixtieth of
 * a second each.
 */
using Emberwild.Rig;
using System.Numerics;
using Emberwild.Engine;
using SkiaSharp;

namespace Emberwild.Engine.Tests;

public sealed class PlaceTests : IDisposable
{
    private readonly TemporaryFolder folder = new();
    private readonly World world = new(7) { WaitsForLoads = true };
    private readonly List<string> complaints = [];
    private readonly World.Entry entry;
    private readonly Canvas canvas = new("Window", DrawOrder.World);

    public PlaceTests()
    {
        // Gathers whatever is logged, at any level; several tests demand that nothing was, or
        // exactly one entry.
        world.Log.Written += (_, text) => complaints.Add(text);
        entry = world.Enter();
        world.Root.Children.Add(canvas);
    }

    public void Dispose()
    {
        world.Dispose();
        entry.Dispose();
        // Deleted last, after the world whose store works on its files.
        folder.Dispose();
    }

    /// <summary>Pictures of one colour each, ten units wide and high for every pixel: "red.svg" of 100 x 100, "sky.svg" of 1880 x 800. "fall.svg" is red, clear, red and clear, 200 each.</summary>
    private void Write(string name, string json)
    {
        var files = GameFiles.In(folder.Path);
        Directory.CreateDirectory(files.Cooked("places"));
        File.WriteAllText(files.Cooked($"places/{name}.json"), json);
        // A cell names a part of the sheet, its offset in pixels and the units for every pixel.
        // The sky is 188 pixels wide but takes just 94 in the sheet: both its cells show the same
        // part, the second moved by 94.
        new SheetLayout(new Dictionary<string, Cell>
        {
            ["red.svg/0"] = new(SKRectI.Create(5, 5, 10, 10), 0, 0, 10), ["sky.svg/0"] = new(SKRectI.Create(25, 5, 94, 80), 0, 0, 10), ["sky.svg/1"] = new(SKRectI.Create(25, 5, 94, 80), -94, 0, 10),
            ["fall.svg/0"] = new(SKRectI.Create(5, 0, 10, 80), 0, 0, 10),
        }).Save(files.Cooked($"places/{name}.layout"));
        using var bitmap = new SKBitmap(130, 90);
        // Painted 5 pixels beyond the cell on each side, so that smoothing at the edge of the cell
        // mixes red with red.
        bitmap.Erase(SKColors.Red, SKRectI.Create(0, 0, 20, 20));
        // Together with the square above, this gives "fall.svg" its stripes: rows 0 to 20 and 40
        // to 60 are red, the rows between and below stay clear.
        bitmap.Erase(SKColors.Red, SKRectI.Create(0, 40, 20, 20));
        bitmap.Erase(name == "night" ? SKColors.Black : SKColors.Blue, SKRectI.Create(20, 0, 110, 90));
        // Lossless, because the tests compare colours exactly.
        using var data = bitmap.PeekPixels().Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossless, 50));
        File.WriteAllBytes(files.Cooked($"places/{name}.webp"), data!.ToArray());
        // Just the first Write provides a store; later ones add files for the same one.
        if (world.Find<PlaceStore>() is null) world.Provide(world.Root.Add(new PlaceStore(files)));
    }

    private Place Open(string name)
    {
        var place = new Place(name);
        canvas.Children.Add(place);
        // The time a place gets to load. WaitsForLoads keeps this from depending on the speed of
        // the disk.
        Frames(2);
        return place;
    }

    private void Frames(int count) { for (int i = 0; i < count; i++) world.Frame(); }

    private SKBitmap Draw(int width = 1280, int height = 720)
    {
        world.Screen.Resize(width, height);
        var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var target = new SKCanvas(bitmap);
        using var painter = new Painter(gpu: false);
        // Magenta occurs in none of the pictures written here, so a pixel that keeps it was not
        // painted.
        target.Clear(SKColors.Magenta);
        // Resize changes the size of the canvas, so its layout has to follow before it is painted.
        canvas.EnsureLayout();
        painter.Begin(target, Affine.Zoom(world.Screen.Scale, world.Screen.Scale));
        canvas.Paint(painter);
        painter.End();
        return bitmap;
    }

    /// <summary>The left edge, top, width and height of what is red.</summary>
    private string Red()
    {
        using var bitmap = Draw();
        // Starts with an empty range turned inside out, so the first red pixel sets all four
        // edges. If right stays -1, nothing was red.
        int left = 1280, top = 720, right = -1, bottom = -1;
        for (int y = 0; y < 720; y += 5)
            for (int x = 0; x < 1280; x += 5)
                if (bitmap.GetPixel(x, y) == SKColors.Red) (left, top, right, bottom) = (Math.Min(left, x), Math.Min(top, y), Math.Max(right, x), Math.Max(bottom, y));
        // Looks at every fifth pixel, hence the 5 added: a square from 200 to 300 is last met at
        // 295, and 295 - 200 + 5 = 100. Positions are therefore exact to five units, and blended
        // edge pixels don't count as red.
        return right < 0 ? "nothing" : $"{left} {top} {right - left + 5} {bottom - top + 5}";
    }

    /// <summary>One red square of 100 units and where it is after two seconds.</summary>
    [Theory]
    [InlineData("stands", "\"x\": 200, \"y\": 300", true, "200 300 100 100")]
    [InlineData("scrolls", "\"x\": 200, \"y\": 300, \"speed\": 50, \"gap\": 2000", false, "100 300 100 100")]
    [InlineData("scrolls on at the other side", "\"x\": 10, \"y\": 300, \"speed\": 100, \"gap\": 1200", false, "1110 300 100 100")]
    [InlineData("drifts and falls", "\"x\": 200, \"y\": 400, \"drift\": 50, \"fall\": 200, \"gap\": 2000", false, "100 80 100 100")]
    [InlineData("floats", "\"x\": 200, \"y\": 300, \"bob\": [30, 8]", true, "200 330 100 100")]
    [InlineData("turns around its pivot", "\"x\": 200, \"y\": 300, \"pivot\": [0, 0], \"spin\": 45", true, "100 300 100 100")]
    [InlineData("swings", "\"x\": 200, \"y\": 300, \"pivot\": [0, 0], \"swing\": [90, 8]", true, "100 300 100 100")]
    [InlineData("moves against the camera", "\"x\": 200, \"y\": 300, \"depth\": 0.5", true, "150 300 100 100")]
    [InlineData("turns once", "\"x\": 200, \"y\": 300, \"pivot\": [50, 100], \"turn\": [[0.5, 0], [1, 180]]", true, "200 400 100 100")]
    [InlineData("sweeps to the middle", "\"x\": 0, \"y\": 300, \"sweep\": {\"from\": \"left\", \"in\": [0, 1], \"out\": [3, 4]}", true, "590 300 100 100")]
    [InlineData("has water that runs down", "\"x\": 200, \"y\": 300, \"things\": [{\"file\": \"fall.svg\", \"x\": 200, \"y\": 200, \"waterfall\": 0.375}]", true, "200 200 100 400")]
    public void LayersMove(string what, string layer, bool isFixed, string expected)
    {
        // The case's own keys are put into the layer after the size. After two seconds, speed 50
        // moves 200 to 100. At speed 100, 10 becomes -190 and returns one round later, 100 wide
        // plus 1200 gap: 1110. Falling, 400 + 2 x 200 = 800 comes back 720 higher, at 80.
        Write("toy", $$"""{"fixed": {{(isFixed ? "true" : "false")}}, "pan": [100, 8], "length": 5, "layers": [{"file": "red.svg", "width": 100, "height": 100, {{layer}}}]}""");
        // Waves with a period of 8 seconds stand at their peak after two: bob adds its full 30,
        // swing reaches 90 degrees, and the pan of 100 moves a layer of depth 0.5 by 50.
        Open("toy").Play();
        // Together with the frames in Open this makes about two seconds. By then a spin of 45 has
        // turned the square by 90 degrees around its upper left corner, from 200 to 300 across to
        // 100 to 200. The half turn around the middle of its lower edge puts it 100 lower.
        Frames(119);
        Assert.True(expected == Red(), $"{what}: {Red()}");
    }

    [Fact]
    public void TheSpeedIsSetFromOutsideAndRisesAtTheStart()
    {
        Write("toy", """{"start": [[0, 0], [1, 1]], "layers": [{"file": "red.svg", "width": 100, "height": 100, "x": 500, "y": 300, "speed": 100, "gap": 2000}]}""");
        var place = Open("toy");
        Frames(60);
        // The start curve rises from 0 to 1 within a second, so the layer covers half of its 100
        // units: 500 - 50 = 450.
        Assert.Equal("450 300 100 100", Red());
        place.Speed = 0;
        Frames(60);
        Assert.Equal("450 300 100 100", Red());
    }

    [Fact]
    public void APlaceThatPlaysTellsItsEvents()
    {
        Write("toy", """{"fixed": true, "length": 0.5, "events": [[0.2, "change"]], "layers": []}""");
        var place = Open("toy");
        var heard = new List<string>();
        place.Happened += what => heard.Add($"{what} {world.Clock.Frame}");
        // Half a second passes before Play, and nothing may be heard from it.
        Frames(30);
        long start = world.Clock.Frame;
        place.Play();
        Frames(60);
        // 0.2 seconds are 12 frames and the length of 0.5 is 30, counted from Play. The exact list
        // also shows that nothing repeats in the 30 frames after the end.
        Assert.Equal([$"change {start + 12}", $"end {start + 30}"], heard);
        Assert.False(place.Playing);
    }

    [Fact]
    public void AnotherPlaceComesWhenItIsLoadedAndAMissingOneChangesNothing()
    {
        const string sky = """{"fixed": true, "layers": [{"file": "sky.svg", "width": 1880, "height": 800, "x": -300, "y": -40}]}""";
        Write("day", sky);
        Write("night", sky);
        var place = Open("day");
        place.Stage.Children.Add(new Node("Dragon") { Position = new Vector2(640, 360) });
        place.Shows = "night";
        // No frame has passed since the change, so the old place must still be painted rather than
        // a gap.
        using (var still = Draw()) Assert.Equal(SKColors.Blue, still.GetPixel(10, 10));
        Frames(2);
        using (var after = Draw()) Assert.Equal(SKColors.Black, after.GetPixel(10, 10));
        Assert.Empty(complaints);
        place.Shows = "nowhere";
        Frames(2);
        Assert.Single(complaints);
        // The missing place costs one complaint, and the last one that loaded stays.
        using (var kept = Draw()) Assert.Equal(SKColors.Black, kept.GetPixel(10, 10));
        // What stands on the stage belongs to the Place, not to the picture shown, so it survives
        // the change.
        Assert.Equal(new Vector2(640, 360), place.Stage.Children[0].WorldPosition);
    }

    [Fact]
    public void EveryPlaceFillsEveryWindow()
    {
        string folder = Path.GetDirectoryName(GameFiles.Find().Cooked("places/Title.json"))!;
        foreach (string name in Directory.GetFiles(folder, "*.json").Select(f => Path.GetFileNameWithoutExtension(f)!))
        {
            var place = Open(name);
            place.Play();
            Frames(48);
            foreach (var (width, height) in new[] { (1280, 720), (1024, 768), (1280, 800), (1680, 720) })
            {
                using var picture = Draw(width, height);
                for (int i = 0; i < 100; i++)
                    foreach (var (x, y) in new[] { (i * width / 100, 0), (i * width / 100, height - 1), (0, i * height / 100), (width - 1, i * height / 100) })
                        if (picture.GetPixel(x, y) == SKColors.Magenta) Assert.Fail($"{name} leaves a hole at {x}, {y} in {width} x {height}.");
            }
            place.Destroy();
            // Lets the destroyed place leave before the next one is opened.
            Frames(1);
        }
        Assert.Empty(complaints);
    }
}
