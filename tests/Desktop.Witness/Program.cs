using Emberwild.Desktop;
using Emberwild.Engine;
using Emberwild.Game;
using Emberwild.Rig;

// The real game in its window, and a witness beside it. Whoever started them writes a question into a line and reads the answer
// in the next: where something stands, what can be read, how the fight goes. The witness looks on and touches nothing.
var witness = new Witness();
new Thread(witness.Answer) { IsBackground = true }.Start();
return Start.Run(args, witness.Join);

internal sealed class Witness
{
    private readonly ManualResetEventSlim joined = new();
    private FightClock fight = null!;
    private World world = null!;

    public void Join(World begun)
    {
        GameStart.Fill(begun);
        // The game may begin anew.
        begun.Root.Add(fight = new FightClock());
        world = begun;
        joined.Set();
    }

    public void Answer()
    {
        joined.Wait();
        while (Console.ReadLine() is { } question)
        {
            var answer = new TaskCompletionSource<string>();
            world.Post(() =>
            {
                try { answer.SetResult(Look(question.Split(' '))); }
                catch (Exception e) { answer.SetException(e); }
            });
            Console.WriteLine(answer.Task.Result);
        }
    }

    private string Look(string[] question) => question switch
    {
        ["where", _] when IsDark => "",
        ["where", var name] => world.FindTouchable(name) is { } found ? $"{found.CentreOnScreen.X * world.Screen.Scale:0} {found.CentreOnScreen.Y * world.Screen.Scale:0}" : "",
        ["holds", var name] => $"{world.FindTouchable(name) is { } found && world.Input.Pointer.Holds(found)}",
        ["frame"] => $"{world.Clock.Frame}",
        ["listens"] => $"{world.Input.Focus is not null}",
        ["texts"] => Read(world.Root),
        ["texts", var name] => world.Root.FindBelow(name) is { } found ? Read(found) : "",
        ["fought"] => $"{fight.Seconds:0.##}",
        ["sings"] => $"{GameManager.Instance.PlayRaid}",
        ["purse", var currency] => $"{UserData.Instance.Currency(Enum.Parse<ECurrency>(currency))}",
        _ => throw new ArgumentException($"Nobody knows what this means: {string.Join(' ', question)}"),
    };

    /// <summary>Between scenes the screen is covered. What lies below could be touched, but not seen.</summary>
    private bool IsDark => world.Root.FindBelow("Fade") is { } cover && cover.Children.OfType<Widget>().Any(static layer => layer is { Active: true, Opacity: > 0 });

    private static string Read(Node node) => string.Join('\t', node.All<Label>().Where(static one => one.Text.Length > 0).Select(static one => one.Text.ReplaceLineEndings(" ")));
}

/// <summary>Seconds for which dragons have fought, in all waves together.</summary>
internal sealed class FightClock : Component, IUpdate
{
    private float lap;

    public double Seconds { get; private set; }

    public void Update()
    {
        float now = GameManager.InstanceOrNone?.LapTime ?? 0;
        if (now > lap) Seconds += now - lap;
        lap = now;
    }
}
