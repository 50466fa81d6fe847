namespace Emberwild.Game;

/// <summary>
/// Somebody without an adventure has a backup: she goes on with it, or begins anew. If she has one that can't be read,
/// it is tried again instead.
/// </summary>
public sealed class UICloudDataLoadOnSignIn : ZelmarUI
{
    public static readonly Template Template = new(nameof(UICloudDataLoadOnSignIn), static () => new UICloudDataLoadOnSignIn().Build());

    private readonly SaveGameData DataForLoad = new(528, 162, 50) { Box = Box.At(36, 50, 528, 372) };
    private readonly Label question = new Label("heading", T("UI/CloudSignIn_Question")).At(300, 448, 0.5f, 540);
    private ActionButton without = null!;

    private PopupGround Build() => new(this, new PopupFrame(T("UI/CloudSignIn_Title"), 600, 580)
    {
        Box = Box.Centre(600, 580, 0, 28),
        Children =
        {
            DataForLoad, question,
            (without = new ActionButton(Look.Blue, T("UI/CloudSignIn_New"), "IconEgg", "BeginAnew") { Do = Close, Box = Box.At(36, 474, 210, 62) }),
            new ActionButton(Look.Gold, T("UI/CloudSignIn_Ok"), "IconRefresh", "CarryOn") { Do = HandleBtnLoad, Box = Box.At(260, 474, 304, 62) },
            new Label("caption", T("UI/CloudSignIn_Keeps")).At(300, 556, 0.5f, 540),
        },
    });

    protected override void WhenEnabled() => World.Input.KeyPressed += Answer;
    protected override void WhenDisabled() => World.Input.KeyPressed -= Answer;

    /// <summary>The game's back key doesn't work before it has begun.</summary>
    private void Answer(Key key)
    {
        if (key is Key.Escape && World.Input.Enabled) Close();
    }

    public void SetInfo()
    {
        DataForLoad.Show(BackendClient.Instance.GetCachedCloudSaveSummary());
        if (BackendClient.IsLost) (question.Words, without.Text, without.Icon) = (T("UI/CloudSignIn_Lost"), T("UI/CloudSignIn_Again"), "");
    }

    private void HandleBtnLoad() => Run(BackupLoading.Load(trouble =>
    {
        question.Words = Words.From(() => LocalizeText.Translate(trouble));
        question.Colour = "bad";
    }));
}
