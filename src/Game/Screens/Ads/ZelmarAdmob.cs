namespace Emberwild.Game;

/// <summary>
/// Shows short films that earn a reward, and always keeps the next one ready. Who is told three times that there is none
/// gets her reward without.
/// </summary>
public sealed class ZelmarAdmob : MonoSingleton<ZelmarAdmob>
{
    private const string Unit = "village-news", TestUnit = "village-news-test";
    private const int MostRefusals = 3;

    private RewardedAd? rewardedAd;
    private Action? pendingReward;

    /// <summary>1 asks for films that are made for tests.</summary>
    public int TEST_AD { get; set; }

    /// <summary>How often in a row there was nothing to show.</summary>
    public int AD_NO_FILL_COUNT { get; private set; }

    /// <summary>The last film couldn't be loaded because there is none.</summary>
    public bool AD_NO_FILL { get; private set; }

    /// <summary>Films exist. Before that, nobody offers any.</summary>
    public bool IsReady => rewardedAd is not null;

    private string UnitId => TEST_AD == 1 ? TestUnit : Unit;

    public void Initialize()
    {
        TEST_AD = BackendClient.Instance.AdTest;
        rewardedAd = CreateAndLoadRewardedAd(UnitId);
    }

    public RewardedAd CreateAndLoadRewardedAd(string unitId)
    {
        var ad = new RewardedAd();
        ad.Loaded += static () => Note("is ready");
        ad.Opening += static () => Note("begins");
        ad.FailedToShow += static () => Note("can't be shown now");
        ad.FailedToLoad += HandleRewardedAdFailedToLoad;
        ad.UserEarnedReward += HandleUserEarnedReward;
        ad.Closed += HandleRewardedAdClosed;
        _ = ad.Load(unitId);
        return ad;
    }

    /// <param name="watched">gives the reward</param>
    /// <param name="promise">says during the film what that is</param>
    public void ShowAd(Action watched, AdPromise promise = default)
    {
        if (rewardedAd is { IsLoaded: true } ready)
        {
            (pendingReward, AD_NO_FILL_COUNT) = (watched, 0);
            ready.Show(promise);
            return;
        }
        bool nothingToShow = AD_NO_FILL;
        if (!nothingToShow && rewardedAd is { HasFailed: false }) return;
        AD_NO_FILL = false;
        rewardedAd = CreateAndLoadRewardedAd(UnitId);
        if (nothingToShow) Refuse(watched);
    }

    private void Refuse(Action watched)
    {
        if (AD_NO_FILL_COUNT < MostRefusals)
        {
            AD_NO_FILL_COUNT++;
            GameUtils.Say("AD_LOAD_FAIL_NO_FILL");
            return;
        }
        AD_NO_FILL_COUNT = 0;
        watched();
    }

    private void HandleRewardedAdFailedToLoad(string reason)
    {
        Note("can't be loaded: " + reason);
        AD_NO_FILL |= reason.Contains(IAds.NoFill);
    }

    /// <summary>Once for each film.</summary>
    private void HandleUserEarnedReward()
    {
        if (pendingReward is not { } reward) return;
        (pendingReward, AD_NO_FILL_COUNT) = (null, 0);
        reward();
    }

    private void HandleRewardedAdClosed() => rewardedAd = CreateAndLoadRewardedAd(UnitId);

    private static void Note(string what) => World.Current.Log.Info("The film " + what);
}
