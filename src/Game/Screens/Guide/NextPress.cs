namespace Emberwild.Game;

/// <summary>
/// Says what the guide's frame surrounds: what the mission asks for, and nothing in a question that she has opened herself. The way
/// back shines only for somebody who has done nothing for a while, and never past something free or something with a "!".
/// </summary>
public sealed class NextPress
{
    private const double Hesitation = 10;

    /// <summary>All that there is on the screen, from the last look.</summary>
    public List<Widget> Shown { get; } = [];

    public Widget? Find()
    {
        Shown.Clear();
        var mission = GuideMission.Asked;
        var way = mission is null ? Ways.Afterwards : Ways.To(mission);
        // Rewards and whoever speaks next wait beside the battle. What needs no press goes on wherever she is.
        bool isAwaited = mission is null || way.Length > 0;
        bool mayLeadBack = isAwaited && World.Current.Input.Rest >= Hesitation && IsDoneWith(UIManager.Instance.Top);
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

    /// <summary>A full page on which nothing is free or ready. Popups are questions, or left as easily as they were opened.</summary>
    private static bool IsDoneWith(ZelmarUI? page) =>
        page is { Root: not PopupGround and { Name: var name } } && !Array.Exists(Features.All, one => one.Screen?.Name == name && one.Waits());

    private static bool IsMarked(Widget one) => one is RedDot { Parent: Widget marked } && PointingArrow.CanBePressed(marked);
}
