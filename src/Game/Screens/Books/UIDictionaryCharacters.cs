namespace Emberwild.Game;

/// <summary>A chapter about living beings. A tap on one opens its page, which turns over this very list.</summary>
public abstract class UIDictionaryCharacters : BookPage
{
    public const int ShownLv = 1000;

    private readonly InfinityScrollView<Character> scrollView;
    private readonly Panel frame;

    protected UIDictionaryCharacters(string name, Func<Widget> makeItem) : base(name)
    {
        scrollView = new(makeItem, name: "Cards")
        {
            CellSize = new(114, 140), Spacing = new(6.5f, 8), Margin = new(12, 8), LineCount = 8, EmptyNotice = T("UI/Common_NoMatch"), Box = Box.Fill(6, 62, 6, 4),
        };
        Children.Add(frame = new Panel { Box = Box.At(252, 80, 1004, 620), Children = { scrollView } });
    }

    /// <summary>What stands above the list.</summary>
    protected void AddHead(params Node[] head) => frame.Children.Add(head);

    protected void Show(List<Character> list, Template page)
    {
        scrollView.OnClickItem += shown => UIDictionaryDetail.Open(page, scrollView.DataList, shown);
        scrollView.SetItems(list);
    }

    protected void RefreshList() => scrollView.RefreshFromStart();
}
