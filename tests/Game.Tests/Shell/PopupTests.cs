/*
 * Opens popups from a table of named actions in Korean and English and saves a picture of each.
 * The actions reach the game through UIManager.Instance and World.Current, so a game has to be
 * running when they are called. The test of the table clears each popup away before the next one
 * opens. Two further tests open a page after a question and check that its button still answers
 * the question, just once.
 */
namespace Emberwild.Game.Tests;

/// <summary>Opens every popup and draws it. An error in the log, such as a missing picture or text, fails that.</summary>
public class PopupTests
{
    private static UIManager UI => UIManager.Instance;
    /// <summary>
    /// Looks the text up in the language of the moment, which is why the table calls it within its
    /// actions.
    /// </summary>
    private static string T(string key, params object?[] values) => LocalizeText.Format(key, values);

    /// <summary>
    /// A name becomes part of a file name, so two equal ones would overwrite each other's picture.
    /// The actions run when the test calls them, not when the table is built.
    /// </summary>
    private static readonly (string Name, Action Open)[] Popups =
    [
        ("notice", static () => UI.ShowPopupMessage(T("계정 인증 과정에서 문제가 발생 했습니다."))),
        ("question", static () => UI.ShowPopupMessage(T("GUEST_LOGOUT_NOTI"), null, static () => { })),
        ("dragons", static () =>
        {
            // The popup has to be open before its cards can be added.
            var popup = UI.ShowPopupMessageWithItem(T("CONFIRM_NEED_SAVE_DECK"), null, static () => { })!;
            foreach (string dragon in (string[])["ondro", "tori"]) popup.AddCharacterItem(new CardFace($"{dragon}_01", dragon, "A", "Water", "Dealer", 1, T("UI/Common_Lv", 12)));
        }),
        ("buy", static () =>
        {
            string sack = LocalizeText.GetText("Item/NAME_520003");
            var popup = UI.ShowPopupMessageBuy(T("UI/PopupMessageBuy_Title"), T("MAX_GOLD_TOOLTIP"), sack, 700003, 200, null, static () => { })!;
            popup.Goods = "ShopGold2";
            // The toast comes over the popup, so one picture shows both.
            UI.ShowToast(T("MAX_GOLD_POPUP"));
        }),
        ("name", static () => UIManager.Open<PopupMessageChangeNickName>(PopupMessageChangeNickName.Template)!.SetPopup(T("닉네임 변경"), null, static () => { })),
        ("speech", static () => UIManager.Open<PopupMessageChangeSpeech>(PopupMessageChangeSpeech.Template)!.SetPopup(T("랭커가 되었을 시 보여줄 소감을 작성해보세요."), null, static () => { })),
        ("acquisition", static () => UI.OpenUIAcquisition([new(700002, 12), new(700003, 250), new(101002, 1), new(761211, 2), new(301001, 1), new(321002, 1), new(705002, 40), new(706001, 3)], null)),
        ("character", static () => UIManager.Open(new Template("Character", CharacterPage))),
        ("download", static () =>
        {
            var popup = UIManager.Open<UIAssetDownLoadPopup>(UIAssetDownLoadPopup.Template)!;
            popup.SetDownLabelToolTip(31_457_280);
            // The download starts between the size and the progress, so the picture shows it at
            // 0.4 of the way.
            popup.OnClickDownLoad();
            popup.SetCurrDownLoadLabel(31_457_280, 0.4f);
        }),
        ("help", static () =>
        {
            UI.OpenContentsHelp(EContents.RiftDungeon);
            World.Current.Root.GetBelow<UIContentsHelpPopup>()!.OnClickRight();
        }),
        ("now-open", static () => UIManager.Open<UIContentsOpenNotiPopup>(UIContentsOpenNotiPopup.Template)!.InitPage(EContents.Expedition)),
        ("dialogue", static () => UIManager.Open<UIDialogue>(UIDialogue.Template)!.Play(TutorialsData.Instance.GetStoryBookDialogue(632001)[0])),
        ("sleep", static () => SleepMode.Instance.Lock()),
        ("disconnect", static () =>
        {
            // Under a block no window closes, so it is lifted before the lost connection is shown.
            UIManager.AllBlock(false);
            UI.OpenUIDisConnectNetwork(T("네트워크 연결이 끊어졌습니다. 연결 후 게임플레이를 시도해 주세요."), null);
        }),
    ];

