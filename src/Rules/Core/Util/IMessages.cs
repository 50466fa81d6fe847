namespace Emberwild.Game;

/// <summary>The component that shows short messages to the player. In a world without one they are dropped.</summary>
public interface IMessages
{
    void ShowToast(string text);
    void ShowOverlapToast(string text);
    void ShowToastNoAlphaBackGround(string text);
    void ShowPopupMessage(string text, Action? ok = null, Action? cancel = null);

    /// <summary>Asks whether something is worth its price to the player. Whoever has no picture of it just asks.</summary>
    /// <param name="goods">the picture of what is bought</param>
    /// <param name="priceId">the item that it is paid with</param>
    void AskToBuy(string question, string goods, int priceId, int price, Action agreed) => ShowPopupMessage(question, agreed, static () => { });

    /// <summary>The connection is gone. The popup closes by itself when it is back.</summary>
    void OpenUIDisConnectNetwork(string text, Action? closeAction);

    /// <summary>What the operators have to say to everybody.</summary>
    void ShowNotice(bool shown, string text);

    Routine After(float seconds, Action action);
}
