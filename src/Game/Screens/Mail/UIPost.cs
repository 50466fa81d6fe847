/*
 * Runs the mailbox while it is open. OnPreStart sets the figure's pose and starts a check every
 * half second, which redraws when the number of letters has changed. Opening goes through Open, or
 * through ReceiveProduct for shop letters, and a success ends in RefreshNoChangePos. The field
 * shown holds the count drawn last and ties the check to the redraw.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>The letters that wait for the player, opened one by one or all together.</summary>
public sealed partial class UIPost : ZelmarUI
{
    /// <summary>
    /// Just the second number of the counter; nothing in this class limits the list to it.
    /// </summary>
    private const int Usual = 100;
    private const float ClosingUp = 0.25f;

    /// <summary>
    /// No count can equal -1, so the first check draws even an empty mailbox.
    /// </summary>
    private int shown = -1;

    private static PostData Posts => PostData.Instance;

    public override void OnPreStart()
    {
        jebi.ChangeCommonSpineAsset("jebi_03", Posts.Count > 0 ? "idle" : Sleeper.Animation);
        if (Posts.Count > 0) jebi.Arrived += jebi.PoseAnimation;
        mListView.SetItems(Posts.GetListPostBox());
        Repeat(0.5f, FollowMailbox);
    }

    /// <summary>Letters come while the player looks, and old ones are thrown away.</summary>
    private void FollowMailbox()
    {
        if (shown != Posts.Count) RefreshNoChangePos();
    }

    private void RefreshNoChangePos()
    {
        var list = mListView.DataList;
        // The view's own list is refilled in place, followed by Refresh instead of a new SetItems.
        list.Clear();
        list.AddRange(Posts.GetListPostBox());
        mListView.Refresh();
        // Needs the old count, so it stands before the next line. The first draw comes from -1 and
        // skips it, since OnPreStart has already set the pose.
        if (shown == 0 && Posts.Count > 0) WakeUp();
        shown = Posts.Count;
        bool any = shown > 0;
        (mPostObject.Active, mEmptyObject.Active, allRecvBtn.Disabled) = (any, !any, !any);
        mPostRemainCount.Text = any ? $"<color=#34FF00>{list.Count}</color> / {Usual}" : $"0 / {Usual}";
    }

    /// <summary>The first letter is there.</summary>
    private void WakeUp()
    {
        jebi.ChangeCommonSpineAsset("jebi_03", "idle");
        jebi.PoseAnimation();
    }

    private void OnClickRecv(Post post)
    {
        if (!post.IsValid)
        {
            RefreshNoChangePos();
            UIManager.Instance.ShowToast(LocalizeText.Translate("유효하지않은 우편입니다."));
            return;
        }
        // Noted before opening, while the letter is still in the list.
        int place = mListView.DataList.IndexOf(post);
        bool opened = post.Kind == EPostType.Shop ? Posts.ReceiveProduct(post) : Open([post]);
        if (!opened)
        {
            GameUtils.Refuse("UI/Post_Unknown");
            return;
        }
        if (post.Kind == EPostType.Shop) UIManager.WhenSaved(static () => { });
        CloseUp(place);
    }

    /// <summary>Whole packages and treasures of the rift are worth a look of their own.</summary>
    private void OnClickAllRecv()
    {
        var letters = Posts.GetListPostBox().FindAll(static post => post.Kind is not (EPostType.Shop or EPostType.RelicRankBox));
        // One opened letter is enough for success. Otherwise the message depends on whether the
        // filter left any letters to try.
        if (Open(letters)) RefreshNoChangePos();
        else GameUtils.Refuse(letters.Count > 0 ? "UI/Post_Unknown" : "UI/Post_OneByOne");
    }

    private bool Open(IEnumerable<Post> posts)
    {
        var gains = Posts.Receive(posts, out int opened);
        if (opened == 0) return false;
        jebi.PoseAnimation();
        // The number is passed on only for several letters; a single one gives 0.
        UIManager.WhenSaved(() => UIManager.Instance.OpenUIAcquisition(gains, null, opened > 1 ? opened : 0));
        return true;
    }

    /// <summary>The letters below move up into the free place.</summary>
    private void CloseUp(int place)
    {
        RefreshNoChangePos();
        // After the refresh, the next letter has taken the free index. With place 2 of five
        // letters, the rows now at 2 and 3 start 84 + 8 = 92 lower and slide up.
        foreach (var post in mListView.DataList.Skip(place))
        {
            // Letters without a row on screen have nothing to move.
            if (mListView.FindItemView(post) is not { } row) continue;
            // Ends a slide still running from the letter opened before, which would pull against
            // the new one.
            row.StopMotions();
            row.Position = new Vector2(0, mListView.CellSize.Y + mListView.Spacing.Y);
            row.MoveTo(default, ClosingUp).Ease(Ease.OutCubic);
        }
    }
}
