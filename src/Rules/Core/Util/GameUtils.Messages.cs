namespace Emberwild.Game;

/// <summary>Short words to the player, from rooms that know no screens.</summary>
public static partial class GameUtils
{
    public static void ShowToast(string text, bool overlap = false)
    {
        if (overlap) Messages?.ShowOverlapToast(text);
        else Messages?.ShowToast(text);
    }

    /// <summary>Tells the player something, by the key of its text.</summary>
    public static void Say(string key) => ShowToast(LocalizeText.Translate(key));

    /// <summary>Shows a toast and does something later.</summary>
    public static void ShowToast(string text, Action action, float delay)
    {
        ShowToast(text);
        Messages?.After(delay, action);
    }

    public static void ShowToastNoBackground(string text) => Messages?.ShowToastNoAlphaBackGround(text);

    /// <summary>Tells the player what is in the way. Always false, so that a check can end with it.</summary>
    public static bool Refuse(string reason, int stage = 0)
    {
        ShowToast(LocalizeText.Format(reason, stage));
        return false;
    }

    /// <summary>Tells of an error by its number, with a second line if there is more to say.</summary>
    public static void ShowErrorNotice(int code, string detail = "") =>
        Messages?.ShowPopupMessage(detail.Length > 0 ? $"{ErrorText(code)}\n{detail}" : ErrorText(code));

    public static string ErrorText(int code) => LocalizeText.Format("ERROR_NOTICE", code);

    /// <summary>Does it once the player has agreed.</summary>
    public static void Ask(string question, Action agreed) => Messages?.ShowPopupMessage(question, agreed, static () => { });

    public static void AskToBuy(string question, string goods, int priceId, int price, Action agreed) =>
        Messages?.AskToBuy(question, goods, priceId, price, agreed);

    private static IMessages? Messages => World.Current.Find<IMessages>();
}
