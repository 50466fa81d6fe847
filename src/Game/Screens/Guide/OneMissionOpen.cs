namespace Emberwild.Game;

/// <summary>There is room for one mission above the lord. The others wait below it, folded, until they are pressed.</summary>
public sealed class OneMissionOpen : Component, ILateUpdate
{
    public void LateUpdate()
    {
        bool below = false;
        foreach (var child in Node.Children)
        {
            if (child is not FloatingMission { Destroyed: false } mission) continue;
            mission.IsBelow = below;
            below = true;
        }
    }
}
