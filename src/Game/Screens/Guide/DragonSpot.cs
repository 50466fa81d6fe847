using System.Numerics;

namespace Emberwild.Game;

/// <summary>Lies over the dragon in the sky that she is asked to drag, so that the guide's frame finds it as any button. Whom the mission is about comes first.</summary>
public sealed class DragonSpot : Widget
{
    private readonly Field field;

    public DragonSpot(Field field)
    {
        this.field = field;
        Touchable = true;
        Add(new Follower(this));
    }

    private static DragonBehaviour? Wanted
    {
        get
        {
            if (GuideMission.Open is not { QuestType: QuestBehaviour.dragon_move, About: var about }) return null;
            DragonBehaviour? wanted = null;
            foreach (var one in GameManager.Instance.CharacterBhList)
                if (one is DragonBehaviour { Dead: false } dragon && (wanted is null || dragon.CharData?.Id == about)) wanted = dragon;
            return wanted;
        }
    }

    private void Follow()
    {
        if (Wanted is not { } dragon || Parent is not Widget sky)
        {
            Box = default;
            return;
        }
        var half = new Vector2(dragon.RefSpine.Height / 2);
        Vector2 from = sky.FromScreen(field.FieldToScreen(dragon.Position - half)), to = sky.FromScreen(field.FieldToScreen(dragon.Position + half));
        Box = Box.At(from.X, to.Y, to.X - from.X, from.Y - to.Y);
    }

    private sealed class Follower(DragonSpot spot) : Component, ILateUpdate
    {
        public void LateUpdate() => spot.Follow();
    }
}
