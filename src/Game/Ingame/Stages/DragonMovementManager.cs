using System.Numerics;

namespace Emberwild.Game;

/// <summary>
/// The player drags dragons to another place of the formation. Told by whoever shows the field, in its coordinates.
/// </summary>
public sealed class DragonMovementManager : Component, IUpdate
{
    private const float DragonSpeed = 20, SpeedAmongOthers = 2, FenceWidth = 0.5f;

    private CharacterBehaviour? dragged;
    private Vector2 target;

    private static GameManager Game => GameManager.Instance;

    /// <summary>Takes hold of the living dragon at this place, if there is one.</summary>
    public void TouchBegan(Vector2 place)
    {
        if (UIManager.InstanceOrNone is { ExistStackUI: true }) return;
        dragged = Find(place);
        if (dragged is not null) dragged.ShowDetailInfo = true;
        target = place;
    }

    public void TouchMoved(Vector2 place) => target = place;

    /// <summary>Where it is let go, it flies from now on.</summary>
    public void TouchEnded()
    {
        if (dragged is not { Dead: false } || !dragged.Exists()) dragged = null;
        if (dragged?.CharData is not { } dragon) return;
        dragged.ShowDetailInfo = false;
        Keep(dragon.Uid, new Vector3(dragged.Position, 0));
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.dragon_move, 1);
        dragged = null;
    }

    /// <summary>In the deck that is fighting.</summary>
    private static void Keep(string uid, Vector3 place)
    {
        var decks = DeckData.Instance;
        switch (StagesData.Instance.CurrStageInfo?.Kind)
        {
            case EStageKind.Raid or EStageKind.RiftDungeon:
                var deck = Game.PlayRaid ? decks.RaidDeck : decks.RiftDeck;
                if (deck[uid] is { } slot) slot.Pos = place;
                break;
            case EStageKind.AdventDungeon:
                decks.UpdateSelectDeckDragon((int)EDeckType.CONTENTS_1, uid, place);
                break;
            default:
                decks.UpdateDragon(uid, place);
                break;
        }
    }

    /// <summary>The player looks at the dragon or the lord there more closely, or no longer.</summary>
    public void Tap(Vector2 place)
    {
        if (World.Current.Collisions.Pick(place, CharacterBehaviour.DragonTag)?.Node.Get<CharacterBehaviour>() is { } one) Game.RefSelectDragonManager.SetSelectDragon(one);
    }

    private static CharacterBehaviour? Find(Vector2 place) =>
        World.Current.Collisions.Pick(place, CharacterBehaviour.DragonTag)?.Node.Get<DragonBehaviour>();

    public void Update()
    {
        if (dragged is not { Dead: false } || !dragged.Exists()) return;
        var fence = ActorsData.Instance.Settings(nameof(DragonMovementManager))["Fence"];
        var least = new Vector2(DragonProducer.LordPlace.X + FenceWidth, fence["Bottom"].AsFloat + FenceWidth);
        var most = new Vector2(fence["Right"].AsFloat - FenceWidth, fence["Top"].AsFloat - FenceWidth);
        float speed = IsAmongOthers(dragged) ? SpeedAmongOthers : DragonSpeed;
        dragged.Node.Position = Vector2.Lerp(dragged.Position, Vector2.Clamp(target, least, most), Math.Min(1, speed * World.Clock.Delta));
    }

    private static bool IsAmongOthers(CharacterBehaviour one)
    {
        foreach (var other in Game.CharacterBhList)
            if (other != one && !other.Dead && other.RefCollider.DistanceTo(one.Position) < one.RefCollider.Radius) return true;
        return false;
    }
}
