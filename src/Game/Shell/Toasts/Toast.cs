using System.Numerics;

namespace Emberwild.Game;

/// <summary>A short message that comes, stays a moment and goes by itself. A newer one moves it down.</summary>
public class Toast : Widget
{
    private const float Gap = 8;

    private readonly bool stacks;

    /// <summary>News of the battle has a place of its own there, and goes when a screen covers it.</summary>
    public bool OfBattle => !stacks;

    /// <summary>A newer one has moved it down, to where questions are asked.</summary>
    public bool IsOlder { get; private set; }

    /// <param name="stacks">Shares its place with others. Those that have one of their own stay where they are.</param>
    public Toast(Widget shown, string name = nameof(Toast), bool stacks = true) : base(name)
    {
        this.stacks = stacks;
        TakesInput = false;
        Children.Add(shown);
        Add(new Life());
    }

    /// <summary>Seconds.</summary>
    public float DestroyTime { get; init; } = 1.5f;

    /// <summary>A Korean letter is a whole syllable.</summary>
    public static float TimeToRead(string text) => Math.Max(1.5f, 0.8f + text.Sum(static letter => letter > '\u1100' ? 0.09f : 0.045f));

    /// <summary>Comes, or comes once more to whoever is told the same again.</summary>
    public void Come()
    {
        var shown = Children[0];
        shown.StopMotions();
        shown.Play("toastIn");
        shown.Play("toastOut", DestroyTime).Then(Destroy);
    }

    /// <summary>Moves aside so far that it lies behind this line of the window, if there is room for it.</summary>
    public void KeepRightOf(float edge)
    {
        EnsureLayout();
        var shown = (Widget)Children[0];
        Position = Position with { X = Math.Max(0, Math.Min(edge - shown.Left, Width - shown.Left - shown.Width)) };
    }

    private float Head => ((Widget)Children[0]).Top;
    private float Foot => Head + High;
    private float High => ((Widget)Children[0]).Height + Gap;

    private IEnumerable<Toast> Shown => Parent!.Children.OfType<Toast>().Where(static one => one.Exists());

    /// <summary>Of two banners in one place only the newer can be read.</summary>
    private void TakeOver()
    {
        foreach (var older in Shown.Where(other => other != this && !other.stacks).ToArray())
            if (older.Head < Foot && older.Foot > Head) older.Destroy();
    }

    /// <summary>The newest message first, the others below it, and none where a banner lies.</summary>
    private void MakeRoom()
    {
        Toast[] banners = [.. Shown.Where(static one => !one.stacks).OrderBy(static one => one.Head)];
        float free = 0;
        foreach (var message in Shown.Where(static one => one.stacks).Reverse())
        {
            message.IsOlder |= free > 0;
            float head = Math.Max(free, message.Head);
            foreach (var banner in banners) if (banner.Head < head + message.High && banner.Foot > head) head = banner.Foot;
            free = head + message.High;
            var place = message.Position with { Y = head - message.Head };
            if (message == this) Position = place;
            else message.MoveTo(place, 0.15f);
        }
    }

    private sealed class Life : Component
    {
        protected override void Start()
        {
            var toast = (Toast)Node;
            toast.Come();
            toast.EnsureLayout();
            if (!toast.stacks) toast.TakeOver();
            toast.MakeRoom();
        }
    }
}
