namespace Emberwild.Game;

/// <summary>A monster as it looks in one of the lands, to choose. 103 x 190.</summary>
public sealed class UIAttr : Button
{
    private readonly FigureView figure = new() { Zoom = 0.8f, Box = Box.At(45, 122) };
    private readonly Picture icon;

    public UIAttr(EAttr attr) : base("ListRow", $"{attr}")
    {
        Attr = attr;
        Children.Add(
        [
            new Widget { Clips = true, ClipRadius = 13, Box = Box.At(4, 4, 95, 140), Children = { figure } },
            icon = new Picture(UISpriteName.GetAttrIcon(attr, small: false)).At(51, 164, 38),
        ]);
    }

    public EAttr Attr { get; }

    /// <param name="kind">any of the family; none when nobody of it lives there</param>
    public void Show(MonsterInfo? kind) => (figure.Skin, figure.Figure) = kind is null ? ("", "") : ($"{Attr}", kind.code);

    public void SetSelectItem(bool on) => (Sprite, icon.Opacity) = on ? ("ListRowSelected", 1) : ("ListRow", 0.8f);
}
