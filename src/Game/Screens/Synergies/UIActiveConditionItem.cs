namespace Emberwild.Game;

/// <summary>Whom a synergy needs, as a small picture that shines while somebody of the deck fits. 34 x 34.</summary>
public sealed class UIActiveConditionItem : Widget
{
    private readonly Glow light = new("#FFE39A", 0.95f) { Box = Box.Fill(-2, -2, -2, -2) };
    private readonly Picture icon = new() { Box = Box.Centre(28, 28) }, over = new("IconPlus") { Box = Box.AroundPin(1, 1, -3, -9, 0, 11) };

    public UIActiveConditionItem() => Children.Add([light, icon, over]);

    public void SetActiveCondition(int conditionId, bool met)
    {
        Active = SynergyData.Instance.FindConditionInfoByID(conditionId) is not null;
        if (SynergyData.Instance.FindConditionInfoByID(conditionId) is not { } row) return;
        icon.Sprite = row.attrType != EAttr.None ? row.attrSpriteName : row.roleType != ERole.None ? row.roleSpriteName : row.rankSpriteName;
        light.Active = met;
        over.Active = row.activeType == ESynergyConditionType.OVER;
        icon.Opacity = met ? 1 : 0.35f;
        over.Opacity = met ? 1 : 0.5f;
    }
}
