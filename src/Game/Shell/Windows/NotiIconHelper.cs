namespace Emberwild.Game;

/// <summary>Puts a red dot on anything that has something new for the player, and takes it off again. Never more than one.</summary>
public static class NotiIconHelper
{
    /// <param name="checkTutorial">no dots while a new player is being shown around</param>
    public static void ShowNotiIcon(Node target, bool checkTutorial = true)
    {
        if (checkTutorial && !TutorialManager.Instance.IsViewRedPointCondition()) return;
        if (Find(target) is { } dot) dot.Active = true;
        else target.Children.Add(new RedDot());
    }

    public static void HideNotiIcon(Node target)
    {
        if (Find(target) is { } dot) dot.Active = false;
    }

    private static RedDot? Find(Node target)
    {
        foreach (var child in target.Children) if (child is RedDot dot) return dot;
        return null;
    }
}
