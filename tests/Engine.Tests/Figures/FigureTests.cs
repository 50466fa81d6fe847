using Emberwild.Rig;
using System.Numerics;
using Emberwild.Engine;
using SkiaSharp;

namespace Emberwild.Engine.Tests;

/// <summary>A red square on a stick that an animation carries about.</summary>
public sealed class FigureTests : IDisposable
{
    private const string Toy = """
        {"height": 100,
         "bones": [{"name": "root"}, {"name": "hand", "parent": "root", "x": 10, "y": -50}],
         "slots": [{"name": "box", "bone": "hand", "part": "box"}],
         "animations": {
          "walk": {"length": 1, "loop": true, "bones": {"hand": {"move": [[0, 20, 0]]}}, "slots": {}, "events": [[0, "go"], [0.5, "step"]]},
          "hit": {"length": 0.5, "loop": false, "bones": {"hand": {"move": [[0, 0, 40]]}}, "slots": {"box": {"part": [[0, "ball"]]}}, "events": [[0.5, "bang"]]}}}
        """;

    private readonly TemporaryFolder folder = new();
    private readonly List<string> problems = [];
    private readonly FigureStore store;

    public FigureTests()
    {
        var files = GameFiles.In(folder.Path);
        store = new FigureStore(files, report: problems.Add);
        Directory.CreateDirectory(files.Cooked("figures/skeletons"));
        File.WriteAllText(files.Cooked("figures/skeletons/toy.json"), Toy);
        Cell red = new(SKRectI.Create(0, 0, 10, 10), 5, 5, 1), blue = new(SKRectI.Create(10, 0, 10, 10), 5, 5, 1);
        new FigureLayout("toy", 1, "day", new Dictionary<string, string> { ["Dark"] = "night" }, [red, blue]).Save(files.Cooked("figures/toy.figure"));
        Paint(files.Cooked("figures/toy.day.webp"), SKColors.Red);
        Paint(files.Cooked("figures/toy.night.webp"), SKColors.Black);
    }

    private static void Paint(string path, SKColor left)
    {
        using var bitmap = new SKBitmap(20, 10);
        bitmap.Erase(SKColors.Blue);
        bitmap.Erase(left, SKRectI.Create(10, 10));
        using var data = bitmap.Encode(SKEncodedImageFormat.Webp, 100);
        File.WriteAllBytes(path, data.ToArray());
    }

    public void Dispose()
    {
        store.Dispose();
        folder.Dispose();
    }

    /// <summary>What is played, then the seconds that pass, then everything that is signalled: events, "!" complete, "." ended.</summary>
    public static TheoryData<string, Action<Figure>, float, string> Plays => new()
    {
        { "rounds of a loop", f => f.Play(0, "walk", true), 2.2f, "go step walk! go step walk! go" },
        { "once, then it stands", f => f.Play(0, "walk", false), 5, "go step walk!" },
        { "the queue follows the end", f => { f.Play(0, "hit", false); f.Queue(0, "walk", true); }, 0.7f, "bang hit! hit. go" },
        { "the queue waits for the round of a loop", f => { f.Play(0, "walk", true); f.Queue(0, "hit", false); }, 1.2f, "go step walk! walk." },
        { "the queue cuts in after a time", f => { f.Play(0, "walk", true); f.Queue(0, "hit", false, after: 0.4f); }, 0.7f, "go walk." },
        { "replaced before it began", f => { f.Play(0, "walk", true); f.Queue(0, "hit", false); f.Play(0, "hit", false); }, 0.6f, "walk. bang hit!" },
        { "an unknown one is complete too", f => { f.Play(0, "dance", true); f.Queue(0, "hit", false); }, 0.7f, "dance! dance. bang hit!" },
        { "tracks don't mind each other", f => { f.Play(0, "walk", true); f.Play(1, "hit", false); f.MixOut(1, 0.2f, after: 0.3f); }, 0.9f, "go hit. step" },
        { "an empty track plays what is queued", f => f.Queue(2, "hit", false), 0.6f, "bang hit!" },
        { "twice as fast", f => { f.Speed = 2; f.Play(0, "walk", true); }, 0.6f, "go step walk! go" },
        { "standing still", f => { f.Speed = 0; f.Play(0, "walk", true); }, 5, "" },
        { "a listener plays on", f => { f.Completed += s => { if (s.Animation == "hit") f.Play(0, "walk", true); }; f.Play(0, "hit", false); }, 0.9f, "bang hit! hit. go" },
    };

