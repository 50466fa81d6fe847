namespace Emberwild.Game;

/// <summary>One blow in detail, for developers.</summary>
public readonly record struct DamageInfo(
    string info, string attackerName, string attackerBuffInfo, string attackerStatus,
    string defenderName, string defenderBuffInfo, string defenderStatus, float finalDamage);
