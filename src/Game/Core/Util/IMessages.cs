namespace Emberwild.Game;

/// <summary>The component that shows short messages to the player. In a world without one they are dropped.</summary>
public interface IMessages
{
    void ShowToast(string text);
    void ShowOverlapToast(string text);
    void ShowToastNoAlphaBackGround(string text);
    void ShowPopupMessage(string text, Action? ok = null, Action? cancel = null);
    Routine After(float seconds, Action action);
}
