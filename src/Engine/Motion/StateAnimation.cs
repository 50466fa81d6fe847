namespace Emberwild.Engine;

/// <summary>One thing a screen does: from 0 to 1 in so many seconds.</summary>
public sealed record AnimationState(float Seconds = 0, Action<float>? Pose = null)
{
    public bool Loops { get; init; }
    public Ease.Curve Ease { get; init; } = Engine.Ease.Linear;
    public Action? Begins { get; init; }
}

/// <summary>Leads from one state to another: by a trigger, by a flag, or without either at the end of the first.</summary>
/// <param name="From">Null for any state.</param>
public sealed record StateChange(string? From, string To, string? Trigger = null, string? Flag = null, bool Value = true);

/// <summary>Moves a screen through named states: <c>States = { ["Open"] = new(0.3f, Grow), ["Idle"] = new() }, Changes = { new("Open", "Idle") }</c></summary>
public sealed class StateAnimation : Component, IUpdate
{
    private readonly HashSet<string> triggers = [], flags = [];
    private double time;

    public OrderedDictionary<string, AnimationState> States { get; } = [];
    public List<StateChange> Changes { get; } = [];

    public float Speed { get; set; } = 1;
    public string Current { get; private set; } = "";

    /// <summary>How far the state is: 1 at its end, more in later rounds of a loop.</summary>
    public float Progress => States.TryGetValue(Current, out var state) ? (float)WayOf(state) : 1;

    public event Action<string>? Entered;

    protected override void WhenEnabled() { if (States.Count > 0) Play(States.GetAt(0).Key); }

    /// <summary>Plays a state from its start, even if it plays already, or from further on.</summary>
    public void Play(string name, float progress = 0)
    {
        if (!States.TryGetValue(name, out var state))
        {
            World.Log.Error($"{Node.Name} has no state \"{name}\"");
            return;
        }
        Current = name;
        time = progress * state.Seconds;
        state.Begins?.Invoke();
        if (Current != name) return;
        Show(state);
        Entered?.Invoke(name);
    }

    /// <summary>Holds until a change has used it.</summary>
    public void Trigger(string name) => triggers.Add(name);

    public bool this[string flag]
    {
        get => flags.Contains(flag);
        set { if (value) flags.Add(flag); else flags.Remove(flag); }
    }

    public void Update()
    {
        if (!States.TryGetValue(Current, out var state)) return;
        time += World.Clock.Delta * Speed;
        Show(state);
        foreach (var change in Changes)
        {
            if (change.From is not null && change.From != Current || change.From is null && change.To == Current || !IsDue(change)) continue;
            Play(change.To);
            return;
        }
    }

    private bool IsDue(StateChange change)
    {
        if (change.Flag is not null && this[change.Flag] != change.Value) return false;
        if (change.Trigger is not null) return triggers.Remove(change.Trigger);
        return change.Flag is not null || Progress >= 1;
    }

    private double WayOf(AnimationState state) => state.Seconds <= 0 ? 1 : state.Loops ? time / state.Seconds : Math.Min(1, time / state.Seconds);

    private void Show(AnimationState state)
    {
        double way = WayOf(state);
        state.Pose?.Invoke(state.Ease((float)(state.Loops ? way % 1 : way)));
    }
}
