namespace Emberwild.Game;

/// <summary>How much there is of something, and how much the next age asks for. 316 x 88.</summary>
public sealed class EvolutionNeed : Panel
{
    private readonly Label count = new Label("number").At(82, 56, 0, 220);

    public EvolutionNeed(string icon, Words name) : base("ListRow") =>
        Children.Add([new Picture(icon).At(44, 44, 60), new Label("caption", name) { Colour = "creamSoft" }.At(82, 26, 0, 220), count]);

    /// <param name="need">null when there is no further age</param>
    public void SetCount(int owned, int? need) =>
        count.Text = need is null ? Numbers.Whole(owned) : Tinted(Numbers.Whole(owned), owned < need ? "bad" : "good") + Tinted($"/{need}", "muted");
}
