namespace Emberwild.Engine;

/// <summary>A button that stays on. Its sprites end in "On" and "Off", or are given both.</summary>
public class Toggle : Button
{
    private readonly string off, on;
    private bool isOn;
    private ToggleGroup? group;

    public Toggle(string sprite, string name = "") : this(sprite + "Off", sprite + "On", name) { }

    public Toggle(string off, string on, string name = "") : base(off, name) => (this.off, this.on) = (off, on);

    public event Action<bool>? Switched;

    public Action<bool> OnSwitch { set => Switched += value; }

    public ToggleGroup? Group
    {
        get => group;
        set
        {
            group?.Remove(this);
            group = value;
            group?.Add(this);
        }
    }

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value) return;
            if (value) group?.TurnOff(this);
            Turn(value);
            group?.Tell();
        }
    }

    internal void Turn(bool value)
    {
        Show(value);
        Switched?.Invoke(value);
    }

    /// <summary>Shows a state without telling anybody.</summary>
    public void Show(bool value)
    {
        isOn = value;
        Sprite = value ? on : off;
        WhenShown(value);
    }

    protected virtual void WhenShown(bool value) { }

    protected override void WhenPressed()
    {
        if (!isOn || group is null || group.MayBeEmpty) IsOn = !isOn;
        base.WhenPressed();
    }
}
