namespace Emberwild.Game;

/// <summary>What a lord's skills are paid with. Comes back with time once a battle has begun.</summary>
public sealed class DragonLordMana
{
    public const int PlusManaMax = 25;
    private const int BasicMax = 5;
    private const float ManaRegenSec = 1;

    private bool regenerates;

    public float Mana { get; private set; } = BasicMax;

    /// <summary>Steps of capacity bought.</summary>
    public int PlusMana { get; set; }

    public int ManaMax => BasicMax + PlusMana;
    public bool Full => Mana >= ManaMax;
    public float ManaRate => Mana / ManaMax;

    public void EnableRegen() => regenerates = true;

    /// <summary>The last bit may go a little beyond the capacity.</summary>
    public void Regenerate(float seconds)
    {
        if (regenerates) AddMana(seconds / ManaRegenSec);
    }

    public void AddMana(float amount)
    {
        if (!Full) Mana += amount;
    }

    public bool TryUse(float cost)
    {
        if (Mana < cost) return false;
        Mana -= cost;
        return true;
    }

    public Json ToJson()
    {
        var json = Json.Object();
        json["Mana"] = Stored.Text(Mana);
        json["ManaRegenSec"] = Stored.Text(ManaRegenSec);
        json["PlusMana"] = Stored.Text(PlusMana);
        return json;
    }

    public void FromJson(Json json)
    {
        Mana = json["Mana"].AsFloat;
        PlusMana = Math.Clamp(json["PlusMana"].AsInt, 0, PlusManaMax);
    }

    public override string ToString() => $"{(int)Mana} / {ManaMax}";
}
