namespace Emberwild.Game;

/// <summary>One film. It is loaded, shown once, and makes room for the next.</summary>
public sealed class RewardedAd
{
    public event Action? Loaded, Opening, FailedToShow, UserEarnedReward, Closed;
    public event Action<string>? FailedToLoad;

    public bool IsLoaded { get; private set; }

    /// <summary>It won't ever be loaded.</summary>
    public bool HasFailed { get; private set; }

    public async Task Load(string unit)
    {
        try { await World.Current.Get<IServices>().Ads.LoadAsync(unit); }
        catch (ServiceException e)
        {
            HasFailed = true;
            FailedToLoad?.Invoke(e.Message);
            return;
        }
        IsLoaded = true;
        Loaded?.Invoke();
    }

    /// <param name="promise">what the viewer gets for it</param>
    public void Show(AdPromise promise)
    {
        if (UIManager.Open<UIVillageNews>(UIVillageNews.Template) is not { } film)
        {
            FailedToShow?.Invoke();
            return;
        }
        IsLoaded = false;
        film.SetInfo(promise, End);
        Opening?.Invoke();
    }

    private void End(bool seen)
    {
        if (seen) UserEarnedReward?.Invoke();
        Closed?.Invoke();
    }
}

/// <summary>What stands below a film: the picture and the name of the reward. None leaves the place empty.</summary>
public readonly record struct AdPromise(string Icon, Words Text);
