namespace Emberwild.Game;

public readonly record struct RadioButtonUnit(string Value, SwitchButton RefToggle);

/// <summary>
/// One of several within a panel: the chosen part lies on a track and glides to where the finger was.
/// Each part stands for a value; pages, which need none, are known by their places.
/// </summary>
public sealed class RadioButton : Widget
{
    private const float Unchosen = 0.75f;

    private readonly Picture selected = new("SubTabSelected");
    private readonly RadioButtonUnit[] radios;
    private string initial = "";
    private int chosen;

    public RadioButton(params Words[] choices) : this(choices.Select(static text => ("", Face(text)))) { }

    public RadioButton(params (string Value, Words Text)[] choices) : this(choices.Select(static choice => (choice.Value, Face(choice.Text)))) { }

    private RadioButton(IEnumerable<(string Value, Widget Face)> choices)
    {
        radios = [.. choices.Select((choice, i) => new RadioButtonUnit(choice.Value,
            new SwitchButton("", "", $"Choice{i}") { Group = RefToggleGroup, Children = { choice.Face } }))];
        Children.Add([new Picture("SubTab"), selected, .. radios.Select(static radio => radio.RefToggle)]);
        if (radios.Length > 0) radios[0].RefToggle.SetSelected();
        RefToggleGroup.Changed += _ => Show(RefToggleGroup.Index);
        Colour();
    }

    /// <summary>A choice between pictures.</summary>
    public static RadioButton Of(params IEnumerable<string> sprites) =>
        new(sprites.Select(static sprite => ("", (Widget)new Picture(sprite) { Box = Box.Fill(6, 7, 6, 7) })));

    /// <summary>A choice between things that have a picture and a name.</summary>
    public static RadioButton Of(params (string Icon, Words Text)[] choices) => new(choices.Select(static choice => ("", (Widget)new Row
    {
        Gap = Space.Small, Along = 0.5f, Box = Box.Fill(6, 0, 6),
        Children = { new Picture(choice.Icon) { Box = Box.At(0, 0, 34, 34) }, new Label("label", choice.Text) },
    })));

    private static Widget Face(Words text) => new Label("labelSmall", text) { Align = 0.5f, Box = Box.Fill(6, 0, 6) };

    public ToggleGroup RefToggleGroup { get; } = new();

    /// <summary>Hears the value that is chosen now.</summary>
    public Action<string>? OnToggle { get; set; }

    /// <summary>Hears its place.</summary>
    public event Action<int>? Switched;

    /// <summary>Adds a listener; made for object initialisers.</summary>
    public Action<int> OnSwitch { set => Switched += value; }

    /// <summary>The place of what is chosen; -1 for none.</summary>
    public int Chosen
    {
        get => chosen;
        set
        {
            if (value >= 0) RefToggleGroup.Index = value;
            else if (RefToggleGroup.Chosen is { } last) last.IsOn = false;
        }
    }

    public void InitialSelect(string value) => Select(radio => radio.Value == value);
    public void InitialSelect(SwitchButton toggle) => Select(radio => radio.RefToggle == toggle);

    /// <summary>The value with which it began; empty before that. Later choices are told to <see cref="OnToggle"/>.</summary>
    public string Get() => initial;

    private void Select(Predicate<RadioButtonUnit> wanted)
    {
        Chosen = Array.FindIndex(radios, wanted);
        if (chosen >= 0) initial = radios[chosen].Value;
    }

    private void Show(int place)
    {
        float way = (chosen - place) * Width / radios.Length;
        chosen = place;
        selected.Active = place >= 0;
        Colour();
        Relayout();
        if (place < 0) return;
        if (Live) GlideFrom(way);
        Switched?.Invoke(place);
        OnToggle?.Invoke(radios[place].Value);
    }

    private void GlideFrom(float way)
    {
        var motion = Theme.Of(World!).Motion("tab");
        selected.StopMotions();
        selected.Position = new(way + selected.Position.X, 0);
        selected.MoveTo(default, motion.Seconds).Ease(motion.Ease);
    }

    private void Colour()
    {
        for (int i = 0; i < radios.Length; i++)
        {
            var face = radios[i].RefToggle.Children[0];
            if (face is Label words) words.Colour = i == chosen ? null : "muted";
            else face.Opacity = i == chosen ? 1 : Unchosen;
        }
    }

    protected override void Arrange()
    {
        base.Arrange();
        float width = Width / radios.Length;
        string style = Height < 42 ? "labelSmall" : "label";
        for (int i = 0; i < radios.Length; i++)
        {
            var part = radios[i].RefToggle;
            if (part.Children[0] is Label words) words.Style = style;
            part.Put(i * width, 0, width, Height);
        }
        selected.Put(chosen * width, 0, width, Height);
    }
}
