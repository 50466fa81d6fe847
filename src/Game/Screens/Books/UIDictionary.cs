/*
 * Builds the book's screen: a column of tabs, a chapter page for each of them, and a header that
 * leads back. Build describes tab and page together in one array, then pairs them by position for
 * UITab. While the screen is open, a check twice a second compares the number of dragons with the
 * last one seen, and a change renews both the dragon tab and the dragon chapter.
 */
namespace Emberwild.Game;

/// <summary>The book: everybody and everything there is, whether the player has met it or not.</summary>
public sealed class UIDictionary : ZelmarUI
{
    public static readonly Template Template = new(nameof(UIDictionary), static () => new UIDictionary().Build());

    /// <summary>
    /// A tab is 80 high, so 12 stay free below it; the sixth starts at 84 + 5 * 92 = 544.
    /// </summary>
    private const float TabStep = 92;

    private readonly UIDictionaryDragon dragonChapter = new();
    private BookTab dragonTab = null!;
    /// <summary>
    /// Taken on construction, so the first check does nothing unless the number has changed since
    /// then.
    /// </summary>
    private int met = DragonsData.Instance.DragonObjectDic.Count;

    /// <summary>Eggs hatch while the player reads.</summary>
    public override void OnPreStart() => Repeat(0.5f, () =>
    {
        if (met == DragonsData.Instance.DragonObjectDic.Count) return;
        met = DragonsData.Instance.DragonObjectDic.Count;
        dragonTab.Recount();
        dragonChapter.Refresh();
    });

    private Widget Build()
    {
        // The dragon count is wrapped in Words.From so that Recount can ask for it anew. The other
        // counts are plain strings, worked out once here.
        var (dragons, lords, monsters) = (DragonsData.Instance, DragonLordsData.Instance, MonstersData.Instance.MonsterInfoDic.Values);
        (string Icon, string Text, Words Count, Widget Page)[] pages =
        [
            ("IconMenuDragon", "Dragons", Words.From(() => OfAll(dragons.DragonObjectDic.Count, dragons.DragonInfoDic.Count)), dragonChapter),
            ("IconMenuLord", "Lords", OfAll(lords.DragonLordInfoDic.Keys.Count(lords.ExistLord), lords.DragonLordInfoDic.Count), new UIDictionaryLord()),
            ("PortraitHuffcap", "Monsters", $"{monsters.Count(UIDictionaryMonster.IsIn)}", new UIDictionaryMonster()),
            ("IconBoss", "Bosses", $"{monsters.Count(UIDictionaryBoss.IsIn)}", new UIDictionaryBoss()),
            ("IconMenuEquip", "Equipment", OfAll(EquipmentsData.Instance.BookDic.Count, EquipmentsData.Instance.EquipmentInfoDic.Count),
                new UIDictionaryEquipment()),
            ("IconMenuRelic", "Relics", OfAll(RelicsData.Instance.RelicObjectDic.Count, RelicsData.Instance.RelicInfoDic.Count), new UIDictionaryRelic()),
        ];
        BookTab[] tabs = [.. pages.Select(static (page, i) =>
            new BookTab(page.Icon, T($"UI/Dictionary_{page.Text}"), page.Count, $"Tab{i}") { Box = Box.At(20, 84 + i * TabStep, 218, 80) })];
        // The dragons have to stay first in the array above, or Recount would go to another
        // chapter's tab.
        dragonTab = tabs[0];
        return new()
        {
            Components = { this, new UITab([.. tabs.Zip(pages, static (tab, page) => ((SwitchButton)tab, (Node?)page.Page))]) }, Touchable = true,
            Children =
            {
                // A quiet corner of the room where the eggs lie.
                new Place("Incubator") { Scale = new(1.5f), Middle = new(1, 0.3f) }, new Fill("#161B46A8"),
                new Page { Children = { tabs, pages.Select(static page => page.Page) } }, new Header(T("UI/Dictionary_Title"), Back),
            },
        };
    }

    private static string OfAll(int met, int all) => LocalizeText.Format("UI/Dictionary_Count", met, all);
}
