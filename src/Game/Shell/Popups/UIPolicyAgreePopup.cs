/*
 * Lets the game begin once both boxes are ticked. InitPage shows the agreement and sets the start
 * button; the two read buttons swap in a document, and OnClickDocumentOk swaps back. OnClickOk
 * reports the consent through AgreeCB and closes. While enabled, the popup hears the keys itself,
 * through a subscription that WhenDisabled takes back.
 */
namespace Emberwild.Game;

/// <summary>The terms and the privacy notice. The game begins when both are ticked; there is no other way on.</summary>
public sealed partial class UIPolicyAgreePopup : ZelmarUI
{
    public Action<bool>? AgreeCB { get; set; }

    protected override void WhenEnabled() => World.Input.KeyPressed += Answer;
    protected override void WhenDisabled() => World.Input.KeyPressed -= Answer;

    /// <summary>The game's back key doesn't work before it has begun.</summary>
    private void Answer(Key key)
    {
        // With another popup open, Escape goes to that one and Enter does nothing. In the
        // document's case below, "or" belongs to the pattern, so both keys need the document to be
        // shown.
        if (UIManager.Instance.ExistStackUI)
        {
            if (key is Key.Escape) UIManager.Back();
        }
        else if (DocumentContent.Active && key is Key.Escape or Key.Enter) OnClickDocumentOk();
        else if (key is Key.Enter) BtnGameStart.Press();
        else if (key is Key.Escape) GameUtils.Ask(LocalizeText.Translate("UI/PolicyAgree_Leave"), ApplicationManager.QuitApp);
    }

    public void InitPage()
    {
        ShowPage(null);
        // No box has been switched yet, so the button's state must be set here once.
        RefreshStartButton();
    }

    public void RefreshStartButton() => BtnGameStart.Disabled = !CheckPolicy.IsOn || !CheckPersonal.IsOn;

    private void ShakeOpenBoxes()
    {
        // Parent is the line that Row has put the box in, so the whole line plays it.
        foreach (var box in (SwitchButton[])[CheckPolicy, CheckPersonal]) if (!box.IsOn) box.Parent!.Play("shortage");
        GameUtils.Say("UI/PolicyAgree_TickBoth");
    }

    public void OnClickShowPolicy() => ShowPage(PolicyDocument.Terms);
    public void OnClickShowPersonal() => ShowPage(PolicyDocument.Privacy);

    /// <summary>Back from a document.</summary>
    public void OnClickDocumentOk() => ShowPage(null);

    public void OnClickOk()
    {
        if (BtnGameStart.Disabled) return;
        AgreeCB?.Invoke(true);
        Close();
    }

    private void ShowPage(PolicyDocument? document)
    {
        AgreeContent.Active = document is null;
        DocumentContent.Active = document is not null;
        // Not waited for: the page is up while its text may still be loading.
        if (document is not null) _ = DocumentContent.Show(document);
    }
}
