namespace Emberwild.Game;

/// <summary>The cross at the corner of a popup.</summary>
public sealed class CloseBtn : Button
{
    private readonly Action close;

    /// <param name="close">Instead of closing the screen on top.</param>
    public CloseBtn(Action? close = null) : base("BtnClose", "Close")
    {
        this.close = close ?? UIManager.Close;
        Sound = "back";
        Do = Close;
    }

    public void Close() => close();
}
