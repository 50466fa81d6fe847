/*
 * Turns a film or diamonds into running time for one Boost and lets the battle know. Both ways,
 * OnAdRewarded and OnClickDia, end in Begin, which has the battle check the boost again and then
 * redraws the page. InitPage reads its state afresh from the boost, so it serves at the start,
 * after a gain and as the countdown's callback.
 */
namespace Emberwild.Game;

/// <summary>Sells one of the two helps for the battle: for a film, for diamonds, or for good in the shop.</summary>
/// <param name="name">in the keys of its texts</param>
public sealed partial class UIConveniencePopup(Boost boost, string name) : ZelmarUI
{
    /// <summary>The question before a film.</summary>
    public const string Film = nameof(Film);

    private const int SpeedGain = 100;

    /// <summary>
    /// Null while there is no game or no battle screen; Begin then just redraws the page.
    /// </summary>
    private static UIGame? Battle => GameManager.InstanceOrNone?.RefUIGame;

    public override void OnPreStart()
    {
        remainTime.Add(new Countdown(() => boost.EndTime, InitPage, _ => UIUtils.GetRemainTimeText(boost.Left.Ticks)));
        InitPage();
    }

    /// <summary>Nobody who has it for good needs an offer.</summary>
    public override void OnStart() { if (boost.IsForGood) Close(); }

    private void InitPage()
    {
        bool runs = boost.Left > TimeSpan.Zero;
        // Counts only together with runs: with no time left neither row is marked, and rest is
        // hidden in whichever row it was put.
        bool byFilm = boost.IsByFilm;
        rest.Active = runs;
        rest.PutInto(byFilm ? film : bought, -1);
        foreach (var (row, title, isTaken) in ((Panel, Label, bool)[])[(film, filmTitle, runs && byFilm), (bought, boughtTitle, runs && !byFilm)])
        {
            row.Sprite = isTaken ? "ListRowSelected" : "ListRow";
            title.At(122, isTaken ? 36 : 52, 0, 184);
        }
        // Diamonds are locked while time is left, whichever way it was got.
        if (runs) price.SetLock("");
        else price.SetCost(ECurrency.Diamond, Boost.Price);
    }

    private void OnClickDia()
    {
        // If Buy returns false, neither the battle nor the page is touched.
        if (boost.Buy()) Begin();
    }

    private void OnClickAds()
    {
        string question = boost == Boost.GameSpeed
            ? LocalizeText.Format("CONFIRM_SHOW_AD_SPEED_UP", Boost.ForFilm.TotalMinutes, SpeedGain)
            : LocalizeText.Format("CONFIRM_SHOW_AD_AUTO_ATTACK", Boost.ForFilm.TotalMinutes);
        // With exactly ForFilm left the extra line stays away; it takes more than that.
        if (boost.Left > Boost.ForFilm) question += "\n" + LocalizeText.Translate("UI/Boost_Replaces");
        UIManager.Instance.ShowPopupMessage(question, ShowAd, static () => { }, Film);
    }

    private void ShowAd() => ZelmarAdmob.Instance.ShowAd(OnAdRewarded, new(boost == Boost.GameSpeed ? "IconSpeed" : "IconAuto", Text("Ad")));

    private void OnAdRewarded()
    {
        boost.Earn();
        Begin();
    }

    private void Begin()
    {
        if (boost == Boost.GameSpeed)
        {
            Battle?.CheckGameSpeed();
            Battle?.SetGameSpeed();
        }
        else Battle?.CheckAutoAttack();
        InitPage();
    }

    private static void OnClickPackage()
    {
        UIManager.CloseAll();
        ShortcutManager.Instance.GotoShop(ShortcutManager.PackageTab);
    }
}
