using System.Diagnostics;
using System.Numerics;
using Emberwild.Backend;
using Emberwild.Engine;
using Emberwild.Game;
using SkiaSharp;

namespace Emberwild.Rig;

/// <summary>
/// Plays the game without a window, step by step as somebody at the mouse would, and draws any moment into a picture.
/// An error in the game's log ends the play.
/// </summary>
public sealed class Player : IDisposable
{
    private static readonly TimeSpan Frame = TimeSpan.FromSeconds(1.0 / 60);

    private readonly List<string> errors = [];
    private string lastComplaint = "none";

    public Player(World world)
    {
        World = world;
        world.WaitsForLoads = true;
        world.Log.Written += (level, text) =>
        {
            if (level == LogLevel.Error) errors.Add(text);
            if (level != LogLevel.Info) lastComplaint = text;
        };
    }

    public World World { get; }

    /// <summary>Each frame waits for its answers, and a clock made for tests goes on with the frames.</summary>
    public LocalBackend? Backend { get; init; }

    /// <summary>Happens after every frame, for whoever looks on.</summary>
    public Action? FrameEnded { get; set; }

    /// <summary>A server elsewhere answers in its own time, however many frames pass.</summary>
    public TimeSpan Patience { get; set; }

    /// <summary>What she does in each frame while she waits for something else.</summary>
    public Action? Meanwhile { get; set; }

    /// <summary>Off while a test brings about an error on purpose.</summary>
    public bool EndsOnErrors { get; set; } = true;

    public void Frames(int count)
    {
        for (int i = 0; i < count; i++)
        {
            (Backend?.Time as ManualTime)?.Advance(Frame);
            Backend?.Settle();
            World.Frame();
            FrameEnded?.Invoke();
            if (EndsOnErrors && errors.Count > 0) throw new PlayException("The game logged an error: " + errors[0]);
        }
    }

    public void Seconds(float seconds) => Frames((int)(seconds * 60));

    /// <summary>Looks something up in the game: only in its own world are its singletons known.</summary>
    public T In<T>(Func<T> look)
    {
        using var entered = World.Enter();
        return look();
    }

    /// <summary>Plays on until it is so; fails with the words when that takes longer than the seconds of the game.</summary>
    public void Until(Func<bool> met, string what, float seconds = 20)
    {
        var watch = Stopwatch.StartNew();
        for (int left = (int)(seconds * 60); !In(met); left--)
        {
            if (left <= 0 && watch.Elapsed >= Patience) throw new PlayException($"Never came: {what}. Last complaint: {lastComplaint}. On the screen: {string.Join(", ", Shown().Take(40))}");
            Meanwhile?.Invoke();
            Frames(1);
        }
    }

    /// <summary>Plays on until the start is over and the dragons fight.</summary>
    /// <param name="guided">whether somebody new is shown around; otherwise only the guide's last mission is left</param>
    public void AwaitBattle(bool guided = false)
    {
        Until(static () => ApplicationManager.Init, "the battle");
        if (guided) return;
        using var entered = World.Enter();
        // It would open over whatever is to be seen.
        foreach (var kind in (ELoginRewardKind[])[ELoginRewardKind.normal_login_reward, ELoginRewardKind.special_7_day])
            RewardSystemsData.Instance.GetLoginReward($"{kind}")?.GET_TICK = ServerTime.Now.Date.Ticks;
        var progress = UserData.Instance.TutorialProgress;
        if (progress.DoneTutoKeys.Count == 0) (progress.CurrTutoKey, progress.CurrTutoStep) = (ETutorialType.Basic, TutorialsData.Instance.BasicSteps.Count);
    }

    /// <summary>An active node by its name, waited for.</summary>
    public Node Await(string name, float seconds = 20)
    {
        Node? found = null;
        Until(() => (found = World.Root.FindBelow(name)) is not null, name, seconds);
        return found!;
    }

    /// <summary>Waits until a widget of that name shows with nothing before it, then clicks its middle.</summary>
    public void Tap(string name, float seconds = 20) => Tap(Find(name, seconds));

    private Vector2 Find(string name, float seconds = 20)
    {
        Widget? found = null;
        Until(() => (found = World.FindTouchable(name)) is not null, $"a {name} that can be touched", seconds);
        return found!.CentreOnScreen;
    }

    public void Tap(Vector2 place)
    {
        World.Input.PointerGoesDown(place);
        Frames(2);
        World.Input.PointerGoesUp(place);
        Frames(2);
    }

    public void Hold(string name, float seconds)
    {
        var place = Find(name);
        World.Input.PointerGoesDown(place);
        Seconds(seconds);
        World.Input.PointerGoesUp(place);
        Frames(2);
    }

    public void Drag(Vector2 from, Vector2 to, float seconds = 0.3f)
    {
        World.Input.PointerGoesDown(from);
        int frames = Math.Max(2, (int)(seconds * 60));
        for (int i = 1; i <= frames; i++)
        {
            World.Input.PointerMoves(Vector2.Lerp(from, to, i / (float)frames));
            Frames(1);
        }
        World.Input.PointerGoesUp(to);
        Frames(2);
    }

    public void Wheel(Vector2 place, float notches)
    {
        World.Input.WheelTurns(place, notches);
        Frames(2);
    }

    public void Press(Key key)
    {
        World.Input.KeyGoesDown(key);
        Frames(2);
    }

    public void Write(string text)
    {
        World.Input.TextArrives(text);
        Frames(2);
    }

    private IEnumerable<string> Shown() => World.Root.All<Node>().Where(static n => n.Name.Length > 0 && n.Children.Count > 0).Select(static n => n.Name).Distinct();

    /// <summary>Draws this moment on the processor. Looks at it; changes nothing.</summary>
    public void Picture(string path, int width = 1280, int height = 720)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var (w, h) = (World.Screen.PixelWidth, World.Screen.PixelHeight);
        World.Screen.Resize(width, height);
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        using var painter = new Painter(gpu: false);
        World.Screen.Draw(painter, surface.Canvas);
        using var image = surface.Snapshot();
        using var data = image.Encode(path.EndsWith(".jpg") ? SKEncodedImageFormat.Jpeg : SKEncodedImageFormat.Png, 90);
        using var file = File.Create(path);
        data.SaveTo(file);
        World.Screen.Resize(w, h);
    }

    public void Dispose() => World.Dispose();
}

public sealed class PlayException(string message) : Exception(message);
