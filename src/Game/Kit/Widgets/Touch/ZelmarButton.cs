namespace Emberwild.Game;

/// <summary>Makes its button do something again and again while it is held, also by a finger that slips off. A short tap stays an ordinary press.</summary>
public sealed class ZelmarButton : Component, IPressable, IUpdate
{
    private float wait;

    /// <summary>Once for each step while it is held.</summary>
    public Action? OnPress { get; set; }

    /// <summary>It was let go, after a tap too, or has gone meanwhile.</summary>
    public Action? OnFinishPress { get; set; }

    /// <summary>Seconds before it begins to repeat.</summary>
    public float HoldTime { get; init; } = 0.5f;

    /// <summary>Seconds from one step to the next.</summary>
    public float InvokeTerm { get; init; } = 0.05f;

    public bool IsPressed { get; private set; }

    /// <summary>It was held long enough for a first step.</summary>
    public bool Repeats { get; private set; }

    /// <summary>The frame in which it begins has passed before.</summary>
    void IPressable.PointerDown(Pointer pointer) => (IsPressed, Repeats, wait) = (true, false, HoldTime + InvokeTerm + World.Clock.Delta);

    void IPressable.PointerUp(Pointer pointer) => End();

    protected override void WhenDisabled() => End();

    void IUpdate.Update()
    {
        if (!IsPressed) return;
        wait -= World.Clock.Delta;
        if (wait > 0) return;
        wait += InvokeTerm;
        Repeats = true;
        World.Input.Pointer.Spend();
        OnPress?.Invoke();
    }

    private void End()
    {
        if (!IsPressed) return;
        IsPressed = false;
        OnFinishPress?.Invoke();
        Repeats = false;
    }
}
