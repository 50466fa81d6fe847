namespace Emberwild.Game;

/// <summary>Buys one step with each press, and one after the other while it is held. All of it is saved when the button is let go.</summary>
public abstract class StepButton : PayableButton
{
    private readonly HoldPress hold;
    private bool refused;

    protected StepButton(Words verb, string name, Look look = Look.Gold) : base(verb, name, look)
    {
        Sound = "";
        hold = new HoldPress(BuyWhileHeld) { First = 0.55f };
        hold.Holding += held => { if (!held) End(); };
        Add(hold);
        Buy = BuyOnce;
    }

    protected bool IsHeld => hold.IsHolding;

    /// <summary>Great steps are only bought one by one.</summary>
    protected abstract bool Repeats { get; }

    /// <summary>Checks, pays and grows; false when nothing came of it.</summary>
    protected abstract bool BuyStep();

    protected virtual void WhenLetGo() { }

    private void BuyOnce()
    {
        if (BuyStep()) End();
        else AudioController.Instance.PlayClickButton();
    }

    /// <summary>A refusal is told once, not at every beat.</summary>
    private void BuyWhileHeld()
    {
        if (!refused) refused = !BuyStep() || !Repeats;
    }

    private void End()
    {
        refused = false;
        WhenLetGo();
        IRunningGame.Current?.ForceSave();
    }
}
