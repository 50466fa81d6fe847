/*
 * Asks for consent before a kind of egg is set to hatch by itself, or before that is switched off.
 * Build makes the popup, OnPush offers a default, and SetAutoEggID can put another kind in its
 * place. The id waits in autoEggId until OnClickOk hands it to AutoHatcher; Cancel just closes.
 * SetAutoEggID uses frame and agree, so it can run only after Build.
 */
namespace Emberwild.Game;

/// <summary>Asks whether a kind of egg shall hatch by itself from now on, or none any more.</summary>
public sealed class UIAutoHatching : ZelmarUI
{
    public static readonly Template Template = new(nameof(UIAutoHatching), static () => new UIAutoHatching().Build());

    private readonly Picture icon = new Picture().At(190, 108, 110);
    private readonly Widget picture = new();
    private readonly Label tmpToolTip = new("heading") { Wraps = true, LineHeight = 29, Align = 0.5f };
    private readonly Row answers = new() { Gap = 10, Along = 0.5f };
    private PopupFrame frame = null!;
    private ActionButton agree = null!;
    private int autoEggId;

    private PopupGround Build()
    {
        picture.Children.Add(
        [
            new Glow("#6BE3B6", 0.7f).Around(190, 112, 90, 80), icon, new Picture("HudMedalGold").At(238, 148, 46), new Picture("IconAuto").At(238, 147, 28),
        ]);
        answers.Children.Add(
        [
            new ActionButton(Look.Blue, T("UI/Common_Cancel"), name: "Cancel") { Do = Close, Box = Box.At(0, 0, 148, 54) },
            agree = new ActionButton(Look.Gold, T("UI/AutoHatching_Ok"), name: "Ok") { Do = OnClickOk, Box = Box.At(0, 0, 172, 54) },
        ]);
        return new(this, frame = new PopupFrame(T("UI/AutoHatching_Title"), 380, 330) { Children = { picture, tmpToolTip, answers } });
    }

    /// <summary>Whoever comes without an egg in mind is offered the kind she has most of, or to stop.</summary>
    public override void OnPush() =>
        SetAutoEggID(UserData.Instance.AutoHatching ? 0 : Hatchery.Commonest);

    /// <param name="eggId">0 switches it off.</param>
    public void SetAutoEggID(int eggId)
    {
        autoEggId = eggId;
        var egg = ItemsData.Instance.ItemEggInfoDic.GetValueOrDefault(eggId);
        picture.Active = egg is not null;
        icon.Sprite = egg?.LargeIcon ?? "";
        // With an egg it asks to switch on, without one to switch off, and if nothing is on
        // either, it shows the text for an empty basket.
        tmpToolTip.Words = T(egg is not null ? "자동 부화를 설정합니다." : UserData.Instance.AutoHatching ? "자동 부화를 해제합니다." : "UI/Incubation_Empty");
        // In that last case there is nothing to agree to, so only Cancel stays.
        agree.Active = egg is not null || UserData.Instance.AutoHatching;
        float high = egg is null ? 200 : 330;
        frame.Box = Box.Centre(380, high, 0, 12);
        // The text starts 148 above the foot: at 182 in the high frame, below the picture, and at
        // 52 in the low one.
        tmpToolTip.Box = Box.At(24, high - 148, 332, 66);
        answers.Box = Box.AcrossFoot(20, 54);
    }

    private void OnClickOk()
    {
        // Comes before TellChange, so that the screens refreshed there show the state after the
        // choice.
        AutoHatcher.Instance.Choose(autoEggId);
        Close();
        UIIncubation.TellChange();
    }
}
