namespace Emberwild.Game;

/// <summary>The pale end of a health bar: what was just lost stays for a moment, then shrinks away.</summary>
public sealed class Trail
{
    private const float Speed = 0.5f;

    private float progress = 1;

    public float Value { get; private set; }

    /// <summary>Stands there at once.</summary>
    public void Set(float value)
    {
        Value = value;
        progress = 1;
    }

    /// <summary>Something was lost: the way begins anew.</summary>
    public void SetOut() => progress = 0;

    /// <returns>Whether it moved.</returns>
    public bool Follow(float health, float seconds)
    {
        if (progress >= 1) return false;
        progress += seconds * Speed;
        Value = progress < 1 ? Value + (health - Value) * progress : health;
        return true;
    }
}
