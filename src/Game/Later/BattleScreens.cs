namespace Emberwild.Game;

// These stand in for screens that the battle opens and waits for. Nobody is asked: what was, stays.

/// <summary>The player chooses a land.</summary>
public static class UISelectStage
{
    public static Steps Choose() { yield break; }
}

/// <summary>What an attribute stage brought, and the question what comes next.</summary>
public static class UIAttrResult
{
    /// <summary>False when it can't be shown now.</summary>
    public static bool Show(IReadOnlyList<ItemAmount> gains, Action closed) => false;
}

/// <summary>Stages rush by behind the lord.</summary>
public sealed class UIRegressionJump
{
    public static UIRegressionJump? Open() => null;
    public void SetDragonInfo(DragonLord? lord) { }
    public void SetGold(bool show, int gold) { }
    public void SetRegressionText(int stage) { }
    public void SetBackColor(float blend) { }
    public void Close() { }
}

/// <summary>The picture of a return to the beginning.</summary>
public sealed class UIRegressionShow
{
    public static UIRegressionShow? Open() => null;
    public void Close() { }
}

/// <summary>Offers for somebody who has just come in.</summary>
public static class UIPromotion
{
    public static void Greet() { }
}