    [Theory]
    [MemberData(nameof(Plays))]
    public async Task SignalsComeInOrderAndWithoutBeingDrawn(string what, Action<Figure> play, float seconds, string expected)
    {
        using var figure = await store.CreateAsync("toy");
        var heard = new List<string>();
        figure.Happened += s => heard.Add(s.Event);
        figure.Completed += s => heard.Add(s.Animation + "!");
        figure.Ended += s => heard.Add(s.Animation + ".");
        play(figure);
        for (int i = 0; i < MathF.Round(seconds * 60); i++) figure.Advance(1 / 60f);
        Assert.True(expected == string.Join(' ', heard), $"{what}: {string.Join(' ', heard)}");
    }

    [Fact]
    public async Task OneLongStepGivesTheSameSignalsAsManyShortOnes()
    {
        using var figure = await store.CreateAsync("toy");
        var heard = new List<string>();
        figure.Happened += s => heard.Add(s.Event);
        figure.Completed += s => heard.Add(s.Animation + "!");
        figure.Play(0, "hit", false);
        figure.Queue(0, "walk", true);
        figure.Advance(2.6f);
        Assert.Equal("bang hit! go step walk! go step walk! go", string.Join(' ', heard));
    }

    [Fact]
    public async Task BlendsFromOneMovementIntoTheNext()
    {
        using var figure = await store.CreateAsync("toy");
        Assert.Equal(new Vector2(10, -50), figure.RestPlace("hand"));
        figure.Play(0, "walk", true);
        Assert.Equal(new Vector2(30, -50), figure.Place("hand"));     // the very first pose stands at once

        Draw(figure);
        figure.Play(0, "hit", false);
        Assert.Equal(new Vector2(30, -50), figure.Place("hand"));
        figure.Advance(Figure.Blend / 2);
        Assert.Equal(new Vector2(20, -30), Round(figure.Place("hand")));
        figure.Advance(Figure.Blend);
        Assert.Equal(new Vector2(10, -10), figure.Place("hand"));

        figure.Play(1, "walk", true, blend: 0);      // a higher track covers what it moves
        Assert.Equal(new Vector2(30, -50), figure.Place("hand"));
        Draw(figure);
        figure.MixOut(1, 0.5f);
        figure.Advance(0.25f);
        Assert.Equal(new Vector2(20, -30), Round(figure.Place("hand")));
        figure.Advance(0.3f);
        Assert.Equal(new Vector2(10, -10), figure.Place("hand"));
    }

    private static Vector2 Round(Vector2 v) => new(MathF.Round(v.X, 3), MathF.Round(v.Y, 3));

    /// <summary>How a figure looks at its hand.</summary>
    public static TheoryData<string, Action<Figure>, string> Sights => new()
    {
        { "own colours", _ => { }, "FF0000" },
        { "another part", f => f.Play(0, "hit", false, blend: 0), "0000FF" },
        { "faded", f => f.Opacity = 0.5f, "FF8080" },
        { "hit flash", f => f.Tint = SKColors.Lime, "00FF00" },
        { "silhouette", f => f.Colour = SKColors.Black, "000000" },
        { "gone", f => f.Opacity = 0, "FFFFFF" },
    };

    [Theory]
    [MemberData(nameof(Sights))]
    public async Task LooksAsItIsTold(string what, Action<Figure> change, string expected)
    {
        using var figure = await store.CreateAsync("toy");
        change(figure);
        Near(SKColor.Parse(expected), Draw(figure), what);
    }

    [Fact]
    public async Task ChangesItsSkinAmidAMovement()
    {
        using var figure = await store.CreateAsync("toy");
        figure.Play(0, "walk", true);
        await figure.SetSkin("Dark");
        Near(SKColors.Black, Draw(figure), "dark");
        Assert.Equal("walk", figure.Current(0));
        await figure.SetSkin("Nonsense");
        Near(SKColors.Red, Draw(figure), "unknown skins are the colours of its home");
    }

