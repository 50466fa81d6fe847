/*
 * Changes the player's name, for diamonds if she already has one. SetPopup shows what it will
 * cost. HandleBtnOk turns away what can be judged at once and leaves the popup open; Change asks
 * the server whether the name is taken, takes the payment, then writes and saves the name. End
 * closes the popup whatever came of that.
 */
namespace Emberwild.Game;

/// <summary>A new name for the player: the first is free, and no two players share one.</summary>
public sealed partial class PopupMessageChangeNickName : PopupMessageInputField
{
    private const int Shortest = 2, Longest = 8;

    /// <param name="answered">runs once she has tried</param>
    public static void Ask(Action answered) =>
        UIManager.Open<PopupMessageChangeNickName>(Template)?.SetPopup(LocalizeText.Translate("닉네임 변경"), answered, static () => { });

    private static User Player => UserData.Instance.ThisUser;
    /// <summary>
    /// Worked out anew at each use, so payment and log come before the name and the count change.
    /// </summary>
    private static int Cost => Player.IsNameless ? 0 : User.NamePrice;

    public override void SetPopup(string message, Action? ok, Action? cancel)
    {
        base.SetPopup(message, ok, cancel);
        portrait.Icon = PortraitsData.Instance.GetPortraitIconName(Player.PortraitID);
        (price.Currency, price.Amount) = Cost > 0 ? ("IconSmallDiamond01", (Words)Numbers.Whole(Cost)) : ("IconGift", T("UI/Common_Free"));
        // The paid text has its amount written into its key, while the button takes NamePrice:
        // both must change together.
        note.Text = LocalizeText.Translate(Cost > 0 ? "닉네임 변경은 다이아 1000개 소모됩니다." : "닉네임은 최초 1회만 무료로 변경됩니다.");
    }

    public override void HandleBtnOk()
    {
        string name = InputField.Text;
        if (!UserData.Instance.Spendable(ECurrency.Diamond, Cost)) GameUtils.Say("재화가 부족합니다.");
        else if (SettingData.Instance.GetStringFilter(name, out _)) GameUtils.Say("비속어 나 금지된 언어가 포함되어있습니다.");
        else if (!InputField.KnowsWhatFits()) return;
        else if (name.Length < Shortest)
        {
            InputField.Text = "";
            InputField.Focus();
            GameUtils.Say("UI/NickChangeHolder");
        }
        else Run(Change(name));
    }

    private Steps Change(string name)
    {
        // Blocks input while the server is asked, so that a second press can't start a second
        // change.
        UIManager.AllBlock(true);
        MiniLoading.Instance.ShowMiniLoading();
        var taken = BackendClient.Instance.CheckNickName(name);
        yield return taken;
        UIManager.AllBlock(false);
        MiniLoading.Instance.HideMiniLoading();

        // Not knowing counts as taken.
        if (taken is not { IsCompletedSuccessfully: true, Result: false }) End("중복아이디 존재");
        else if (Cost > 0 && !UserData.Instance.Spend(ECurrency.Diamond, Cost)) End("재화가 부족합니다.");
        else
        {
            if (Cost > 0) LogManager.Instance.UseItemLog(ECurrency.Diamond, Cost, EItemLogReason.D_CHANGE_NICKNAME);
            Player.Name = name;
            Player.ChangeNickNameCount++;
            UserData.Instance.SaveStep();
            RepresentData.Instance.SetMyRepresentInfo();
            End("변경 성공");
        }
    }

    /// <summary>
    /// A taken name ends here just as a success does, with OkAction run, so the caller must look at
    /// the player to learn which it was.
    /// </summary>
    private void End(string key)
    {
        Close();
        GameUtils.Say(key);
        OkAction?.Invoke();
    }
}
