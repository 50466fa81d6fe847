/*
 * Checks the page of a single dragon, with its levels, skills, turning and hatching, and the cards
 * that describe skills, lords and copies. OpenPage opens the page with the given dragon first and
 * the others after it, and Page finds it in the tree. Levels and gold are read from the player's
 * data after each tap, so a purchase is checked by its effect. The card tests put widgets straight
 * onto a canvas, fill them through their setters and read their labels and pictures.
 */
using static Emberwild.Game.Tests.Visit;

namespace Emberwild.Game.Tests;

public sealed class DragonPageTests : IDisposable
{
    private readonly Visit visit = new();

    public void Dispose() => visit.Dispose();

    private UIDragonManagement Page => visit.Player.World.Root.GetBelow<UIDragonManagement>()!;

    /// <summary>
    /// The chosen dragon always stands at place 0, which the tests of turning rely on.
    /// </summary>
    private void OpenPage(Character dragon, params Character[] others)
    {
        UIDragonManagement.Open([dragon, .. others], dragon, static () => { });
        visit.Player.Seconds(0.6f);
    }

    /// <summary>Small effects stay the same for a few levels, and that is no reason to save up.</summary>
    [Fact]
    public void A_skill_shows_the_next_level_that_makes_a_difference()
    {
        const int hill = 101005;
        DragonsData.Instance.AddDragon(hill, 1);
        var skill = DragonsData.Instance.FindDragonDataById(hill)!.SkBucket.Skills.First(static one => one.SkId == 810006);
        CharacterSkillDetailPopup.Open(skill, "");
        visit.Player.Seconds(0.6f);
        var texts = visit.Player.World.Root.GetBelow<CharacterSkillDetailPopup>()!.Root.All<Label>().Select(static label => label.Text).ToArray();
        // One level more makes no visible difference for this skill, so the text must name the
        // level two above the present one.
        Assert.Contains(texts, text => text.StartsWith($"Lv.{skill.SkLv + 2}"));
        // Cuts the coloured value out of each text: "<color=x>12</color>" is cut at its last "<"
        // and split at ">", which leaves "12". The two values, now and then, must differ.
        Assert.Equal(2, texts.Where(static text => text.Contains("</color>")).Select(static text => text[..text.LastIndexOf('<')].Split('>')[^1]).Distinct().Count());
    }

    [Fact]
    public void Gold_buys_levels_one_by_one_while_the_button_is_held_and_many_at_once()
    {
        UserData.Instance.SetEdit(ECurrency.Gold, 1_000_000);
        OpenPage(First);
        // Asked before the tap, while the dragon is still at level 1, because the price belongs to
        // the present level.
        int price = DragonsData.Instance.GoldForLevelUp(First);
        visit.Tap("BuyLevel");
        Assert.Equal((2, 1_000_000 - price), (First.Lv, UserData.Instance.Gold));

        visit.Player.Hold("BuyLevel", 1);
        // The tap made level 2, and a second of holding adds nine, which gives 11.
        Assert.Equal(2 + 9, First.Lv);
        int held = First.Lv, limit = DragonsData.Instance.GetLimitLv(First);
        visit.Player.Seconds(0.5f);
        // No more levels may come once the button is let go.
        Assert.Equal(held, First.Lv);

        // The second choice buys a hundred levels at once, from 11 to 111.
        visit.Tap("Choice1", "BuyLevel");
        Assert.Equal(held + 100, First.Lv);
        visit.Tap("BuyLevel");
        // Fewer than a hundred levels are left, so the purchase stops at the limit instead of
        // being refused.
        Assert.Equal(limit, First.Lv);
        double left = UserData.Instance.Gold;
        visit.Tap("BuyLevel");
        // At the limit neither the level nor the gold changes.
        Assert.Equal((limit, left), (First.Lv, UserData.Instance.Gold));
    }

    [Fact]
    public void Too_little_gold_and_strangers_are_refused_with_a_word()
    {
        UserData.Instance.SetEdit(ECurrency.Gold, 0);
        var stranger = new Dragon(DragonsData.Instance.DragonInfoDic[105001]);
        OpenPage(First, stranger);
        visit.Player.Tap("BuyLevel");
        Assert.Equal((1, 1), (First.Lv, visit.Player.World.Root.All<Toast>().Count()));
        // Gives the notice about the gold time to go before the next part.
        visit.Player.Seconds(3);

        UserData.Instance.SetEdit(ECurrency.Gold, 1_000_000);
        visit.Tap("Next");
        Assert.Same(stranger, Page.Character);
        visit.Player.Hold("BuyLevel", 1);
        // There is plenty of gold now, so it is the dragon not being the player's that keeps level
        // and purse unchanged.
        Assert.Equal((1, 1_000_000), (stranger.Lv, UserData.Instance.Gold));
    }

    [Fact]
    public void A_stranger_who_hatches_while_his_page_is_open_is_the_players_own_there()
    {
        const int id = 105001;
        UserData.Instance.SetEdit(ECurrency.Gold, 1_000_000);
        // This object is made from the table alone and isn't among the player's dragons.
        OpenPage(new Dragon(DragonsData.Instance.DragonInfoDic[id]));
        visit.Tap("LimitBreak");
        var own = DragonsData.Instance.AddDragon(id, 1);
        visit.Player.Seconds(0.6f);
        // The open tab must swap the stranger for the object that AddDragon returned. Otherwise
        // the level bought below would go to a dragon nobody owns.
        Assert.Same(own, visit.Player.World.Root.GetBelow<UIDragonTabBase>()!.Character);
        visit.Tap("Back", "BuyLevel");
        Assert.Equal(2, own.Lv);
    }

