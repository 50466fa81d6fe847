/*
 * Checks the helps bought for diamonds or a film, and the keeper's portrait, name and letter. The
 * tests set her purse or her user data, open a page through Visit, tap widgets by name and compare
 * what changed. Visit is made by the field initializer, which runs before the constructor's body,
 * so the ads are initialised only once it exists.
 */
namespace Emberwild.Game.Tests;

/// <summary>The keeper's own pages, and the helps she can have for the battle.</summary>
public sealed class KeeperTests : IDisposable
{
    private readonly Visit visit = new();

    public KeeperTests() => ZelmarAdmob.Instance.Initialize();

    private static User Me => UserData.Instance.ThisUser;
    private static double Diamonds { get => UserData.Instance.Diamond; set => UserData.Instance.SetEdit(ECurrency.Diamond, value); }

    public void Dispose() => visit.Dispose();

    [Fact]
    public void A_help_is_paid_once_while_it_lasts_and_a_film_replaces_what_is_left()
    {
        Diamonds = 250;
        visit.Open<UIConveniencePopup>(UIConveniencePopup.GameSpeed);
        visit.Tap("Diamonds", "Diamonds");
        // The second tap buys nothing: 250 less one price of 100 leaves 150. The hours are rounded
        // because a little of the time has already run.
        Assert.Equal((150, 4), (Diamonds, (int)Math.Round(Boost.GameSpeed.Left.TotalHours)));
        visit.Tap("Ad", "Ok");
        visit.Player.Seconds(10);
        // A film sets the time to one hour and doesn't add to the four that were left, which would
        // give five.
        Assert.Equal((150, 1), (Diamonds, (int)Math.Round(Boost.GameSpeed.Left.TotalHours)));
        Assert.Equal((TimeSpan.Zero, 1), (Boost.AutoAttack.Left, QuestsData.Instance.BehaviourDic[QuestBehaviour.watch_adv]));
    }

    [Fact]
    public void Without_diamonds_there_is_no_help_and_who_has_it_for_good_is_offered_none()
    {
        // One diamond short of the price, so the tap may only bring a toast.
        Diamonds = 99;
        visit.Open<UIConveniencePopup>(UIConveniencePopup.AutoAttack);
        visit.Tap("Diamonds");
        Assert.Equal((99, TimeSpan.Zero, 1), (Diamonds, Boost.AutoAttack.Left, visit.Player.World.Root.All<Toast>().Count()));
        UIManager.CloseAll();
        ItemsData.Instance.AddItem(ItemsData.ITEM_ID_AUTO_ATTACK, 1);
        // GameSpeed still opens, which shows that the item bars only the help it stands for.
        visit.Open<UIConveniencePopup>(UIConveniencePopup.GameSpeed);
        Assert.True(visit.IsOpen(UIConveniencePopup.GameSpeed));
        visit.Open<UIConveniencePopup>(UIConveniencePopup.AutoAttack);
        Assert.False(visit.IsOpen(UIConveniencePopup.AutoAttack));
    }

    [Fact]
    public void Only_a_portrait_she_has_earned_can_be_hung_up()
    {
        Me.PortraitID = 22001;
        Features.Statistics.Open();
        visit.Tap("ChangePortrait", "Portrait22003", "Change");
        // A portrait not yet earned leaves both the page and the old portrait as they were; an
        // earned one is hung up and closes the page.
        Assert.Equal((true, 22001), (visit.IsOpen(UIPortrait.Template), Me.PortraitID));
        visit.Tap("Portrait22002", "Change");
        Assert.Equal((false, 22002), (visit.IsOpen(UIPortrait.Template), Me.PortraitID));
    }

    [Fact]
    public void The_first_name_is_free_and_the_next_one_waits_for_diamonds()
    {
        Diamonds = 0;
        visit.Open<UIStatistics>(UIStatistics.Template);
        visit.Tap("Name");
        Assert.True(visit.IsOpen(PopupMessageChangeNickName.Template));
        UIManager.Close();
        Me.ChangeNickNameCount = 1;
        visit.Player.Seconds(1);
        UIManager.CloseAll();
        visit.Player.Seconds(1);
        visit.Open<UIStatistics>(UIStatistics.Template);
        visit.Tap("Name");
        Assert.False(visit.IsOpen(PopupMessageChangeNickName.Template));
    }

    [Fact]
    public void A_letter_to_the_makers_says_who_writes_whatever_her_name_is()
    {
        Me.Name = "Tom & Ann?";
        var letter = new Uri(UISetting.Letter("makers@nest.example"));
        // Unescaped, the "&" in the name would split the query once more, so exactly two parts
        // show that it was encoded.
        Assert.Equal(("mailto", "nest.example", 2), (letter.Scheme, letter.Host, letter.Query.Split('&').Length));
        Assert.Contains("NICK_NAME : Tom & Ann?\n", Uri.UnescapeDataString(letter.Query));
    }
}
