namespace Emberwild.Game;

/// <summary>
/// Somebody without an adventure has a backup: she goes on with it, or begins anew. If she has one that can't be read,
/// it is tried again instead. Whoever was promised a backup may also stay with what was saved before it.
/// </summary>
public sealed class UICloudDataLoadOnSignIn : ZelmarUI
{
    public static readonly Template Template = new(nameof(UICloudDataLoadOnSignIn), static () => new UICloudDataLoadOnSignIn().Build());

    private static BackendClient Client => BackendClient.Instance;

    private readonly SaveGameData DataForLoad = new(528, 162, 50) { Box = Box.At(36, 50, 528, 372) };
    private readonly Label question = new Label("heading", T("UI/CloudSignIn_Question")).At(300, 448, 0.5f, 540);
    private ActionButton without = null!;

    private PopupGround Build() => new(this, new PopupFrame(T("UI/CloudSignIn_Title"), 600, 580)
    {
        Box = Box.Centre(600, 580, 0, 28),
        Children =
        {
            DataForLoad, question,
            (without = new ActionButton(Look.Blue, T("UI/CloudSignIn_New"), "IconEgg", "BeginAnew") { Do = GoWithout, Box = Box.At(36, 474, 210, 62) }),
            new ActionButton(Look.Gold, T("UI/CloudSignIn_Ok"), "IconRefresh", "CarryOn") { Do = HandleBtnLoad, Box = Box.At(260, 474, 304, 62) },
            new Label("caption", T("UI/CloudSignIn_Keeps")).At(300, 556, 0.5f, 540),
        },
    });

    protected override void WhenEnabled() => World.Input.KeyPressed += Answer;
    protected override void WhenDisabled() => World.Input.KeyPressed -= Answer;

    /// <summary>The game's back key doesn't work before it has begun. It is no answer: what was promised is offered again.</summary>
    private void Answer(Key key)
    {
        if (key is not Key.Escape || !World.Input.Enabled) return;
        Client.LeaveCloudSave(forGood: false);
        Close();
    }

    public void SetInfo()
    {
        DataForLoad.Show(Client.GetCachedCloudSaveSummary());
        if (BackendClient.IsLost) (question.Words, without.Text, without.Icon) = (T("UI/CloudSignIn_Lost"), T("UI/CloudSignIn_Again"), "");
        else
        {
            if (!Client.IsNewcomer) (without.Text, without.Icon) = (T("UI/CloudSignIn_Earlier"), "");
            DataForLoad.Turned = ShowQuestion;
            ShowQuestion();
        }
    }

    private void ShowQuestion() => (question.Words, question.Colour) = (T(!Client.ShowsPromisedBackup ? "UI/CloudSignIn_Question"
        : Client.IsPromiseOvertaken ? "UI/CloudSignIn_Overtaken" : "UI/CloudSignIn_Promised"), null);

    private void GoWithout()
    {
        if (!BackendClient.IsLost) Client.LeaveCloudSave(forGood: true);
        Close();
    }

    private void HandleBtnLoad() => Run(BackupLoading.Load(trouble =>
    {
        question.Words = Words.From(() => LocalizeText.Translate(trouble));
        question.Colour = "bad";
    }));
}
