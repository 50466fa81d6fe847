namespace Emberwild.Game;

/// <summary>One of the ages of a dragon, to choose. 172 x 76.</summary>
public sealed class BookAge : Button
{
    private readonly FigureView face = new() { FaceWidth = 0.72f };
    private readonly Label title;

    public BookAge(EEvolution age) : base("ListRow", $"{age}")
    {
        Age = age;
        Children.Add(
        [
            new Widget { Clips = true, ClipRadius = 13, Box = Box.At(4, 4, 78, 68), Children = { face } },
            new Picture(UISpriteName.GetGradeIcon(age)).At(126, 23, 30),
            title = new Label("label", Words.From(() => EnumUtils.ToLocalizedString(age))).At(126, 54, 0.5f, 86),
        ]);
    }

    public EEvolution Age { get; }

    public void Show(Dragon dragon, bool selected)
    {
        (Sprite, title.Colour) = selected ? ("ListRowSelected", "goldLight") : ("ListRow", (Colour)null);
        face.Figure = $"{dragon.Code}_{(int)Age + 1:D2}";
        face.Silhouette = !DragonsData.Instance.ExistDragon(dragon.Id);
    }
}
