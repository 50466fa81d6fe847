namespace Emberwild.Services;

/// <summary>Sells products for real money.</summary>
public interface IStore
{
    bool IsOpen { get; }

    /// <summary>True when the product was paid for, false when the player changed their mind; faults otherwise.</summary>
    Task<bool> BuyAsync(string product);
}
