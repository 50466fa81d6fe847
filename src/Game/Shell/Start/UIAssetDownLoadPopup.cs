/*
 * Keeps the figures behind the progress bar. The total has to be set first, finished parts add up
 * in downloadedBytes, and the running part is only added for display, never stored.
 */
namespace Emberwild.Game;

/// <summary>Asks before something is downloaded, and shows how much has arrived.</summary>
public sealed partial class UIAssetDownLoadPopup : ZelmarUI
{
    private long total, downloadedBytes;

    public bool Accepted { get; private set; }

    public void SetDownLabelToolTip(long bytes)
    {
        total = bytes;
        TMPDownLoadSize.Text = LocalizeText.Format("UI/AssetDownload_Question", Size(bytes));
    }

    public void OnClickDownLoad()
    {
        Accepted = true;
        ButtonObject.Active = false;
        SizeInfoObject.Active = true;
        SetCurrDownLoadLabel(0, 0);
    }

    public void OnClickClose() => ApplicationManager.QuitApp();

    /// <summary>One part is here.</summary>
    public void SetCurrDownLoadPartDone(long bytes)
    {
        downloadedBytes += bytes;
        // Zero bytes of a next part redraw the bar with the finished parts alone.
        SetCurrDownLoadLabel(0, 0);
    }

    /// <summary>So much of the next part is here.</summary>
    public void SetCurrDownLoadLabel(long bytes, float fraction)
    {
        // With 10 MB finished and half of a 20 MB part here, now is 20 MB; of a total of 40 MB the
        // bar shows 0.5.
        double now = downloadedBytes + (double)bytes * fraction;
        // At least 1, so that a total of 0 doesn't divide by zero.
        bar.Value = (float)(now / Math.Max(1, total));
        TMPCurrDownLoadSize.Text = LocalizeText.Format("UI/AssetDownload_Progress", Size(now), Size(total));
    }

    private static string Size(double bytes) => $"{(bytes / (1 << 20)).ToString("F2", Numbers.Culture)} MB";
}