    private static void Near(SKColor want, SKColor got, string what) => Assert.True(
        Math.Abs(want.Red - got.Red) + Math.Abs(want.Green - got.Green) + Math.Abs(want.Blue - got.Blue) < 25, $"{what}: {got} instead of {want}");

    private static SKColor Draw(Figure figure)
    {
        using var picture = Picture(figure);
        var hand = figure.Place("hand");
        return picture.GetPixel(20 + (int)hand.X, 80 + (int)hand.Y);
    }

    private static SKBitmap Picture(Figure figure)
    {
        var target = new SKBitmap(new SKImageInfo(100, 100, SKColorType.Rgba8888, SKAlphaType.Premul));
        target.Erase(SKColors.White);
        using var canvas = new SKCanvas(target);
        using var painter = new Painter(gpu: false);
        painter.Begin(canvas, Affine.Move(20, 80));
        figure.Draw(painter);
        painter.End();
        return target;
    }

    /// <summary>What is done to the files, and a word that the message must have.</summary>
    public static TheoryData<string, Action<GameFiles>, string> Damages => new()
    {
        { "no such figure", f => File.Delete(f.Cooked("figures/toy.figure")), "toy.figure" },
        { "half a layout", f => Cut(f.Cooked("figures/toy.figure")), "toy.figure" },
        { "no sheet", f => File.Delete(f.Cooked("figures/toy.day.webp")), "toy.day.webp" },
        { "half a sheet", f => Cut(f.Cooked("figures/toy.day.webp")), "toy.day.webp" },
        { "half a skeleton", f => Cut(f.Cooked("figures/skeletons/toy.json")), "toy.json" },
        { "a skeleton that has changed", f => File.WriteAllText(f.Cooked("figures/skeletons/toy.json"), Toy.Replace("ball", "")), "Build the game again" },
    };

    private static void Cut(string path) => File.WriteAllBytes(path, File.ReadAllBytes(path)[..(int)(new FileInfo(path).Length / 2)]);

    [Theory]
    [MemberData(nameof(Damages))]
    public async Task AFigureThatCannotBeLoadedHarmsNobody(string what, Action<GameFiles> damage, string message)
    {
        damage(GameFiles.In(folder.Path));
        using var figure = await store.CreateAsync("toy");
        Assert.True(problems.Count == 1 && problems[0].Contains(message) && figure.Data.Problem == problems[0], $"{what}: {string.Join(" | ", problems)}");
        Assert.Equal(message == "toy.day.webp", figure.Data.Skeleton.Animations.Count > 0);

        int completed = 0;
        figure.Completed += _ => completed++;
        figure.Play(0, "idle", true);
        figure.Advance(0.1f);
        Assert.Equal(1, completed);
        using var picture = Picture(figure);
        Assert.All(picture.Pixels, p => Assert.Equal(SKColors.White, p));
    }

    /// <summary>The game's own art as the build left it.</summary>
    [Theory]
    [InlineData("auroriel_03", "", "fly")]
    [InlineData("tori_01", "", "idle")]
    [InlineData("jebi_03", "", "sleep")]
    [InlineData("huffcap", "Water", "idle")]
    [InlineData("cakehydra-weak", "", "fly")]
    public async Task RealFiguresStandOnTheirGround(string name, string skin, string animation)
    {
        using var real = new FigureStore(GameFiles.Find(), report: problems.Add);
        using var figure = await real.CreateAsync(name, skin);
        Assert.Empty(problems);
        Assert.True(figure.HasAnimation(animation));
        Assert.InRange(figure.Bounds.Bottom, -60, 60);
        Assert.InRange(figure.Bounds.Height, figure.Height * 0.8f, figure.Height * 1.4f);
        Assert.InRange(figure.RestPlace("muzzle").Y, -figure.Height, 0);
    }

    [Fact]
    public async Task FiguresOfOneLookShareItsSheet()
    {
        var both = await Task.WhenAll(store.CreateAsync("toy"), store.CreateAsync("toy"));
        Assert.Same(both[0].Data, both[1].Data);
        both[0].Dispose();
        both[0].Dispose();
        Near(SKColors.Red, Draw(both[1]), "the other one still has its sheet");
    }
}
