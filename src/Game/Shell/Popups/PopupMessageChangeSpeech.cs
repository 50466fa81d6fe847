/*
 * Shows and replaces the words the player has for one kind of ranking. SetPopup looks up the
 * present ones and shrinks the frame if there are none; HandleBtnOk stores new ones, then closes.
 */
namespace Emberwild.Game;

/// <summary>What the player says when she stands among the best.</summary>
public sealed partial class PopupMessageChangeSpeech : PopupMessageInputField
{
    /// <summary>
    /// Must be set before SetPopup, which looks the words up by it; HandleBtnOk stores under it
    /// too.
    /// </summary>
    public ERankingType SELECT_RANKING_TYPE { get; set; }

    public override void SetPopup(string message, Action? ok, Action? cancel)
    {
        base.SetPopup(message, ok, cancel);
        string speech = RepresentData.Instance.RepresentInfo.SpeechDic.GetValueOrDefault(SELECT_RANKING_TYPE, "");
        current.Text = speech;
        current.Active = speech.Length > 0;
        frame.Box = Box.Centre(Wide, current.Active ? High : High - ForCurrent, 0, 12);
    }

    /// <summary>Nothing written changes nothing.</summary>
    public override void HandleBtnOk()
    {
        if (!InputField.KnowsWhatFits()) return;
        string speech = InputField.Text;
        if (speech.Length > 0)
        {
            RepresentData.Instance.SetMySpeech(SELECT_RANKING_TYPE, speech);
            RepresentData.Instance.SetMyRepresentInfo();
        }
        Close();
        if (speech.Length > 0) OkAction?.Invoke();
    }
}
