namespace Emberwild.Game;

/// <summary>A chapter about living beings. A tap on one opens its page, which turns over this very list.</summary>
public abstract class UIDictionaryCharacters : UIDictionaryBase<Character>
{
    public const int ShownLv = 1000;

    private readonly Template page;
    private readonly Panel frame;

    protected UIDictionaryCharacters(string name, Func<Widget> makeItem, Template page) : base(name, new(makeItem, name: "Cards")
    {
        CellSize = new(114, 140), Spacing = new(6.5f, 8), Margin = new(12, 8), LineCount = 8, EmptyNotice = T("UI/Common_NoMatch"), Box = Box.Fill(6, 62, 6, 4),
    })
    {
        this.page = page;
        Children.Add(frame = new Panel { Box = Box.At(252, 80, 1004, 620), Children = { ScrollView } });
    }

    /// <summary>What stands above the list.</summary>
    protected void AddHead(params Node[] head) => frame.Children.Add(head);

    protected override void HandleClick(Character shown) => UIDictionaryDetail.Open(page, GetDataList(), shown);
}
