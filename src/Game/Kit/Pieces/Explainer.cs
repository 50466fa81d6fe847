using System.Numerics;

namespace Emberwild.Game;

/// <summary>Says what its widget does: while the mouse rests on it, and as soon as it is held down.</summary>
/// <param name="tell">Makes the paper each time, so that it tells the values of that moment. None when there is nothing to say.</param>
public sealed class Explainer(Func<Explanation?> tell) : Component, IPressable, IUpdate
{
    private const float Patience = 0.4f;

    private Explanation? paper;
    private Vector2 place;
    private float rested;
    private bool waits, held;

    /// <summary>The paper came or went.</summary>
    public Action<bool>? Shown { get; init; }

    public void Show()
    {
        waits = held = false;
        if (!Running || tell() is not { } told) return;
        ToolTipItem.Instance.Explain(paper = told, (Widget)Node);
        Shown?.Invoke(true);
    }

    void IPressable.PointerEnter(Pointer pointer) => (waits, rested) = (true, 0);
    void IPressable.PointerExit(Pointer pointer) => Hide();
    void IPressable.PointerDown(Pointer pointer) => (waits, held, rested) = (false, true, 0);
    void IPressable.PointerUp(Pointer pointer) => held = false;

    void IUpdate.Update()
    {
        // A window may come while the mouse rests.
        if (paper is not null && (!paper.Exists() || !World.Screen.Reaches((Widget)Node))) Hide();
        if (!waits && !held) return;
        var pointer = World.Input.Pointer;
        rested = held || pointer.Place == place ? rested + World.Clock.Delta : 0;
        place = pointer.Place;
        if (rested < Patience) return;
        // The release after an explanation that was held for is no press.
        if (held) pointer.Spend();
        Show();
    }

    protected override void WhenDisabled() => Hide();

    private void Hide()
    {
        waits = held = false;
        if (paper is null) return;
        if (paper.Exists()) ToolTipItem.Instance.HideTooltip();
        paper = null;
        Shown?.Invoke(false);
    }
}

public static class Explaining
{
    public static void Explain(this Button button, Func<Explanation?> tell, Action<bool>? shown = null) => button.Add(new Explainer(tell) { Shown = shown });
}
