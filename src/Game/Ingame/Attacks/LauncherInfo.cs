/*
 * Reads once, from JSON, how a launcher and its shots behave; the fields are read-only afterwards.
 * Launcher.Make chooses the class by Kind, and the launchers, Bullet and its two movement helpers
 * look up their values here while they run. A missing number becomes what Or or the reader gives,
 * and often -1 or 0 means no limit, which each user checks in its own way. A nested entry makes a
 * second LauncherInfo, which a shot carries along.
 */
using System.Collections.Immutable;
using System.Numerics;

namespace Emberwild.Game;

/// <summary>
/// The first name is what a missing entry becomes, so the order matters here and in the enums
/// below.
/// </summary>
public enum ELauncherKind { Bullet, Laser, Breath }

public enum EBulletMovement { None, Homing, Bezier }

/// <summary>Whom a shot looks for.</summary>
public enum EBulletTargetSearch { None, Close, Random }

/// <summary>When it looks: once for the volley, once for each shot, or all the time. None: when the shot begins to home.</summary>
public enum ETargetSearchTime { None, AtFirst, EachSpawn, RealTime }

/// <summary>How somebody shoots. assets/actors/README.md explains the values.</summary>
public sealed class LauncherInfo(Json json)
{
    public readonly ELauncherKind Kind = Enum<ELauncherKind>(json["Kind"]);

    public readonly float ShotSpawnGap = Or(json["ShotSpawnGap"], 1);
    public readonly int BulletCount = json.Has("BulletCount") ? json["BulletCount"].AsInt : 1;
    public readonly float BulletInterval = json["BulletInterval"].AsFloat;
    public readonly float BulletCreateDelay = json["BulletCreateDelay"].AsFloat;
    public readonly float BulletDegree = json["BulletDegree"].AsFloat;
    public readonly float BulletDegreeInterval = json["BulletDegreeInterval"].AsFloat;
    /// <summary>
    /// If it has entries it replaces BulletDegree and the interval, and starts over when used up:
    /// with three entries, shot 3 gets entry 0.
    /// </summary>
    public readonly ImmutableArray<float> BulletDegreeList = [.. json["BulletDegreeList"].Select(static degrees => degrees.AsFloat)];
    public readonly Vector2 BulletOffset = Point(json["BulletOffset"]);
    public readonly ImmutableArray<Vector2> BulletOffsetList = [.. json["BulletOffsetList"].Select(Point)];

    /// <summary>
    /// Without a Kind a shot has no speed unless one is given.
    /// </summary>
    public readonly float BulletSpeed = Or(json["BulletSpeed"], json["Kind"].IsNull ? 0 : 50);
    public readonly float BulletAccel = json["BulletAccel"].AsFloat;
    public readonly float BulletAccelDelay = json["BulletAccelDelay"].AsFloat;
    public readonly float BulletHighestSpeed = Or(json["BulletHighestSpeed"], -1);
    public readonly float BulletLowestSpeed = Or(json["BulletLowestSpeed"], -1);
    public readonly float BulletColliderSize = Or(json["BulletColliderSize"], 0.5f);
    public readonly float BulletScaleUpSpeed = json["BulletScaleUpSpeed"].AsFloat;
    public readonly float BulletDestroyTime = Or(json["BulletDestroyTime"], -1);
    /// <summary>
    /// Matters only to penetrating shots, since others end at their first hit.
    /// </summary>
    public readonly int BulletDestroyCount = json["BulletDestroyCount"].AsInt;

    public readonly bool Penetration = json["Penetration"].AsBool;
    /// <summary>
    /// -1 keeps the penetration for the whole flight, while 0 ends it in the first step.
    /// </summary>
    public readonly float PenetrationOffTime = Or(json["PenetrationOffTime"], -1);
    public readonly bool MultipleHit = json["MultipleHit"].AsBool;
    public readonly float MultipleHitInterval = Or(json["MultipleHitInterval"], 0.1f);
    /// <summary>
    /// Applied at each hit: at 0.5, a speed of 50 falls to 25, then 12.5, until Penetrate restores
    /// it.
    /// </summary>
    public readonly float MultipleHitSpeedRate = Or(json["MultipleHitSpeedRate"], 1);

