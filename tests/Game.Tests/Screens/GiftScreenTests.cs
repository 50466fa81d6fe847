using Emberwild.Backend;

namespace Emberwild.Game.Tests;

/// <summary>Gifts as somebody at the mouse finds them.</summary>
public sealed class GiftScreenTests : Returning
{
    private static LoginReward Daily => RewardSystemsData.Instance.GetLoginReward("normal_login_reward")!;
    private static bool IsOpen => UIManager.IsExistUI(UILoginReward.Template);

    [Fact]
    public void A_new_day_shows_its_gift_by_itself_but_not_during_a_fight_of_the_players_own()
    {
        Assert.True(Game.EnterSideStage(new AttrSideStage(StagesData.Instance.GetAttrStageInfo(30101)!)));
        Player.Until(static () => Game is { SideStage: not null, RefGameDirector.DirectingDone: true }, "the fight");
        Pass(TimeSpan.FromDays(1));
        Player.Seconds(2);
        Assert.False(IsOpen);
        Game.RefGameDirector.BackMainStage();
        AwaitMainStage();
        UIManager.CloseAll();
        Player.Until(static () => IsOpen, "the gift");
        UIManager.CloseAll();
        Player.Seconds(3);
        Assert.False(IsOpen);
    }

    [Fact]
    public void Whoever_comes_back_is_greeted_by_one_after_the_other_and_nobody_in_her_first_minutes()
    {
        var time = new ManualTime(new DateTimeOffset(2026, 12, 26, 1, 0, 0, TimeSpan.Zero));
        using var backend = LocalBackend.InMemory(time);
        NewGame.SignIn(backend);
        var computer = NewGame.KnownComputer();
        using (var first = NewGame.Start(backend, computer))
        {
            using var entered = first.World.Enter();
            first.AwaitBattle(guided: true);
            first.Seconds(8);
            Assert.False(IsOpen);
            UserData.Instance.TutorialProgress.CompleteTutorial(ETutorialType.Basic);
            UserData.UserStat.UpdateHighestStage(EAttr.Water, 120);
            UserData.Instance.SaveData();
            GameManager.Instance.ForceSave();
            first.Seconds(1);
        }
        time.Advance(TimeSpan.FromHours(20));
        using var second = NewGame.Start(backend, computer);
        using var again = second.World.Enter();
        foreach (string news in (string[])["PROMOTION_SHOW", "SOLOPROMOTION_SHOW"]) computer.Set(news, 0);
        second.AwaitBattle(guided: true);
        foreach (var greeting in (Template[])[UIOfflineReward.Template, UIPromotionSoloPopup.Template, UIPromotionPopup.Template, UILoginReward.Template])
        {
            second.Until(() => UIManager.IsExistUI(greeting), greeting.Name);
            second.Seconds(1);
            second.Press(Key.Escape);
        }
        second.Seconds(2);
        Assert.False(UIManager.Instance.ExistStackUI);
    }

    [Fact]
    public void Hasty_presses_and_a_sudden_end_pay_a_gift_once_and_midnight_brings_the_next()
    {
        Pass(TimeSpan.FromDays(1));
        Player.Until(static () => IsOpen, "the gift");
        Player.Seconds(1);
        Tap("Tab0");
        int day = Daily.CURRENT_REWARD_DAY;
        var button = ((Widget)Player.Await("Collect")).CentreOnScreen;
        for (int i = 0; i < 5; i++) Player.Tap(button);
        Assert.Equal(day + 1, Daily.CURRENT_REWARD_DAY);
        Player.Await(nameof(UIAcquisition));
        Player.Seconds(1.5f);
        Tap("Ok");
        Pass(TimeSpan.FromDays(1));
        Player.Seconds(2);
        Tap("Collect");
        Assert.Equal(day + 2, Daily.CURRENT_REWARD_DAY);
        ComeBackAfter(TimeSpan.Zero);
        Assert.Equal((day + 2, false), (Daily.CURRENT_REWARD_DAY, Daily.CanReceiveToday()));
    }

    [Fact]
    public void The_pass_pays_hasty_presses_once_and_leads_to_the_key_of_a_closed_room()
    {
        UserData.UserStat.UpdateHighestStage(EAttr.Water, 60);
        Features.PassReward.Open();
        Player.Seconds(1);
        Assert.True(Features.PassReward.Waits());
        var button = ((Widget)Player.Await("Collect0")).CentreOnScreen;
        for (int i = 0; i < 4; i++) Player.Tap(button);
        Assert.Single(PassRewardsData.Instance.GetPassRewardList(PassRewardInfo.StagePass), static step => PassRewardsData.Instance.StateOf(step, PassReward.Free) == EPassGift.Taken);
        Tap("Shop1");
        Assert.Equal(EProductType.WeeklyPack, Player.World.Root.GetBelow<UIShop>()!.Force_Select);
    }

    [Fact]
    public void A_letters_number_is_fetched_and_can_be_copied()
    {
        RewardSystemsData.Instance.GetLoginReward("collabo_ewm")!.CURRENT_REWARD_DAY = 8;
        UIManager.Open<UITotalEvent>(UITotalEvent.Template)!.Force_Select = "open_letter";
        Player.Seconds(1);
        Tap("OpenLetter", "Get2", "Copy2");
        Assert.Equal("MILK-0412-WARM", Player.World.Get<SystemInfo>().Clipboard);
        ComeBackAfter(TimeSpan.Zero);
        Assert.Equal("MILK-0412-WARM", RewardSystemsData.Instance.GetLoginReward("collabo_ewm")!.EW_COUPON);
    }
}
