/*
 * Gives popups with a text field their shared course: SetPopup takes the message and both actions,
 * OnStart readies the field, and an answer or going back ends it. A derived class builds the three
 * controls and decides in HandleBtnOk what becomes of the text.
 */
namespace Emberwild.Game;

/// <summary>A popup in which the player writes something.</summary>
public abstract class PopupMessageInputField : ZelmarUI
{
    private Action? cancelAction;

    protected Label TMPMessage { get; set; } = null!;
    protected TextField InputField { get; set; } = null!;
    protected Button BtnCancel { get; set; } = null!;
    protected Action? OkAction { get; private set; }

    /// <summary>She can write at once.</summary>
    public override void OnStart()
    {
        AudioController.Instance.PlaySound(ESound.message);
        // Submitting in the field does the same as the Ok button.
        InputField.Submit = HandleBtnOk;
        InputField.Focus();
    }

    public virtual void SetPopup(string message, Action? ok, Action? cancel)
    {
        TMPMessage.Text = message;
        (OkAction, cancelAction) = (ok, cancel);
        BtnCancel.Active = cancel is not null;
    }

    public abstract void HandleBtnOk();

    /// <summary>Going back is a no.</summary>
    public override void Back() => HandleBtnCancel();

    public void HandleBtnCancel()
    {
        Close();
        cancelAction?.Invoke();
    }
}