    [Theory]
    [InlineData(Localization.English)]
    [InlineData(Localization.Korean)]
    public void The_longest_price_leaves_room_for_the_words_before_it(string language)
    {
        LocalizeText.SetLanguage(language);
        // A high level makes the price long, which is the hard case for the button's width.
        var strong = DragonsData.Instance.AddDragon(106006, 1);
        (strong.Lv, strong.Elite) = (1899, 20);
        OpenPage(strong);
        visit.Tap("Choice1");
        var button = (Widget)visit.Player.Await("BuyLevel");
        button.EnsureLayout();
        Label[] words = [.. button.All<Label>()];
        Assert.Contains(words, static one => one.Text.StartsWith("(100)"));
        // Compares the width of the text, shrunk as far as the typesetter allows, with the width
        // of its label. A text that passes can be made to fit; one that fails is named in the
        // message.
        Assert.All(words, static one => Assert.True(one.Measure(0).X * Typesetter.LeastZoom <= one.Width, one.Text));
    }

    [Fact]
    public void Pages_turn_in_a_circle_and_who_was_looked_at_is_no_longer_new()
    {
        var dragons = DragonsData.Instance;
        Dragon[] three = [First, dragons.AddDragon(101001, 1), dragons.AddDragon(105001, 1)];
        // The two added dragons are new, the one from the start isn't.
        Assert.Equal(2, dragons.NewDuidList.Count);
        OpenPage(three[0], three[1], three[2]);
        // From place 0 one step back leads to the last dragon. Only those whose page was shown
        // leave the list of new ones, so the second is still on it.
        visit.Tap("Previous");
        Assert.Same(three[2], Page.Character);
        Assert.Equal([three[1].Uid], dragons.NewDuidList);
        // From the last dragon the first step wraps to place 0, and the second reaches the one not
        // seen yet.
        visit.Tap("Next", "Next");
        Assert.Same(three[1], Page.Character);
        Assert.Empty(dragons.NewDuidList);
    }

    [Fact]
    public void An_open_skill_explains_itself_and_a_closed_one_says_what_opens_it()
    {
        OpenPage(First);
        visit.Tap("Skill0");
        Assert.True(visit.Player.World.Root.All<SkillBuffDesc>().Any());
        visit.Player.Press(Key.Escape);
        visit.Player.Seconds(0.6f);
        visit.Player.Tap("Skill1");
        Assert.Single(visit.Player.World.Root.All<Toast>());
    }

    [Fact]
    public void A_lord_is_told_about_with_his_own_skills()
    {
        var lord = DragonLordsData.Instance.CurrentDragonLord!;
        LordInfoUI info = new() { Box = Box.At(600, 60, 648, 384) };
        DragonicDetail[] cards = [.. lord.DragonLordSkillArray.Select(static (_, i) => new DragonicDetail(isLarge: false) { Box = Box.At(20, 60 + i * 92, 560, 85) })];
        CharacterInfoUILight light = new() { Box = Box.At(20, 500, 640, 134) };
        visit.Player.World.Root.Children.Add(new Canvas("Lord", DrawOrder.Popups) { Children = { info, cards, light } });
        info.SetInfo(lord);
        for (int i = 0; i < cards.Length; i++) cards[i].SetInfo(lord.DragonLordSkillArray[i]);
        light.SetProperty(lord);
        visit.Player.Seconds(1);
        visit.Player.Picture(Content.Picture("lord-info.png"));
        // Places without a skill are null and have no icon to look for.
        string[] own = [.. lord.DragonLordSkillArray.Where(static one => one is not null).Select(static one => one!.IconDragonic)];
        Assert.NotEmpty(own);
        // Intersect keeps the order of the pictures and drops repeats, so this checks that each
        // icon is there and in the order of the skills.
        Assert.Equal(own, info.All<Picture>().Select(static one => one.Sprite).Intersect(own));
        Assert.Equal(own, cards.SelectMany(static card => card.All<Picture>()).Select(static one => one.Sprite).Intersect(own));
        // A card without a skill hides itself instead of staying empty.
        cards[0].SetInfo(null);
        Assert.False(cards[0].Active);
    }

    [Fact]
    public void Cards_tell_what_opens_a_skill_and_how_many_copies_are_missing()
    {
        // Four copies are added, and the card below counts 3 of the 5 it asks for.
        var dragon = DragonsData.Instance.AddDragon(DragonsData.Instance.DragonInfoDic.Values.First(static row => row.rank == ERank.SS).id, 4);
        CharacterSkillDetail[] cards = [.. dragon.SkBucket.Skills.Select(static (_, i) => new CharacterSkillDetail { Box = Box.At(600, 90 + i * 148, 648, 140) })];
        var copies = new UIDragonStackItem { Box = Box.At(40, 90, 116, 140) };
        visit.Player.World.Root.Children.Add(new Canvas("Test", DrawOrder.Overlay) { Children = { cards, copies } });
        for (int i = 0; i < cards.Length; i++) cards[i].SetSkillInfo(dragon.SkBucket.Skills[i]);
        copies.SetDragonInfo(dragon);
        copies.SetCost(5);
        visit.Player.Seconds(0.5f);
        visit.Player.Picture(Content.Picture("cards.png"));
        // Labels that are hidden, or whose parent is, don't count as said.
        string[] Said(Widget card) => [.. card.All<Label>().Where(static label => label.Active && label.Parent!.Active).Select(static label => label.Text)];
        // The third skill is still closed and names the +7 that opens it, while the open first one
        // shows no plus sign.
        Assert.Contains(LocalizeText.Format("강화 +{0}", 7), Said(cards[2]));
        Assert.DoesNotContain(Said(cards[0]), static text => text.Contains('+'));
        Assert.Contains("<color=bad>3</color> / 5", Said(copies));
    }
}
