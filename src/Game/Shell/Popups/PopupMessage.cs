namespace Emberwild.Game;

/// <summary>A notice, or a question with two answers. It is closed before the answer runs, which may open the next one.</summary>
public partial class PopupMessage : ZelmarUI
{
    private Action? okAction, cancelAction;

    /// <summary>By which the guide knows a question that belongs to a mission. All others are the player's own.</summary>
    public string Topic { set => Frame.Name = value; }

    /// <summary>Going back is neither of the two answers: this happens instead.</summary>
    public Action? Stay { private get; set; }

    /// <param name="cancel">without it there is only one button</param>
    public void SetPopup(string message, Action? ok, Action? cancel) =>
        SetPopup(LocalizeText.Translate(cancel is null ? "UI/PopupMessage_Notice" : "UI/PopupMessage_Question"), message, ok, cancel);

    public void SetPopup(string title, string message, Action? ok, Action? cancel)
    {
        Frame.Title = title;
        TMPMessage.Text = message;
        (okAction, cancelAction) = (ok, cancel);
        BtnCancel.Active = cancel is not null;
        if (usualHeight > 0) Frame.Box = Frame.Box with { Size = new(Frame.Box.Size.X, usualHeight + MissingHeight) };
    }

    /// <summary>Of a message that is longer than most.</summary>
    private float MissingHeight => Math.Max(0, TMPMessage.Measure(Frame.Box.Size.X + TMPMessage.Box.Size.X).Y - usualHeight - TMPMessage.Box.Size.Y);

    public override void OnStart() => AudioController.Instance.PlayNews(ESound.message);

    /// <summary>Going back is a no, unless a no would cost something.</summary>
    public override void Back()
    {
        if (Stay is { } stay)
        {
            Close();
            stay();
        }
        else if (BtnCancel.Active) HandleBtnCancel();
        else Close();
    }

    public void HandleBtnOk()
    {
        Close();
        okAction?.Invoke();
    }

    public void HandleBtnCancel()
    {
        Close();
        cancelAction?.Invoke();
    }
}
