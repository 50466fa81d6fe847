namespace Emberwild.Game;

/// <summary>A page about one being of the book. It turns over the list from which it was opened.</summary>
public abstract class UIDictionaryDetail : ZelmarUI
{
    private IReadOnlyList<Character> bookList = [];
    private int characterIndex;
    private ScreenGround ground = null!;

    private readonly CharacterInfoUILight refCharacterProperty = new() { Box = Box.At(20, 12, 640, 134) };
    private readonly RoundIcon searchLeft = new("IconArrowLeft", "BtnRound", "Previous") { Box = Box.Around(50, 350, 60, 60) };
    private readonly RoundIcon searchRight = new("IconArrowRight", "BtnRound", "Next") { Box = Box.Around(534, 350, 60, 60) };

    protected CharacterStage Stage { get; } = new() { Box = Box.At(296, 548) };

    /// <param name="list">the very list on the screen below; without one the page stands alone</param>
    public static void Open(Template page, IReadOnlyList<Character> list, Character shown)
    {
        if (UIManager.Open<UIDictionaryDetail>(page, underTopbar: true) is not { } detail) return;
        detail.bookList = list;
        detail.searchLeft.Active = detail.searchRight.Active = list.Count > 1;
        detail.Show(shown);
    }

    /// <param name="story">on the left side, below the figure</param>
    /// <param name="panel">below name and values</param>
    protected ScreenGround Build(Node[] story, Node[] panel)
    {
        searchLeft.Do = () => Turn(-1);
        searchRight.Do = () => Turn(1);
        return ground = new(this, T("UI/Dictionary_Title"), new Page
        {
            Children = { Stage, searchLeft, searchRight, story, new Panel { Box = Box.At(576, 80, 680, 620), Children = { refCharacterProperty, panel } } },
        });
    }

    private void Turn(int step) => Show(bookList[(characterIndex + step + bookList.Count) % bookList.Count]);

    private void Show(Character shown)
    {
        for (int i = bookList.Count - 1; i >= 0; i--)
            if (bookList[i].Id == shown.Id) characterIndex = i;
        SetInfo(shown);
    }

    /// <summary>Another one of the list, if there is one with that id.</summary>
    protected void Find(int id)
    {
        if (bookList.FirstOrDefault(one => one.Id == id) is { } found) Show(found);
    }

    protected bool Knows(int id) => bookList.Any(one => one.Id == id);

    protected virtual void SetInfo(Character shown)
    {
        refCharacterProperty.SetProperty(shown);
        if (shown is not Dragon) ground.ShowLand(shown.Attr);
    }

    /// <summary>They share the room.</summary>
    protected static void ShowSkills(BookSkill[] rows, IReadOnlyList<CharacterSkill> known, float top, float room)
    {
        const float gap = 7, highest = 138;
        float high = Math.Min(highest, room / Math.Max(1, known.Count(static skill => !skill.Empty)) - gap);
        for (int i = 0; i < rows.Length; i++)
        {
            rows[i].SetSkillInfo(known[i]);
            rows[i].Box = Box.At(16, top + i * (high + gap), 648, high);
        }
    }

    protected static Label Heading(string key, float y) => new Label("heading", T(key)).At(24, y, 0, 300);
}
