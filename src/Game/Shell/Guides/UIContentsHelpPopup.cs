namespace Emberwild.Game;

/// <summary>The professor explains a feature, page by page, with pictures.</summary>
public sealed partial class UIContentsHelpPopup : ZelmarUI
{
    private IReadOnlyList<TutorialGuideInfo> pages = [];
    private Task<KeptPicture?>[] pictures = [];
    private int pageIndex;

    public void SetHelpPage(EContents contents)
    {
        pages = TutorialsData.Instance.GetContentsTutoInfoList(contents);
        pictures = [.. pages.Select(static page => AssetLoader.LoadTextureAsync(page.Img))];
        dots.Children.Clear();
        dots.Children.Add(pages.Select(static _ => new Picture("PageDot") { Box = Box.At(0, 0, 20, 20) }));
        TurnTo(0);
    }

    public override void OnDestroy()
    {
        foreach (var picture in pictures) _ = HandBack(picture);
        base.OnDestroy();
    }

    private static async Task HandBack(Task<KeptPicture?> picture) => AssetLoader.Release(await picture);

    public void OnClickLeft() => TurnTo(pageIndex - 1);
    public void OnClickRight() => TurnTo(pageIndex + 1);
    public void OnSwipe(bool left) => TurnTo(pageIndex + (left ? 1 : -1));

    private void TurnTo(int index)
    {
        if (pages.Count == 0) return;
        pageIndex = Math.Clamp(index, 0, pages.Count - 1);
        var page = pages[pageIndex];
        picture.Sprite = page.Img;
        Place(page);
        left.Active = pageIndex > 0;
        right.Active = pageIndex < pages.Count - 1;
        done.Active = !right.Active;
        for (int i = 0; i < dots.Children.Count; i++) ((Picture)dots.Children[i]).Sprite = i == pageIndex ? "PageDotOn" : "PageDot";
    }
}
