namespace Emberwild.Game;

/// <summary>
/// Says what the guide's frame surrounds: what the mission asks for, and nothing in a question that she has opened herself. The way
/// back shines only for somebody who has done nothing on a page for a while, and never past a question, something free or something
/// with a "!".
/// </summary>
public sealed class NextPress
{
    private const double Hesitation = 10;

    private ZelmarUI? page;
    private double usableSince;

    /// <summary>All that there is on the screen, from the last look.</summary>
    public List<Widget> Shown { get; } = [];

    public Widget? Find()
    {
        Shown.Clear();
        var top = UIManager.Instance.Top;
        bool hesitates = HesitatesOn(top);
        var mission = GuideMission.Asked;
        var way = mission is null ? Ways.Afterwards : Ways.To(mission);
        // Rewards and whoever speaks next wait beside the battle. What needs no press goes on wherever she is.
        bool isAwaited = mission is null || way.Length > 0;
        bool mayLeadBack = isAwaited && hesitates && IsDoneWith(top);
        if (way.Length == 0 && !mayLeadBack) return null;
        World.Current.Root.Gather(Shown);
        return Furthest(way) ?? (mayLeadBack && !Shown.Exists(IsMarked) ? Furthest(Ways.Back) : null);
    }

    private Widget? Furthest(Sign[] way)
    {
        var (furthest, reached) = ((Widget?)null, -1);
        foreach (var widget in Shown)
            for (int at = way.Length - 1; at > reached; at--)
                if (way[at](widget))
                {
                    if (PointingArrow.CanBePressed(widget)) (furthest, reached) = (widget, at);
                    break;
                }
        return furthest;
    }

    /// <summary>Nobody hesitates while she can't press anything: a film before the page may have taken longer than that.</summary>
    private bool HesitatesOn(ZelmarUI? top)
    {
        var (now, input) = (World.Current.Clock.Now, World.Current.Input);
        if (top != page || top is { IsShown: false } || !input.Enabled) (page, usableSince) = (top, now);
        return Math.Min(input.Rest, now - usableSince) >= Hesitation;
    }

    /// <summary>A full page on which nothing is free or ready. Popups are questions, or left as easily as they were opened.</summary>
    private static bool IsDoneWith(ZelmarUI? page) => page is { IsQuestion: false, Root: not PopupGround and { Name: var name } }
        && !Array.Exists(Features.All, one => one.Screen?.Name == name && (one.Waits() || one.IsFree()));

    private static bool IsMarked(Widget one) => one is RedDot { Parent: Widget marked } && PointingArrow.CanBePressed(marked);
}
