using Emberwild.Services;

namespace Emberwild.Game.Tests;

public sealed class AdTests : IDisposable
{
    private readonly Visit visit = new();
    private int rewards;

    public AdTests()
    {
        Ads.Initialize();
        visit.Player.Frames(3);
    }

    private static ZelmarAdmob Ads => ZelmarAdmob.Instance;
    private int Toasts => visit.Player.World.Root.All<Toast>().Count();
    private bool IsPlaying => visit.IsOpen(UIVillageNews.Template);

    public void Dispose() => visit.Dispose();

    private void Ask()
    {
        Ads.ShowAd(() => rewards++);
        visit.Player.Frames(3);
        // It begins once its pictures are there, which takes longer on a busy computer.
        visit.Player.Until(() => visit.Player.World.Root.All<UIVillageNews>().All(static film => film.IsShown), "the film");
    }

    [Fact]
    public void A_film_can_be_left_after_five_seconds_ends_after_eight_and_pays_once()
    {
        Ask();
        Ask();
        visit.Player.Seconds(4);
        visit.Player.Press(Key.Escape);
        Assert.Equal((true, 0), (IsPlaying, rewards));
        visit.Player.Seconds(1.5f);
        visit.Tap("Close");
        Assert.Equal((false, 1), (IsPlaying, rewards));

        Ask();
        visit.Player.Seconds(7);
        Assert.Equal((true, 1), (IsPlaying, rewards));
        visit.Player.Seconds(2);
        Assert.Equal((false, 2), (IsPlaying, rewards));
    }

    [Fact]
    public void A_film_that_something_else_closes_too_early_pays_nothing()
    {
        Ask();
        visit.Player.Seconds(2);
        UIManager.CloseAll();
        visit.Player.Seconds(1);
        Assert.Equal((false, 0), (IsPlaying, rewards));
        Ask();
        Assert.True(IsPlaying);
    }

    [Fact]
    public void Whoever_finds_nothing_to_see_three_times_is_paid_without_a_film()
    {
        var faults = visit.Player.Backend!.Faults;
        faults.AdFault = IAds.NoFill;
        Ads.Initialize();
        visit.Player.Frames(3);
        for (int i = 0; i < 3; i++)
        {
            Ask();
            Assert.Equal((1, 0), (Toasts, rewards));
            visit.Player.Seconds(3);
        }
        Ask();
        Assert.Equal((0, 1), (Toasts, rewards));

        Ask();
        faults.AdFault = null;
        visit.Player.Seconds(3);
        Ask();
        visit.Player.Frames(3);
        Ask();
        Assert.Equal((true, 0), (IsPlaying, Ads.AD_NO_FILL_COUNT));
    }

    [Fact]
    public void After_any_other_failure_the_next_attempt_loads_anew()
    {
        var faults = visit.Player.Backend!.Faults;
        faults.AdFault = "The line is down";
        Ads.Initialize();
        visit.Player.Frames(3);
        faults.AdFault = null;
        Ask();
        Assert.Equal((false, 0), (IsPlaying, Toasts));
        Ask();
        Assert.True(IsPlaying);
    }

    [Fact]
    public void The_gold_of_the_time_away_is_paid_once_more_for_a_film()
    {
        double before = UserData.Instance.Gold;
        UIManager.Instance.OpenUIOfflineReward(TimeSpan.FromHours(8), new OfflineRewardResult { Gold = 1200, StageCount = 3 });
        visit.Player.Seconds(0.6f);
        visit.Tap("Again", "Ok");
        Assert.True(IsPlaying);
        visit.Player.Until(() => !visit.IsOpen(UIOfflineReward.Template), "the end of the film");
        Assert.Equal(before + 1200, UserData.Instance.Gold);
    }
}
