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
    private float Foot => Head + ((Widget)Children[0]).Height + Gap;

    /// <summary>Below a banner that lies where it would come.</summary>
    private void MakeWay()
    {
        EnsureLayout();
        foreach (var other in Parent!.Children.OfType<Toast>())
            if (!other.stacks && other.Exists() && other.Head < Foot && other.Foot > Head + Position.Y) Position = new(0, other.Foot - Head);
    }

    /// <summary>Of two banners in one place only the newer can be read.</summary>
    private void TakeOver()
    {
        EnsureLayout();
        foreach (var older in Parent!.Children.OfType<Toast>().Where(other => other != this && other.Exists()).ToArray())
        {
            if (older.stacks) older.MakeWay();
            else if (older.Head < Foot && older.Foot > Head) older.Destroy();
        }
    }

    private sealed class Life : Component
    {
        protected override void Start()
        {
            var toast = (Toast)Node;
            toast.Come();
            if (!toast.stacks)
            {
                toast.TakeOver();
                return;
            }
            toast.MakeWay();
            foreach (var older in toast.Parent!.Children.OfType<Toast>().Where(other => other.stacks && other != toast && other.Exists()))
            {
                older.IsOlder = true;
                older.MoveTo(older.Position + new Vector2(0, toast.Foot - toast.Head), 0.15f);
            }
        }
    }
}
