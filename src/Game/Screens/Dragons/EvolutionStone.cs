namespace Emberwild.Game;

/// <summary>How many stones of a kind there are, and how many the next age asks for. 208 x 88.</summary>
public sealed class EvolutionStone : Panel
{
    private readonly int itemId;
    private readonly Label count = new Label("number").At(78, 56, 0, 124);

    public EvolutionStone(int itemId) : base("ListRow")
    {
        this.itemId = itemId;
        Children.Add(
        [
            new Picture(UISpriteName.GetEvolutionStoneIcon(itemId)).At(42, 44, 60),
            new Label("caption", Words.From(() => ItemsData.Instance.GetItemName(itemId))) { Colour = "creamSoft" }.At(78, 26, 0, 124), count,
        ]);
    }

    /// <param name="need">null when there is no further age</param>
    public void SetCost(int? need)
    {
        int owned = ItemsData.Instance.GetItemCount(itemId);
        count.Text = need is null ? Numbers.Whole(owned) : Tinted(Numbers.Whole(owned), owned < need ? "bad" : "good") + Tinted($"/{need}", "muted");
    }
}
