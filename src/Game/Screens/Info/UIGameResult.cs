namespace Emberwild.Game;

/// <summary>How a fight in one of the side modes ended. What was won has been given already.</summary>
public sealed partial class UIGameResult : ZelmarUI
{
    public static void ResultWin(IEnumerable<ItemAmount> gains)
    {
        if (UIManager.Open<UIGameResult>(Template) is not { } popup) return;
        popup.frame.Title = T("UI/GameResult_Win");
        popup.winLayer.Active = true;
        foreach (var gain in gains) if (gain.Id != 0) popup.rewards.Children.Add(new UICommonItem(gain) { Box = Box.At(0, 0, 98, 98) });
    }

    public static void ResultLose()
    {
        if (UIManager.Open<UIGameResult>(Template) is not { } popup) return;
        popup.frame.Title = T("UI/GameResult_Lose");
        popup.loseLayer.Active = true;
    }
}
