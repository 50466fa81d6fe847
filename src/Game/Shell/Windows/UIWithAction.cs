namespace Emberwild.Game;

public enum EUIOpen { None, ScaleY, FadeIn }

/// <summary>A screen whose parts slide in when it is ready, and out when it is dismissed.</summary>
public abstract class UIWithAction : ZelmarUI
{
    /// <summary>It has slid in, or is about to.</summary>
    public bool IsReady { get; private set; }

    public EUIOpen UIOpen { get; init; }

    /// <summary>What <see cref="EUIOpen.ScaleY"/> unfolds.</summary>
    public Node? Contents { get; set; }
    public ObjectSlider[] SliderArray { get; set; } = [];
    public bool PlayOnStart { get; init; }
    public bool InactiveWhenDismiss { get; init; } = true;

    /// <summary>The last part has left.</summary>
    public virtual void OnDismiss() { }

    /// <summary>The last part has arrived.</summary>
    public virtual void OnReadyToUse() { }

    public override void OnPreStart()
    {
        if (UIOpen == EUIOpen.ScaleY && Contents is not null)
        {
            Contents.Scale = new(1, 0);
            Contents.ScaleTo(System.Numerics.Vector2.One, 0.3f).Delay(0.1f);
        }
        if (PlayOnStart) ReadyToUse();
    }

    public void ReadyToUse()
    {
        IsReady = Node.Active = true;
        var last = SliderArray.MaxBy(static slider => slider.Delay);
        if (last is null) OnReadyToUse();
        foreach (var slider in SliderArray)
        {
            slider.Node.Active = true;
            slider.SlideToOrg(true, slider == last ? OnReadyToUse : null);
        }
    }

    public void Dismiss()
    {
        IsReady = false;
        var last = SliderArray.MaxBy(static slider => slider.Delay + 1 / Math.Max(slider.Speed, 0.01f));
        if (last is null) OnDismiss();
        foreach (var slider in SliderArray)
            slider.SlideToTarget(true, () =>
            {
                if (slider == last) OnDismiss();
                if (InactiveWhenDismiss) slider.Node.Active = false;
            });
    }

    public void Switch()
    {
        if (IsReady) Dismiss();
        else ReadyToUse();
    }
}
