using Emberwild.Rig;

namespace Emberwild.Game.Tests;

public class PopupPictures
{
    private static readonly string Pictures = Path.Combine(Content.Assets, "../artifacts/pictures");

    private static UIManager UI => UIManager.Instance;
    private static string T(string key, params object?[] values) => LocalizeText.Format(key, values);

    private static readonly (string Name, Action Open)[] Popups =
    [
        ("notice", static () => UI.ShowPopupMessage(T("계정 인증 과정에서 문제가 발생 했습니다."))),
        ("question", static () => UI.ShowPopupMessage(T("GUEST_LOGOUT_NOTI"), null, static () => { })),
        ("buy", static () => { UI.ShowPopupMessageBuy(T("UI/PopupMessageBuy_Title"), T("MAX_GOLD_TOOLTIP"), LocalizeText.GetText("Item/NAME_520003"), 700003, 200, null, static () => { })!.Goods = "ShopGold2"; UI.ShowToast(T("MAX_GOLD_POPUP")); }),
        ("name", static () => UIManager.Open<PopupMessageChangeNickName>(PopupMessageChangeNickName.Template)!.SetPopup(T("닉네임 변경"), null, static () => { })),
        ("speech", static () => UIManager.Open<PopupMessageChangeSpeech>(PopupMessageChangeSpeech.Template)!.SetPopup(T("랭커가 되었을 시 보여줄 소감을 작성해보세요."), null, static () => { })),
        ("acquisition", static () => UI.OpenUIAcquision([new(700002, 12), new(700003, 250), new(101002, 1), new(761211, 2), new(301001, 1), new(321002, 1), new(705002, 40), new(706001, 3)], null)),
        ("download", static () => { var popup = UIManager.Open<UIAssetDownLoadPopup>(UIAssetDownLoadPopup.Template)!; popup.SetDownLabelToolTip(31_457_280); popup.OnClickDownLoad(); popup.SetCurrDownLoadLabel(31_457_280, 0.4f); }),
        ("help", static () => { UI.OpenContentsHelp(EContents.RiftDungeon); World.Current.Root.GetBelow<UIContentsHelpPopup>()!.OnClickRight(); }),
        ("now-open", static () => UIManager.Open<UIContentsOpenNotiPopup>(UIContentsOpenNotiPopup.Template)!.InitPage(EContents.Expedition)),
        ("dialogue", static () => UIManager.Open<UIDialogue>(UIDialogue.Template)!.Play(TutorialsData.Instance.GetStoryBookDialogue(632001)[0])),
        ("sleep", static () => SleepMode.Instance.Lock()),
        ("disconnect", static () => { UIManager.AllBlock(false); UI.OpenUIDisConnectNetwork(T("네트워크 연결이 끊어졌습니다. 연결 후 게임플레이를 시도해 주세요."), null); }),
    ];

    [Fact]
    public void Every_popup_opens_and_draws_in_both_languages()
    {
        using var backend = Backend.LocalBackend.InMemory();
        var computer = new Preferences();
        foreach (string known in (string[])["EWX_FIRST_TIME", "EWX_PolicyAgree", "SelectServerName"]) computer.Set(known, 1);
        backend.Connect(static answer => answer()).Accounts.SignInAnonymouslyAsync();
        using var player = NewGame.Start(backend, computer);
        player.Until(() => { using var e = player.World.Enter(); return ApplicationManager.Init; }, "the battle");
        player.Seconds(3);
        backend.Faults.ClockIsDown = true;
        foreach (string language in (string[])[Localization.Korean, Localization.English])
        {
            foreach (var (name, open) in Popups)
            {
                using (player.World.Enter())
                {
                    LocalizeText.SetLanguage(language);
                    open();
                }
                player.Seconds(1.2f);
                player.Picture(Path.Combine(Pictures, $"popup-{name}-{language[..2].ToLowerInvariant()}.png"));
                using var entered = player.World.Enter();
                SleepMode.Instance.Unlock();
                player.World.Root.GetBelow<PopupDisConnect>()?.Close();
                player.Seconds(0.5f);
                UIManager.CloseAll();
                player.Seconds(3);
            }
        }
    }
}
