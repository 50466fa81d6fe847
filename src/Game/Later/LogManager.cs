namespace Emberwild.Game;

/// <summary>
/// Stands in until the log server is told what players gain and spend. It will read the balance by itself:
/// gains are reported before they are credited, costs after they were paid.
/// </summary>
public sealed class LogManager : MonoSingleton<LogManager>
{
    public void Initialize() { }
    public void AddLoginLog(Json device) { }
    public void AddItemLog(int itemId, double amount, EItemLogReason reason) { }
    public void UseItemLog(int itemId, double amount, EItemLogReason reason) { }
    public void UseItemLog(ECurrency currency, double amount, EItemLogReason reason) { }
    public void AddRelicLog(int relicId, double amount, EItemLogReason reason) { }
    public void UseRelicLog(int relicId, double amount, EItemLogReason reason) { }
    public void AddDragonLog(int dragonId, double amount, EItemLogReason reason) { }
    public void UseDragonLog(int dragonId, double amount, EItemLogReason reason) { }
}
