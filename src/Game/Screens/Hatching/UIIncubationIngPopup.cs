namespace Emberwild.Game;

/// <summary>An egg that still takes a while. Helpers shorten that, and diamonds end it.</summary>
public sealed partial class UIIncubationIngPopup : ZelmarUI
{
    private const float CountSeconds = 0.5f;

    private Incubation incubator = null!;

    public void Initialize(Incubation slot)
    {
        incubator = slot;
        remain.Text = Numbers.Whole(slot.RemainStage);
        foreach (var help in helpers) help.Initialize(slot);
        foreach (var help in helpers.OrderBy(static help => help.Hindrance)) list.Children.Move(help, list.Children.Count);
        Refresh();
    }

    protected override void WhenEnabled() => GameManager.Instance.RefreshDelegate += Refresh;

    protected override void WhenDisabled()
    {
        if (GameManager.InstanceOrNone is { } game) game.RefreshDelegate -= Refresh;
    }

    /// <summary>Meanwhile the egg may have been opened, and another one may lie there.</summary>
    private void Refresh()
    {
        if (Hatchery.EggIn(incubator) is not { } egg)
        {
            Close();
            return;
        }
        icon.Sprite = egg.LargeIcon;
        name.Show(egg.EggGrade, Named(egg.name));
        foreach (var help in helpers) help.Refresh();
        bool ready = incubator.ReadyToIncubate;
        finish.Active = !ready;
        hatch.Active = ready;
        finish.SetCost(ECurrency.Diamond, Hatchery.PriceToHurry(incubator));
        if (ready)
        {
            remain.StopMotions();
            remain.Text = "---";
        }
        else remain.CountTo(incubator.RemainStage, CountSeconds);
    }

    private void OnClickDecreaseRemainStage()
    {
        if (Hatchery.Hurry(incubator)) Hatch();
    }

    private void Hatch()
    {
        Close();
        UIIncubationResult.Hatch(incubator);
    }

    private void Use(UIEggBoostItem helper)
    {
        if (!Hatchery.Help(incubator, helper.BoostInfo)) return;
        Fly(helper);
        UIIncubation.TellChange();
    }

    /// <summary>The helper goes to the egg, and that is glad.</summary>
    private void Fly(UIEggBoostItem helper) => egg.Fly(helper.BoostInfo.BoostIcon, 82, helper.IconOnScreen, new(134, 96), () =>
    {
        glad.Play();
        icon.Punch(0.12f, 0.4f);
    });
}
