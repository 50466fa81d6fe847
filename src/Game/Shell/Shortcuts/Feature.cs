namespace Emberwild.Game;

public enum EDoor { Menu, Medal, Elsewhere }

/// <summary>Everything a feature brings along for its doors, wherever they are. Its row stands in <see cref="Features"/>.</summary>
/// <param name="Icon">on its door</param>
/// <param name="Text">the key of its name there</param>
public sealed record Feature(string Icon, string Text)
{
    public EDoor Door { get; init; }

    /// <summary>Under which tables know it: for what opens later, or is led to by a quest or by news.</summary>
    public EContents Contents { get; init; }

    /// <summary>What its door is called.</summary>
    public string Name => Contents == EContents.None ? $"{Screen?.Name}" : $"{Contents}";

    /// <summary>None until there is one; then no door shows the feature.</summary>
    public Template? Screen { get; init; }

    /// <summary>Its screen covers the top bar; others leave it visible.</summary>
    public bool AboveTopBar { get; init; }

    /// <summary>It would disturb a raid or a rift that is fought.</summary>
    public bool DisturbsFights { get; init; }

    /// <summary>What the player is told then.</summary>
    public string Disturbance { get; init; } = "전투중엔 사용 할 수 없습니다.";

    /// <summary>Why it can't be entered now, as a text key; none when it can.</summary>
    public Func<string?> Closed { get; init; } = static () => null;

    /// <summary>The page on which it opens when that isn't its first.</summary>
    public Func<int?> Tab { get; init; } = static () => null;

    /// <summary>Something there is ready: its doors show a red dot. Asked every second.</summary>
    public Func<bool> Waits { get; init; } = static () => false;

    /// <summary>Something can be begun there that costs nothing. That calls nobody, but the guide leads nobody past it.</summary>
    public Func<bool> IsFree { get; init; } = static () => false;

    /// <summary>There is something behind its doors.</summary>
    public bool Leads => Screen is not null;

    /// <summary>Opens its screen, without asking whether it may be entered.</summary>
    /// <param name="closed">runs once the player has left it again</param>
    public Node? Open(Action? closed = null)
    {
        if (Screen is null) return null;
        var screen = UIManager.Open(Screen, closed, onStack: true, underTopbar: !AboveTopBar);
        // Whoever was there before the news of it came needs none.
        if (screen is not null && UIContentsOpenNotiPopup.Tells(Contents)) TutorialManager.Know(Contents);
        if (Tab() is { } tab) screen?.Get<IOpensOnTab>()?.ForceSelect(tab);
        return screen;
    }
}
