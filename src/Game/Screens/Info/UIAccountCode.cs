namespace Emberwild.Game;

/// <summary>Shows how to carry on on another computer, and the code for that. When its time is over, a new one comes.</summary>
public sealed class UIAccountCode : ZelmarUI
{
    public static readonly Template Template = new(nameof(UIAccountCode), static () => new UIAccountCode().Build());

    private readonly CodeTiles tiles = new(340, 216, "Letters");
    private readonly Label left = new("label") { Colour = "warn" };
    private readonly ActionButton copy = new(Look.Blue, T("UI/Common_Copy"), name: "Copy") { Disabled = true, Box = Box.At(120, 384, 200, 58) };
    private readonly Panel time = new("SubTab") { Active = false, Box = Box.Around(340, 321, 190, 34) };
    private Countdown countdown = null!;
    private DateTime end;
    private string letters = "";

    private PopupGround Build()
    {
        copy.Do = () => World.Get<SystemInfo>().Clipboard = letters;
        left.Add(countdown = new Countdown(() => end, () => Run(Fetch())));
        time.Children.Add(new Row
        {
            Along = 0.5f, Gap = 8, Box = Box.Fill(8, 0, 8), Children = { new Picture("IconClock") { Box = Box.At(0, 0, 24, 24) }, left },
        });
        var frame = new PopupFrame(T("UI/AccountCode_Title"), 680, 470, Close);
        for (int step = 1; step <= 3; step++)
        {
            float y = 24 + step * 46;
            frame.Children.Add(
            [
                new Picture("HudMedalGold").At(66, y, 42), new Label("label", Numbers.Whole(step)) { Colour = "goldLight" }.At(66, y, 0.5f),
                new Label("heading", T($"UI/AccountCode_Step{step}")).At(100, y, 0, 540),
            ]);
        }
        frame.Children.Add(
        [
            new Glow("#FFE3A0", 0.35f).Around(340, 254, 320, 70), tiles, time,
            new Label("caption", T("UI/AccountCode_Once")) { Colour = "creamSoft" }.At(340, 362, 0.5f, 600),
            copy, new ActionButton(Look.Gold, T("UI/Common_Ok"), name: "Ok") { Do = Close, Box = Box.At(336, 384, 224, 58) },
        ]);
        return new(this, frame);
    }

    public override void OnStart() => Run(Fetch());

    private Steps Fetch()
    {
        var answer = BackendClient.Instance.GetAuth().MakeCodeAsync();
        yield return answer;
        if (!answer.IsCompletedSuccessfully)
        {
            GameUtils.Say(UILogin.TroubleOf((answer.Exception?.InnerException as ServiceException)?.Error) ?? "UI/Login_NoAnswer");
            Close();
            yield break;
        }
        (letters, end) = (answer.Result.Letters, ServerTime.Now + answer.Result.LastsFor);
        tiles.Deal(letters);
        time.Active = true;
        copy.Disabled = false;
        countdown.Restart();
    }
}
