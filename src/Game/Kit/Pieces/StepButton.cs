namespace Emberwild.Game;

/// <summary>
/// Buys one step with each press, one after the other while it is held, or up to a hundred at
/// once. When it is let go, all of it is saved, and whoever fights takes it over.
/// </summary>
public abstract class StepButton : PayableButton
{
    protected const int Many = 100;

    private readonly ZelmarButton hold;
    private bool refused;
    private PlayableCharacter? grown;

    protected StepButton(Words verb, string name, Look look = Look.Gold) : base(verb, name, look)
    {
        Sound = "";
        Add(hold = new ZelmarButton { OnPress = BuyWhileHeld, OnFinishPress = () => { if (IsHeld) End(); } });
        Step = BuyOnce;
    }

    protected bool IsHeld => hold.Repeats;

    /// <summary>How many steps the player wants at once.</summary>
    protected int Wanted { get; private set; } = 1;

    /// <param name="mode">0 buys single steps, 1 as many as are open.</param>
    public void SelectMode(int mode)
    {
        Wanted = mode == 0 ? 1 : Many;
        Refresh();
    }

    public abstract void Refresh();

    /// <summary>Checks, pays and grows. Who has grown, or nobody when it was refused.</summary>
    protected abstract PlayableCharacter? BuyStep();

    protected virtual void WhenLetGo() { }

    private void BuyOnce()
    {
        if (Buys()) End();
        else AudioController.Instance.PlayClickButton();
    }

    private bool Buys()
    {
        if (BuyStep() is not { } character) return false;
        grown = character;
        return true;
    }

    /// <summary>A refusal is told once, not at every beat. Hundreds are only bought one by one.</summary>
    private void BuyWhileHeld()
    {
        if (!refused) refused = !Buys() || Wanted > 1;
    }

    private void End()
    {
        refused = false;
        WhenLetGo();
        grown?.SyncBattleCharacter();
        grown = null;
        UserData.Instance.SaveStep();
    }
}
