namespace Emberwild.Engine;

/// <summary>Repeats while its button is held down, faster and faster. A finger that slips off the button still holds it.</summary>
public sealed class HoldPress(Action repeat) : Component, IPressable, IUpdate
{
    private float wait, next;
    private bool held;

    public float First { get; set; } = 0.4f;

    /// <summary>Seconds between two of them, at the beginning and at the quickest.</summary>
    public float Slow { get; set; } = 0.05f;
    public float Quick { get; set; } = 0.05f;

    /// <summary>The first repetition begins, and the last is over.</summary>
    public event Action<bool>? Holding;

    public bool IsHolding { get; private set; }

    /// <summary>The release after a repetition is no press of its own.</summary>
    internal bool TookPress { get; private set; }

    /// <summary>The frame in which it begins has passed before.</summary>
    public void PointerDown(Pointer pointer) => (held, wait, next, TookPress) = (true, First + World.Clock.Delta, Slow, false);
    public void PointerUp(Pointer pointer) => End();

    protected override void WhenDisabled() => End();

    public void Update()
    {
        if (!held) return;
        wait -= World.Clock.Delta;
        if (wait <= 0 && !IsHolding)
        {
            IsHolding = TookPress = true;
            Holding?.Invoke(true);
        }
        while (held && wait <= 0)
        {
            wait += next;
            next = Math.Max(Quick, next * 0.9f);
            repeat();
        }
    }

    private void End()
    {
        held = false;
        if (!IsHolding) return;
        IsHolding = false;
        Holding?.Invoke(false);
    }
}
