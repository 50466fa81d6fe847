namespace Emberwild.Engine;

public sealed class ToggleGroup
{
    private readonly List<SwitchButton> all = [];

    /// <summary>Pressing the one that is on turns it off.</summary>
    public bool MayBeEmpty { get; set; }

    public SwitchButton? Chosen => Members.Find(static t => t.IsOn);
    public int Index { get => Members.FindIndex(static t => t.IsOn); set => Members[value].IsOn = true; }

    /// <summary>Another one is on, or none any more.</summary>
    public event Action<SwitchButton?>? Changed;

    private List<SwitchButton> Members
    {
        get
        {
            all.RemoveAll(static t => t.Destroyed);
            return all;
        }
    }

    internal void Add(SwitchButton member) => all.Add(member);
    internal void Remove(SwitchButton member) => all.Remove(member);

    internal void TurnOff(SwitchButton allBut)
    {
        foreach (var other in Members.ToArray())
            if (other != allBut && other.IsOn) other.Turn(false);
    }

    internal void Tell() => Changed?.Invoke(Chosen);
}
