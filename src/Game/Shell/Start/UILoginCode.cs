/*
 * Signs the player in with a one-time code. A nearly invisible text field takes the keys, and each
 * change is shown in capitals on the tiles and decides whether the button works. Button and submit
 * both start one coroutine, which blocks the interface until the backend answers. Success closes
 * the popup and then calls SignedIn, which UILogin sets after opening it; anything else leaves it
 * open for another try.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>Whoever has played on another computer types the code that it shows, and carries on here.</summary>
public sealed class UILoginCode : ZelmarUI
{
    public static readonly Template Template = new(nameof(UILoginCode), static () => new UILoginCode().Build());

    private readonly CodeTiles tiles = new(340, 110) { Writes = true };
    private readonly ActionButton carryOn = new(Look.Gold, T("UI/CloudSignIn_Ok"), name: "CarryOn") { Disabled = true, Box = Box.At(326, 224, 226, 62) };

    /// <summary>Takes what is typed while the tiles show it.</summary>
    private readonly TextField typed = new(name: "Code")
    {
        Limit = OneTimeCode.Length, Accepts = static c => OneTimeCode.Alphabet.Contains(char.ToUpperInvariant(c)),
        Opacity = 0.004f, Box = Box.At(60, 104, 560, 82),
    };

    /// <summary>The code was right.</summary>
    public Action? SignedIn { get; set; }

    private string Letters => typed.Text.ToUpperInvariant();

    private PopupGround Build()
    {
        typed.Written += _ => ShowLetters();
        typed.Submit = carryOn.Do = CarryOn;
        return new(this, new PopupFrame(T("UI/Login_CodeTitle"), 680, 326, Close)
        {
            Children =
            {
                new FigureView("ondro_01") { Animation = "idle", Zoom = 0.62f, Box = Box.At(80, 4) },
                new Label("body", T("UI/Login_CodeHint")).At(340, 74, 0.5f, 600), tiles, typed,
                new ActionButton(Look.Blue, T("UI/Common_Cancel"), name: "Cancel") { Do = Close, Box = Box.At(130, 224, 180, 62) }, carryOn,
            },
        });
    }

    public override void OnStart()
    {
        ShowLetters();
        typed.Focus();
    }

    private void ShowLetters()
    {
        tiles.Show(Letters);
        // The field accepts at most Length letters, so only a full code enables the button.
        carryOn.Disabled = Letters.Length < OneTimeCode.Length;
    }

    private void CarryOn()
    {
        // Submitting from the field gets here without the button, so its state is asked again.
        if (!carryOn.Disabled) Run(SignIn());
    }

    private Steps SignIn()
    {
        UIManager.AllBlock(true);
        var answer = BackendClient.Instance.AuthWithCode(Letters);
        yield return answer;
        UIManager.AllBlock(false);
        // A call that failed or was cancelled has no usable Result and is treated like a wrong
        // code.
        if (answer is { IsCompletedSuccessfully: true, Result: true })
        {
            Close();
            SignedIn?.Invoke();
            yield break;
        }
        tiles.Shake(new Vector2(12, 0), 0.4f);
        // The code is blamed only if the backend's sign-in error has no text of its own.
        GameUtils.Refuse(UILogin.TroubleThere ?? "UI/Login_CodeWrong");
        typed.Focus();
    }
}
