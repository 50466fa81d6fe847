namespace Emberwild.Game;

/// <summary>A blow as the skills of whoever was hit see it.</summary>
public readonly record struct HitInfo(CharacterBehaviour? Attacker, float Damage);
