namespace Emberwild.Game;

/// <summary>How likely an egg of each grade hatches on the way here, by the very numbers that the summon goes by.</summary>
public sealed class SummonRateInfo : Widget
{
    private const float RowHigh = 56, Step = 62;

    private static readonly ERank[] Grades = [ERank.A, ERank.B, ERank.C];

    private readonly Label[] chances =
        [.. Grades.Select(static grade => new Label("hudTitle", name: $"Chance{grade}") { Zoom = 0.8f }.At(326, RowHigh / 2, 1))];

    public SummonRateInfo() : base(nameof(SummonRateInfo))
    {
        Active = false;
        Box = Box.At(856, 175, 392, 286);
        Children.Add(new PopupFrame(T("UI/SummonRate_Title"), 392, 286, Close)
        {
            Box = Box.Fill(),
            Children =
            {
                Grades.Select(Row),
                new Label("caption", T("UI/SummonRate_Note")) { Align = 0.5f, Colour = "creamSoft", Box = Box.Across(230, 44, 24, 24) },
            },
        });
    }

    public void Open()
    {
        ShowChances();
        Active = true;
        this.Play("popupOpen");
    }

    public void ShowChances()
    {
        float plus = TotalEventsData.Instance.PlusRate();
        for (int i = 0; i < Grades.Length; i++) chances[i].Text = Chance(Grades[i], plus);
    }

    public void Close() => Active = false;

    public static string Chance(ERank grade, float plus) => string.Format(Numbers.Culture,
        "<color=#00FFF6>{0:P0}</color>" + (plus != 0 ? "<color=red> +{1:P0}</color>" : ""), ItemsData.Instance.GetDirectRate(grade) * 0.01f, plus * 0.01f);

    private Panel Row(ERank grade, int index) => new("ListRow")
    {
        Box = Box.At(24, 44 + index * Step, 344, RowHigh),
        Children =
        {
            new Picture(UISpriteName.GetRankIcon(grade)).At(30, RowHigh / 2, 34),
            new Label("label", T("UI/SummonRate_Egg", grade)).At(56, RowHigh / 2, 0, 150), chances[index],
        },
    };
}
