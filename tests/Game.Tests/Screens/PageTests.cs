/*
 * Checks which explanations pages give in different situations, and that a list starts at its top
 * after a change of tab. Says looks for a label with exactly the localised text of a key, among
 * all labels in the world.
 */
namespace Emberwild.Game.Tests;

/// <summary>What pages tell whom, and where their lists begin.</summary>
public sealed class PageTests : IDisposable
{
    private readonly Visit visit = new();

    public void Dispose() => visit.Dispose();

    private bool Says(string key) => visit.Player.World.Root.All<Label>().Any(label => label.Text == LocalizeText.GetText(key));

    [Fact]
    public void Another_tab_shows_its_list_from_the_start()
    {
        visit.Open<UIQuest>(UIQuest.Template);
        var list = visit.Player.World.Root.All<InfinityScrollView<Quest>>().Single();
        visit.Player.Wheel(list.CentreOnScreen, -2);
        visit.Player.Seconds(0.5f);
        // The list has to have moved first, or the zero after the tap would prove nothing.
        Assert.True(list.Area!.Offset > 0);
        visit.Tap("Tab1");
        Assert.Equal(0, list.Area.Offset);
    }

    [Theory]
    [InlineData(30, 20, true, true)]
    [InlineData(9, 20, true, false)]
    [InlineData(30, 0, false, true)]
    public void Time_away_tells_all_that_kept_the_dragons_from_more(int hours, int repeated, bool knewNoFurther, bool napped)
    {
        // With 20 repeated the third figure is 30 against a first of 10, and the page says so;
        // with 0 both are 10 and it stays silent. The cap is named for 30 hours but not for 9.
        UIManager.Instance.OpenUIOfflineReward(TimeSpan.FromHours(hours), new(10, 20, 10 + repeated, 100, 0, 0.5f));
        visit.Player.Seconds(0.5f);
        Assert.Equal((knewNoFurther, napped), (Says("UI/OfflineReward_Known"), Says("UI/OfflineReward_Cap")));
    }

    [Theory]
    [InlineData(false, "UI/MonthlyReward_None")]
    [InlineData(true, "UI/LoginReward_Over")]
    public void Only_whoever_had_a_delivery_has_opened_all_of_it(bool had, string told)
    {
        var gifts = RewardSystemsData.Instance;
        if (had) gifts.AddLoginRewardInstance(new LoginReward(gifts.GetLoginRewardTemplate($"{ELoginRewardKind.shop_monthly_dia}")!) { CURRENT_REWARD_DAY = 31 });
        visit.Open<UIMonthlyReward>(UIMonthlyReward.Template);
        Assert.True(Says(told));
    }
}
