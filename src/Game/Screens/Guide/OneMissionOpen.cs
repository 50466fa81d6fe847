namespace Emberwild.Game;

/// <summary>There is room for one card above the lord, a mission or a tip. The other missions wait below it, folded, until they are pressed.</summary>
public sealed class OneMissionOpen : Component, ILateUpdate
{
    public void LateUpdate()
    {
        bool below = false;
        foreach (var child in Node.Children)
        {
            if (child is TipBanner { Active: true } tip) tip.Active = !below;
            else if (child is FloatingMission { Destroyed: false } mission) mission.IsBelow = below;
            else continue;
            below = true;
        }
    }
}