    public readonly string BulletVFXPrefab = json["BulletVFXPrefab"].AsText;
    public readonly float BulletResScale = Or(json["BulletResScale"], 1);
    /// <summary>
    /// One name for each attribute, in the order of their values. HitEffect uses the value as
    /// index, so the values of EAttr have to run from 0 without gaps.
    /// </summary>
    private readonly ImmutableArray<string> hitEffects = [.. System.Enum.GetNames<EAttr>().Select(attr => json["HitEffectName"].AsText.Replace("{0}", attr))];
    /// <summary>
    /// A missing Sound isn't silent; only an empty one is.
    /// </summary>
    public readonly bool Silent = json.Has("Sound") && json["Sound"].AsText.Length == 0;

    /// <summary>
    /// Likewise an empty tag has to be written out; a missing one leaves the shot able to hit.
    /// </summary>
    public readonly bool HitsNobody = json.Has("CollisionTag") && json["CollisionTag"].AsText.Length == 0;

    /// <summary>For the eye only: a fight without pictures goes on without them.</summary>
    public bool MakesSparks => HitsNobody && DerivedBulletLauncherPrefab is null;

    public readonly EBulletMovement BulletMovement = Enum<EBulletMovement>(json["BulletMovement"]);
    public readonly EBulletTargetSearch TargetSearchType = Enum<EBulletTargetSearch>(json["TargetSearchType"]);
    public readonly ETargetSearchTime TargetSearchTime = Enum<ETargetSearchTime>(json["TargetSearchTime"]);
    public readonly float BulletRotateAngle = json["BulletRotateAngle"].AsFloat;
    public readonly float HomingDelay = json["HomingDelay"].AsFloat;
    public readonly float HomingOffTime = Or(json["HomingOffTime"], -1);
    public readonly float HomingAccel = json["HomingAccel"].AsFloat;
    public readonly bool HomingTogether = json["HomingTogether"].AsBool;
    public readonly bool UseDefaultHomingTarget = json["UseDefaultHomingTarget"].AsBool;

    public readonly float CurveDistance = json["CurveDistance"].AsFloat;
    public readonly float CurveHeight = json["CurveHeight"].AsFloat;
    public readonly float Curvature = json["Curvature"].AsFloat;
    public readonly bool CurveBelow = json["CurveBelow"].AsBool;

    /// <summary>Rides on each shot.</summary>
    public readonly LauncherInfo? DerivedBulletLauncherPrefab =
        json.Has("DerivedBulletLauncherPrefab") ? new LauncherInfo(json["DerivedBulletLauncherPrefab"]) : null;

    public readonly string LaserTemplate = json["LaserTemplate"].AsText;
    public readonly float LaserWidth = Or(json["LaserWidth"], 0.5f);
    public readonly float LaserDuration = Or(json["LaserDuration"], -1);
    public readonly float LaserShotGap = Or(json["LaserShotGap"], -1);
    /// <summary>
    /// -1 or 0 means no delay, as the timer starts at 0.
    /// </summary>
    public readonly float LaserCreateDelay = Or(json["LaserCreateDelay"], -1);

    /// <summary>Beside the muzzle, and in which direction.</summary>
    public readonly Vector2 FirePoint = Point(json["FirePoint"]);
    public readonly float FireDegree = json["FirePoint"][2].AsFloat;

    public readonly string BreathTemplate = json["BreathTemplate"].AsText;
    public readonly float BreathScale = Or(json["BreathScale"], 1);
    /// <summary>
    /// Only -1 itself means without end here, whereas for the laser any negative value does.
    /// </summary>
    public readonly float BreathDuration = Or(json["BreathDuration"], -1);
    public readonly float BreathShotGap = Or(json["BreathShotGap"], -1);

    /// <summary>What plays where a shot of somebody with this attribute lands.</summary>
    public string HitEffect(EAttr attr) => hitEffects[(int)attr];

    /// <summary>
    /// Only a missing value is replaced: a written 0 stays 0.
    /// </summary>
    private static float Or(Json value, float otherwise) => value.IsNull ? otherwise : value.AsFloat;
    private static Vector2 Point(Json pair) => new(pair[0].AsFloat, pair[1].AsFloat);
    /// <summary>
    /// A missing name gives the first member and an unknown one throws, so a misspelt entry fails
    /// as soon as it is read.
    /// </summary>
    private static T Enum<T>(Json name) where T : struct, Enum =>
        name.IsNull ? default : EnumUtils.TryParse(name.AsText, out T value) ? value : throw new FormatException($"\"{name.AsText}\" is no {typeof(T).Name}.");
}
