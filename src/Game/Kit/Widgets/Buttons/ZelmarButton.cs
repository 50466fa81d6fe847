namespace Emberwild.Game;

/// <summary>A button that does something again and again while it is held. A short tap is an ordinary press.</summary>
public class ZelmarButton : Button
{
    private readonly HoldPress hold;
    private float holdTime = 0.5f, invokeTerm = 0.05f;

    public ZelmarButton(string sprite = "", string name = "") : base(sprite, name)
    {
        Add(hold = new HoldPress(() => OnPress?.Invoke()));
        Add(new ZelmarEventDelegate { FuncPointerUp = () => OnFinishPress?.Invoke() });
        SetPace();
    }

    /// <summary>Once for each step while it is held.</summary>
    public Action? OnPress { get; set; }

    /// <summary>It was let go, after a tap too.</summary>
    public Action? OnFinishPress { get; set; }

    /// <summary>Seconds until the repeating begins.</summary>
    public float HoldTime { get => holdTime; set { holdTime = value; SetPace(); } }

    /// <summary>Seconds from one step to the next.</summary>
    public float InvokeTerm { get => invokeTerm; set { invokeTerm = value; SetPace(); } }

    private void SetPace() => (hold.First, hold.Slow, hold.Quick) = (holdTime + invokeTerm, invokeTerm, invokeTerm);
}
