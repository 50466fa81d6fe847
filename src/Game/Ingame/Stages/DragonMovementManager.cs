using System.Numerics;

namespace Emberwild.Game;

/// <summary>
/// The player drags dragons to another place of the formation. Told by whoever shows the field, in its coordinates.
/// </summary>
public sealed class DragonMovementManager : Component, IUpdate
{
    private const float DragonSpeed = 20, SpeedAmongOthers = 2, FenceWidth = 0.5f;

    /// <summary>Wings, ears and flames are wider than what monsters can hit.</summary>
    private const float Reach = 0.9f;

    /// <summary>Where it is pulled to; none before the finger moves, or a mere tap would shift it.</summary>
    private Vector2? target;

    /// <summary>Whoever falls asleep or leaves slips out of the hand, and isn't taken up again when it wakes.</summary>
    private CharacterBehaviour? Dragged
    {
        get => field is { Dead: false } && field.Exists() ? field : field = null;
        set;
    }

    private static GameManager Game => GameManager.Instance;

    /// <summary>Takes hold of the living dragon at this place, if there is one.</summary>
    public void TouchBegan(Vector2 place)
    {
        if (UIManager.InstanceOrNone is { ExistStackUI: true }) return;
        (Dragged, target) = (Find<DragonBehaviour>(place), null);
        if (Dragged is { } dragon) dragon.ShowDetailInfo = true;
    }

    public void TouchMoved(Vector2 place) => target = place;

    /// <summary>Where it is let go, it flies from now on.</summary>
    public void TouchEnded()
    {
        if (Dragged is not { } dragon) return;
        dragon.ShowDetailInfo = false;
        DeckData.Instance.UpdateSelectDeckDragon(Game.SideStage?.Deck ?? 0, dragon.CharData!.Uid, new Vector3(dragon.Position, 0));
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.dragon_move, 1);
        Dragged = null;
    }

    /// <summary>The player looks at the dragon or the lord there more closely, or no longer.</summary>
    public void Tap(Vector2 place)
    {
        if (Find<CharacterBehaviour>(place) is { } one) Game.RefSelectDragonManager.SetSelectDragon(one);
    }

    private T? Find<T>(Vector2 place) where T : CharacterBehaviour =>
        World.Collisions.Pick(place, CharacterBehaviour.DragonTag, Reach)?.Node.Get<T>();

    public void Update()
    {
        if (Dragged is not { } dragon || target is not { } goal) return;
        var fence = ActorsData.Instance.Settings(nameof(DragonMovementManager))["Fence"];
        var least = new Vector2(DragonProducer.LordPlace.X + FenceWidth, fence["Bottom"].AsFloat + FenceWidth);
        var most = new Vector2(fence["Right"].AsFloat - FenceWidth, fence["Top"].AsFloat - FenceWidth);
        float speed = IsAmongOthers(dragon) ? SpeedAmongOthers : DragonSpeed;
        dragon.Node.Position = Vector2.Lerp(dragon.Position, Vector2.Clamp(goal, least, most), Math.Min(1, speed * World.Clock.Delta));
    }

    private static bool IsAmongOthers(CharacterBehaviour one)
    {
        foreach (var other in Game.CharacterBhList)
            if (other != one && !other.Dead && other.RefCollider.DistanceTo(one.Position) < one.RefCollider.Radius) return true;
        return false;
    }
}