    /// <summary>All that tells about a character, for a dragon of the player.</summary>
    private static Widget CharacterPage()
    {
        // Throws if the player has no dragon.
        var dragon = DragonsData.Instance.DragonObjectDic.Values.First();
        CharacterProperty about = new() { Box = Box.At(40, 90, 200, 130) };
        DragonPartsIcons parts = new() { Box = Box.At(40, 260, 290, 100) };
        ProgressBar bar = new() { Box = Box.At(40, 400, 290, 30) };
        Column gifts = new() { Gap = 8, Box = Box.At(660, 80, 568, 0) }, effects = new() { Gap = 7, Box = Box.At(40, 470, 584, 0) };
        about.SetProperty(dragon);
        parts.SetInfo(dragon);
        bar.SetValue(3, 10);
        // The dragon needs an entry of its own here; each of its gifts becomes a row.
        foreach (var gift in DragonsData.Instance.DragonLevelBuffInfoDic[dragon.Id])
        {
            var row = new CharacterLevelBuff { Box = Box.At(0, 0, 568, 84) };
            row.SetLvBuffInfo(dragon, gift);
            gifts.Children.Add(row);
        }
        // Takes the first three, or fewer if the list is shorter, so the column stays short.
        foreach (var buff in SkillsData.Instance.LIST_SHOW_BUFF_INFO.Take(3))
        {
            var row = new SkillBuffDesc { Box = Box.At(0, 0, 584) };
            row.SetBuffDesc(buff);
            effects.Children.Add(row);
        }
        // The background and its dimming come first, so the rest is drawn over them.
        return new Widget { Children = { new Place("Calm"), new Fill("dim"), about, parts, bar, gifts, effects } };
    }

    /// <summary>A fight that ends aside opens its page again, whatever the player is doing.</summary>
    [Fact]
    public void A_question_is_answered_once_although_a_page_has_opened_meanwhile()
    {
        using var visit = new Visit();
        int answers = 0;
        UI.ShowPopupMessage("?", () => answers++, static () => { });
        UIManager.Open(UIGameInfoPopup.Template, underTopbar: true);
        visit.Player.Seconds(1);
        visit.Tap("Ok");
        // Ok has run its action once and the question is gone, while the page opened after it
        // remains. The question has thus closed itself and not the newest window.
        Assert.Equal((1, 0, true), (answers, visit.Popups, visit.IsOpen(UIGameInfoPopup.Template)));
    }

    /// <summary>Every window closes itself, never what has come over it.</summary>
    [Fact]
    public void What_is_written_is_sent_away_although_a_page_has_opened_meanwhile()
    {
        using var visit = new Visit();
        int answers = 0;
        UIManager.Open<PopupMessageChangeSpeech>(PopupMessageChangeSpeech.Template)!.SetPopup("?", null, () => answers++);
        UIManager.Open(UIGameInfoPopup.Template, underTopbar: true);
        visit.Player.Seconds(1);
        // In this popup Cancel runs the third argument of SetPopup, so the count goes up through
        // this button.
        visit.Tap("Cancel");
        Assert.Equal((1, 0, true), (answers, visit.Popups, visit.IsOpen(UIGameInfoPopup.Template)));
    }

    [Fact]
    public void Every_popup_opens_and_draws_in_both_languages()
    {
        using var home = new Home();
        var player = home.Player;
        foreach (string language in (string[])[Localization.Korean, Localization.English])
        {
            foreach (var (name, open) in Popups)
            {
                // Set before open, since the texts are fetched as the popup is filled.
                LocalizeText.SetLanguage(language);
                // Otherwise the one about a lost connection closes by itself.
                player.Backend!.Faults.ClockIsDown = name == "disconnect";
                open();
                // Lets the popup finish coming in before it is drawn.
                player.Seconds(1.2f);
                // The first two letters of the language tell the two pictures of a popup apart, so
                // they have to differ.
                player.Picture(Content.Picture($"popup-{name}-{language[..2].ToLowerInvariant()}.png"));
                // The same clearing up follows every popup, whether it needs it or not: the clock
                // returns, sleep mode ends and a connection notice is closed if there is one.
                // CloseAll takes the rest. What stayed open would show in the next picture.
                player.Backend!.Faults.ClockIsDown = false;
                SleepMode.Instance.Unlock();
                player.World.Root.GetBelow<PopupDisConnect>()?.Close();
                player.Seconds(0.5f);
                UIManager.CloseAll();
                // Gives toasts and closing windows time to vanish.
                player.Seconds(3);
            }
        }
    }
}
