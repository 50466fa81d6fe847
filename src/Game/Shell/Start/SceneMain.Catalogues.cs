/*
 * Finds out what content is missing, asks the player once for all of it and downloads it label by
 * label. The sum of the sizes decides whether the popup opens at all; its Accepted flag then
 * starts the loop. Download reports the share of the running label, and only after it has ended is
 * that label's size counted as done.
 */
namespace Emberwild.Game;

public sealed partial class SceneMain
{
    private static readonly string[] Labels = ["monster", "dragon", "vfxprefab", "vfxbuff", "ui", "waveScript", "csvdata", "promotionimg"];

    /// <summary>Downloads what is missing, if the player agrees. Whatever doesn't arrive whole can be asked for again.</summary>
    private Steps UpdateCatalogs()
    {
        if (World.Find<IContentCatalogue>() is not { } catalogue) yield break;
        var sizes = new Dictionary<string, long>();
        yield return Wait.For(Insist(async () =>
        {
            // Insist runs the whole loop again after a failure, and setting by key overwrites
            // sizes from the earlier round, where Add would throw.
            foreach (string label in Labels) sizes[label] = await catalogue.GetDownloadSizeAsync(label);
        }));
        if (sizes.Values.Sum() <= 0) yield break;

        UIAssetDownLoadPopup? popup;
        while ((popup = UIManager.Open<UIAssetDownLoadPopup>(UIAssetDownLoadPopup.Template, onStack: false)) is null) yield return null;
        popup.SetDownLabelToolTip(sizes.Values.Sum());
        yield return Wait.Until(() => popup.Accepted);
        foreach (var (label, size) in sizes)
        {
            yield return Wait.For(Download(catalogue, label, size, popup));
            popup.SetCurrDownLoadPartDone(size);
        }
        popup.Close();
    }

    private static Steps Download(IContentCatalogue catalogue, string label, long size, UIAssetDownLoadPopup popup)
    {
        // A label of size 0 is passed over. After a failure OK leads back here and the same label
        // is asked for again; cancelling quits.
        while (size > 0)
        {
            var download = catalogue.DownloadAsync(label, share => popup.SetCurrDownLoadLabel(size, share));
            yield return download;
            if (download.IsCompletedSuccessfully) yield break;
            World.Current.Log.Warn($"Downloading {label} failed: {download.Exception?.InnerException?.Message}");
            yield return Wait.For(Ask(LocalizeText.Translate("UI/AssetDownload_Failed"), static () => { }, ApplicationManager.QuitApp));
        }
    }
}
