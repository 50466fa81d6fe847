namespace Emberwild.Game;

public readonly record struct RadioButtonUnit(string Value, Toggle RefToggle);

/// <summary>Several toggles of which one is on, each standing for a value.</summary>
public sealed class RadioButton
{
    private readonly RadioButtonUnit[] radios;
    private string selected = "";

    public RadioButton(params RadioButtonUnit[] radios)
    {
        this.radios = radios;
        foreach (var (value, toggle) in radios)
        {
            toggle.Group = RefToggleGroup;
            toggle.Switched += on => { if (on) OnToggle?.Invoke(value); };
        }
    }

    public ToggleGroup RefToggleGroup { get; } = new();

    /// <summary>Hears the value that is chosen now.</summary>
    public Action<string>? OnToggle { get; set; }

    public void InitialSelect(string value) => Select(radio => radio.Value == value);
    public void InitialSelect(Toggle toggle) => Select(radio => radio.RefToggle == toggle);

    /// <summary>The value with which it began; empty before that. Later choices are told to <see cref="OnToggle"/>.</summary>
    public string Get() => selected;

    private void Select(Predicate<RadioButtonUnit> wanted)
    {
        foreach (var radio in radios)
        {
            bool on = wanted(radio);
            if (on) selected = radio.Value;
            radio.RefToggle.IsOn = on;
        }
    }
}
