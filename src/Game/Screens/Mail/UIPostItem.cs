/*
 * Shows one letter and passes a press on its button to ClickItemCB. UpdateScrollViewItem puts a
 * letter in POST_INSTANCE and redraws the row; the button and the countdown read that property
 * when they need it, so one row can serve one letter after another. ShowRest turns the countdown's
 * text into what the label says and picks its colour.
 */
namespace Emberwild.Game;

/// <summary>A letter in the list: who it is from, what is in it, and how long it is kept. 850 x 84.</summary>
public sealed class UIPostItem : Panel, IScrollViewItem<Post>
{
    private readonly Picture mPostImg = new Picture().At(42, 41, 54);
    private readonly Label mTitleLabel = new Label("label").At(84, 26, 0, 430), mDescLabel = new("body") { LineHeight = 19, Box = Box.At(84, 38, 430, 40) };
    private readonly Label mRestDateLabel = new Label("labelSmall").At(554, 41, 0, 84);
    private readonly UIRewardItem refRewardItem = new("Reward") { Box = Box.At(640, 9, 66, 66) };
    private readonly Countdown mailExpiryCountdown;

    public UIPostItem() : base("ListRow", nameof(UIPostItem))
    {
        // The end is asked for through a function, so the countdown follows the current letter.
        // KeptUntil is in ticks.
        mailExpiryCountdown = new Countdown(() => new DateTime(POST_INSTANCE.KeptUntil), null, ShowRest);
        mRestDateLabel.Add(mailExpiryCountdown);
        Children.Add(
        [
            mPostImg, mTitleLabel, mDescLabel, new Picture("IconClock").At(536, 41, 24), mRestDateLabel, refRewardItem,
            new ActionButton(Look.Green, T("UI/Common_Collect"), name: "Collect")
            {
                Do = () => ClickItemCB?.Invoke(POST_INSTANCE), Box = Box.At(720, 15, 118, 52),
            },
        ]);
    }

    /// <summary>
    /// Starts as a blank letter, so the countdown and the button have one to read before the first
    /// update.
    /// </summary>
    public Post POST_INSTANCE { get; private set; } = new();
    public Action<Post>? ClickItemCB { get; init; }

    public void UpdateScrollViewItem(Post data, bool selected)
    {
        POST_INSTANCE = data;
        (mTitleLabel.Text, mDescLabel.Text) = (data.Title, data.Desc);
        mPostImg.Sprite = UISpriteName.GetMailSlotIcon(data.Kind);
        // A shop letter stands for a package and gets its own picture; others show their reward
        // and count.
        if (data.Kind == EPostType.Shop) refRewardItem.ShopPackageToolSet();
        else refRewardItem.SetItemInfo(data.Reward.Id, data.Reward.Count);
        // Comes after POST_INSTANCE is set, because the countdown takes its end from there.
        mailExpiryCountdown.Restart();
    }

    /// <summary>On its last day the time turns red.</summary>
    private string ShowRest(string time)
    {
        // Paid letters show a fixed text in place of the time.
        if (POST_INSTANCE.IsPaid)
        {
            mRestDateLabel.Colour = "good";
            return LocalizeText.Translate("UI/Post_Stays");
        }
        var left = new TimeSpan(POST_INSTANCE.KeptUntil - ServerTime.Now.Ticks);
        // With 23 hours left it is "bad", with 24 or more "warn". At zero or below, dashes replace
        // the time.
        mRestDateLabel.Colour = left.TotalDays < 1 ? "bad" : "warn";
        return left > TimeSpan.Zero ? time : "--";
    }
}
