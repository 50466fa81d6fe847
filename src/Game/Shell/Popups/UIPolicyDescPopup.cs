namespace Emberwild.Game;

/// <summary>One of the two documents, to be read again.</summary>
public sealed partial class UIPolicyDescPopup : ZelmarUI
{
    public void LoadPolicy() => _ = page.Show(PolicyDocument.Terms);
    public void LoadPersonal() => _ = page.Show(PolicyDocument.Privacy);
    public void OnClickOk() => Close();
}
